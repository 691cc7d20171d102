import { onBackButton } from '../backButton';
import { os } from '../os';
import type { AlertButton, AlertOptions } from '../types';
import { addStyles, element, showDialog, systemFont } from './dom';
import { isInBackground } from './isInBackground';

addStyles(`
.phone-alert { box-sizing: border-box; padding: 0; border: 0; outline: 0; overflow: hidden;
  display: flex; flex-direction: column; word-break: keep-all; overflow-wrap: anywhere;
  white-space: pre-line; font: 14px/1.5 ${systemFont}; animation: phone-alert .2s ease-out; }
.phone-alert::backdrop { animation: phone-alert-shade .2s; }
.phone-alert button { all: unset; box-sizing: border-box; cursor: pointer; text-align: center;
  -webkit-tap-highlight-color: transparent; }
.phone-alert-title:empty, .phone-alert-message:empty { display: none; }
@keyframes phone-alert-shade { from { opacity: 0; } }
${
  os === 'ios'
    ? `
.phone-alert { width: 270px; border-radius: 14px; background: #f8f8f8f2; color: #000;
  backdrop-filter: blur(20px); text-align: center; }
.phone-alert::backdrop { background: #0003; }
.phone-alert-texts { padding: 19px 16px; }
.phone-alert-title { font-size: 17px; font-weight: 600; line-height: 22px; letter-spacing: -.4px; }
.phone-alert-message { margin-top: 2px; font-size: 13px; line-height: 18px; letter-spacing: -.1px; }
.phone-alert-buttons { display: flex; flex-wrap: wrap; margin-left: -1px; }
.phone-alert button { flex: 1 0 50%; min-height: 44px; padding: 11px 8px; font-size: 17px;
  line-height: 22px; color: #007aff; border: solid #3c3c4349; border-width: .5px 0 0 .5px; }
.phone-alert-many button { flex-basis: 100%; }
.phone-alert button:active { background: #0001; }
.phone-alert .phone-alert-cancel { font-weight: 600; }
.phone-alert .phone-alert-destructive { color: #ff3b30; }
@keyframes phone-alert { from { opacity: 0; transform: scale(1.15); } }`
    : `
.phone-alert { width: calc(100% - 56px); max-width: 360px; border-radius: 24px; background: #fff;
  color: #1d1b20; box-shadow: 0 8px 28px #0003; }
.phone-alert::backdrop { background: #00000080; }
.phone-alert-texts { padding: 24px 24px 0; }
.phone-alert-title { font-size: 20px; font-weight: 600; line-height: 28px; letter-spacing: -.2px; }
.phone-alert-message { font-size: 15px; line-height: 23px; color: #49454f; }
.phone-alert-title + .phone-alert-message { margin-top: 10px; }
.phone-alert-buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 0 4px;
  padding: 16px 16px 14px; }
.phone-alert button { min-width: 56px; padding: 10px 12px; border-radius: 20px; font-size: 15px;
  font-weight: 600; line-height: 20px; color: #d4570a; }
.phone-alert button:active { background: #ff7b2720; }
.phone-alert-many button:first-child { margin-right: auto; }
@keyframes phone-alert { from { opacity: 0; transform: translateY(-12px) scale(.97); } }`
}`);

type Alert = AlertOptions & { title: string; message: string; buttons: AlertButton[] };

/** iOS puts the cancel button on the left of two buttons, and after the others if there are more. */
function inPhoneOrder(buttons: AlertButton[]): AlertButton[] {
  if (os === 'android') return buttons;
  const cancel = buttons.filter(({ style }) => style === 'cancel');
  const others = buttons.filter(({ style }) => style !== 'cancel');
  return buttons.length > 2 ? [...others, ...cancel] : [...cancel, ...others];
}

/** Draws an alert like the phone's own. The newest of several is on top. */
export function drawAlert(alert: Alert): void {
  if (isInBackground.get()) {
    // Wait until the app is no longer in the background.
    const unsubscribe = isInBackground.subscribe(() => {
      unsubscribe();
      drawAlert(alert);
    });
    return;
  }

  const { title, message, buttons, cancelable, onDismiss } = alert;
  const dialog = element('dialog', 'phone-alert');
  const close = (callback?: () => void) => {
    if (!dialog.isConnected) return;
    removeBackHandler();
    dialog.remove();
    callback?.();
  };
  const dismiss = () => {
    if (os === 'android' && cancelable === true) close(onDismiss);
    return true;
  };
  const removeBackHandler = onBackButton(dismiss);

  const row = element('div', 'phone-alert-buttons');
  if (buttons.length > 2) row.classList.add('phone-alert-many');
  for (const { text, style = 'default', onPress } of inPhoneOrder(buttons)) {
    const button = element('button', `phone-alert-${style}`, text);
    button.addEventListener('click', () => close(onPress));
    row.append(button);
  }

  dialog.role = 'alertdialog';
  dialog.ariaLabel = title || message;
  dialog.append(
    element(
      'div',
      'phone-alert-texts',
      element('div', 'phone-alert-title', title),
      element('div', 'phone-alert-message', message),
    ),
    row,
  );
  dialog.addEventListener('click', event => {
    if (event.target === dialog) dismiss(); // the backdrop belongs to the dialog
  });
  showDialog(dialog);
}
