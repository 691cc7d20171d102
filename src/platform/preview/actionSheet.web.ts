import { onBackButton } from '../backButton';
import type { ActionSheetOptions } from '../types';
import { addStyles, element, showDialog, systemFont } from './dom';

addStyles(`
.phone-sheet { position: fixed; inset: auto 0 0; width: auto; max-width: none; max-height: 85%; margin: 0;
  border: 0; outline: 0; padding: 0 8px 34px; background: none; text-align: center;
  font: 20px/25px ${systemFont}; animation: phone-sheet .3s cubic-bezier(.2, .9, .3, 1); }
.phone-sheet::backdrop { background: #0003; animation: phone-sheet-shade .3s; }
.phone-sheet-group { border-radius: 14px; overflow: hidden; background: #f8f8f8f2;
  backdrop-filter: blur(20px); }
.phone-sheet-title { padding: 14px 16px; font-size: 13px; font-weight: 600; line-height: 18px;
  color: #3c3c4399; white-space: pre-line; word-break: keep-all; overflow-wrap: anywhere; }
.phone-sheet button { all: unset; display: block; box-sizing: border-box; width: 100%; padding: 16px;
  color: #007aff; cursor: pointer; -webkit-tap-highlight-color: transparent; }
.phone-sheet button:active { background: #0001; }
.phone-sheet * + button { border-top: .5px solid #3c3c4349; }
.phone-sheet .phone-sheet-destructive { color: #ff3b30; }
.phone-sheet .phone-sheet-cancel { margin-top: 8px; border-radius: 14px; background: #fff;
  font-weight: 600; border: 0; }
@keyframes phone-sheet { from { transform: translateY(100%); } }
@keyframes phone-sheet-shade { from { opacity: 0; } }`);

/** Draws the action sheet of iOS. A tap outside counts as its cancel button. */
export function drawActionSheet(
  { title, options, cancelButtonIndex, destructiveButtonIndex }: ActionSheetOptions,
  onSelect: (index: number) => void,
): void {
  const sheet = element('dialog', 'phone-sheet');
  const select = (index: number) => {
    if (!sheet.isConnected) return true;
    removeBackHandler();
    sheet.remove();
    onSelect(index);
    return true;
  };
  const removeBackHandler = onBackButton(() => select(cancelButtonIndex));

  const group = element('div', 'phone-sheet-group');
  if (title !== undefined) group.append(element('div', 'phone-sheet-title', title));
  sheet.append(group);
  options.forEach((text, index) => {
    const button = element('button', '', text);
    button.addEventListener('click', () => select(index));
    if (index === destructiveButtonIndex) button.className = 'phone-sheet-destructive';
    if (index === cancelButtonIndex) button.className = 'phone-sheet-cancel';
    (index === cancelButtonIndex ? sheet : group).append(button);
  });

  sheet.ariaLabel = title ?? '선택';
  sheet.addEventListener('click', event => {
    if (event.target === sheet) select(cancelButtonIndex);
  });
  showDialog(sheet);
}
