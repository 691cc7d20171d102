import type { ActionSheetOptions } from './types';

export type { ActionSheetOptions } from './types';

export function showSystemActionSheet(
  options: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  void import('./preview/actionSheet').then(({ drawActionSheet }) => {
    drawActionSheet(options, chosen);
  });
}
