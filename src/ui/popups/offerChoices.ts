import type { EventParams } from '../../core/actionsNode';
import { nodeIndex } from '../../core/nodeIndex';
import { showActionSheetWithOptions } from './actionSheet';

export interface Choice {
  label: string;
  /** As usage events name it, where the label changes. */
  option?: string;
  isDestructive?: boolean;
  run: () => unknown;
}

interface Offer {
  title?: string | undefined;
  choices: Choice[];
  /** How usage events name the sheet, and what else they tell. */
  event: string;
  eventParams?: EventParams;
}

/** Shows an action sheet, and does what is chosen there. */
export function offerChoices({ title, choices, event, eventParams: keys }: Offer): void {
  const options = choices.map(({ label }) => label);
  const destructive = choices.findIndex(({ isDestructive }) => isDestructive);
  const destructiveButtonIndex = destructive < 0 ? undefined : destructive;
  showActionSheetWithOptions({ title, options, destructiveButtonIndex }, index => {
    const choice = choices[index];
    if (!choice) return; // cancelled
    const { label, option = label, run } = choice;
    nodeIndex.actions.do(run, `action_sheet_option_selected:${event}`, { option, ...keys });
  });
}
