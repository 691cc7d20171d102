import { loadDrawnParts } from './preview/loadDrawnParts';
import type { ActionSheetOptions } from './types';

export function showSystemActionSheet(
  options: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  void loadDrawnParts().then(({ drawActionSheet }) => {
    drawActionSheet(options, chosen);
  });
}

export function closeSystemActionSheet(): void {
  document.querySelector<HTMLElement>('.phone-sheet')?.click(); // beside its buttons
}
