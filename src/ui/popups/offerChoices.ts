import type { EventParams } from '../../core/actionsNode';
import { nodeIndex } from '../../core/nodeIndex';
import { showActionSheetWithOptions } from './actionSheet';

export interface Choice {
  label: string;
  /** The name of the choice in usage events, if its label varies. */
  option?: string;
  isDestructive?: boolean;
  run: () => unknown;
}

interface Offer {
  title?: string | undefined;
  choices: Choice[];
  /** The name of the sheet in usage events, and their additional parameters. */
  event: string;
  eventParams?: EventParams;
}

/** Shows an action sheet and runs the selected choice. */
export function offerChoices({ title, choices, event, eventParams }: Offer): void {
  const options = choices.map(({ label }) => label);
  const destructive = choices.findIndex(({ isDestructive }) => isDestructive);
  const destructiveButtonIndex = destructive < 0 ? undefined : destructive;
  showActionSheetWithOptions({ title, options, destructiveButtonIndex }, index => {
    const choice = choices[index];
    if (!choice) return; // cancelled
    const { label, option = label, run } = choice;
    nodeIndex.actions.do(run, `action_sheet_option_selected:${event}`, { option, ...eventParams });
  });
}
