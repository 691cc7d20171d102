import { ActionSheetIOS } from 'react-native';
import type { ActionSheetOptions } from './types';

let isOpen = false;

/** The iPhone's own sheet. Its cancel button also answers a tap outside. */
export function showSystemActionSheet(
  options: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  isOpen = true;
  ActionSheetIOS.showActionSheetWithOptions(options, index => {
    isOpen = false;
    chosen(index);
  });
}

/** Takes it away, unanswered. */
export function closeSystemActionSheet(): void {
  if (isOpen) ActionSheetIOS.dismissActionSheet();
  isOpen = false;
}
