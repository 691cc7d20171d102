import { ActionSheetIOS } from 'react-native';
import type { ActionSheetOptions } from './types';

export type { ActionSheetOptions } from './types';

/** The iPhone's own sheet. Its cancel button also answers a tap outside. */
export function showSystemActionSheet(
  options: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  ActionSheetIOS.showActionSheetWithOptions(options, chosen);
}
