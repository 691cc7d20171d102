import type { ActionSheetOptions } from '../types';
import { drawAlert } from './alert';

export function drawActionSheet(
  { title = '', message = '', options }: ActionSheetOptions,
  chosen: (index: number) => void,
): void {
  const buttons = options.map((text, index) => ({ text, onPress: () => chosen(index) }));
  drawAlert({ title, message, buttons });
}
