import { addStyles, element, systemFont } from './dom';
import { statusBarHeight } from './phoneMetrics';

addStyles(`
.phone-banner { all: unset; position: fixed; inset: ${statusBarHeight + 6}px 8px auto; box-sizing: border-box;
  padding: 13px 16px; border-radius: 22px; background: #fafafaf5; backdrop-filter: blur(20px);
  box-shadow: 0 6px 24px #0003; color: #1d1b20; font: 14px/20px ${systemFont}; cursor: pointer;
  word-break: keep-all; overflow-wrap: anywhere; animation: phone-banner .3s ease-out; }
.phone-banner b { display: block; }
@keyframes phone-banner { from { transform: translateY(-130%); } }`);

const DURATION = 6000;

/** Shows a notification at the top, which disappears by itself or with a tap. */
export function drawBanner(title: string, text: string): void {
  const banner = element('button', 'phone-banner', element('b', '', title), text);
  banner.popover = 'manual';
  banner.addEventListener('click', () => banner.remove());
  document.body.append(banner);
  banner.showPopover();
  setTimeout(() => banner.remove(), DURATION);
}
