import { loadSystemUi } from './preview/loadSystemUi';
import type { ActionSheetOptions } from './types';

export function showSystemActionSheet(
  options: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  void loadSystemUi().then(({ drawActionSheet }) => {
    drawActionSheet(options, chosen);
  });
}

export function closeSystemActionSheet(): void {
  document.querySelector<HTMLElement>('.phone-sheet')?.click(); // beside its buttons
}
