/*
 * Offers a list of corrections in an action sheet, logs the choice and opens it if the login check
 * passes.
 */
import type { EventParams } from '../core/actionsNode';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';

export interface Correction {
  label: string;
  event: string;
  open: () => void;
}

/** Shows the options to edit or report a place or item. */
export function offerCorrections(
  corrections: readonly Correction[],
  eventParams: EventParams,
): void {
  const { actions } = nodeIndex;
  actions.log('button_pressed:show_more_options', eventParams);
  showActionSheetWithOptions({ options: corrections.map(({ label }) => label) }, index => {
    const correction = corrections[index];
    // An index without an entry does nothing. A valid choice is logged before the login check, so
    // it counts even if that fails.
    if (!correction) return;
    actions.log(`option_selected:${correction.event}`, eventParams);
    if (requireLogin()) correction.open();
  });
}
