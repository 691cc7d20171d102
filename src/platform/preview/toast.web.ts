import { addStyles, element, systemFont } from './dom';

addStyles(`
.phone-toast { position: fixed; inset: auto 32px 88px; width: fit-content; max-width: calc(100% - 64px);
  box-sizing: border-box; margin: 0 auto; border: 0; padding: 11px 18px; border-radius: 22px;
  background: #322f35f0; color: #fff; font: 14px/20px ${systemFont}; text-align: center;
  word-break: keep-all; pointer-events: none; transition: opacity .25s; }`);

const DURATION = 2000; // as `ToastAndroid.SHORT`

/** Draws a toast like Android's: a short message that disappears by itself and ignores taps. */
export function drawToast(text: string): void {
  const toast = element('div', 'phone-toast', text);
  toast.role = 'status';
  toast.popover = 'manual'; // above alerts, like the rest of the system UI
  document.body.append(toast);
  toast.showPopover();
  setTimeout(() => {
    toast.style.opacity = '0';
    setTimeout(() => toast.remove(), 250);
  }, DURATION);
}
