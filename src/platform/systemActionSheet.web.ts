import { loadSystemUi } from './preview/loadSystemUi';
import type { ActionSheetOptions } from './types';

export function showSystemActionSheet(
  options: ActionSheetOptions,
  onSelect: (index: number) => void,
): void {
  void loadSystemUi().then(({ drawActionSheet }) => {
    drawActionSheet(options, onSelect);
  });
}

export function closeSystemActionSheet(): void {
  document.querySelector<HTMLElement>('.phone-sheet')?.click(); // like a tap outside its buttons
}
