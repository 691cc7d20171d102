import { ActionSheetIOS } from 'react-native';
import type { ActionSheetOptions } from './types';

let isOpen = false;

/** Shows the native action sheet of iOS. A tap outside counts as its cancel button. */
export function showSystemActionSheet(
  options: ActionSheetOptions,
  onSelect: (index: number) => void,
): void {
  isOpen = true;
  ActionSheetIOS.showActionSheetWithOptions(options, index => {
    isOpen = false;
    onSelect(index);
  });
}

/** Closes the sheet without a choice. */
export function closeSystemActionSheet(): void {
  if (isOpen) ActionSheetIOS.dismissActionSheet();
  isOpen = false;
}
