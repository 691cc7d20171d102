import { os } from '../os';
import { whenIdle } from '../whenIdle';
import { addStyles, element, symbol, systemFont } from './dom';
import {
  hasHomeButton,
  homeIndicatorHeight,
  navigationBarHeight,
  statusBarHeight,
} from './phoneMetrics';

const bottomBarHeight = homeIndicatorHeight + navigationBarHeight;
const ios = os === 'ios';

const statusText = hasHomeButton
  ? 'padding: 0 6px 0 8px; font-size: 12px;'
  : ios
    ? 'padding: 10px 26px 0 38px; font-size: 17px; font-weight: 600; letter-spacing: -.2px;'
    : 'padding: 0 14px 0 18px;';

const styles = `
.__expo_fast_refresh { display: none !important; } /* it would cover the first tab */
.phone-bar { position: fixed; left: 0; right: 0; z-index: 2000; pointer-events: none;
  user-select: none; font: 500 13px ${systemFont}; }
.phone-status { top: 0; height: ${statusBarHeight}px; display: flex; align-items: center;
  justify-content: space-between; box-sizing: border-box; color: var(--status-bar-color, #000);
  background: var(--status-bar-background, transparent); transition: color .2s, opacity .2s;
  opacity: var(--status-bar-opacity, 1); ${statusText} }
.phone-status-icons { display: flex; align-items: center; gap: ${ios ? 6 : 5}px; }
.phone-bottom { bottom: 0; height: ${bottomBarHeight}px; overflow: hidden; }
.phone-line { position: absolute; left: 50%; transform: translateX(-50%);
  border-radius: 3px; ${
    ios
      ? 'bottom: 8px; width: 139px; height: 5px; background: #000;'
      : 'bottom: 10px; width: 108px; height: 4px; background: #444;'
  } }`;

function statusIcons(): Element[] {
  if (!ios) {
    return [
      symbol(16, 14, '<path d="M8 13.2 0.6 4.2a11.6 11.6 0 0 1 14.8 0z"/>'),
      symbol(13, 14, '<path d="M12.6 1v12H.6z"/>'),
      symbol(
        9,
        14,
        '<path d="M3 1.2h3v1.3h1.6q.9 0 .9.9v9q0 .9-.9.9H1.4q-.9 0-.9-.9v-9q0-.9.9-.9H3z"/>',
      ),
    ];
  }
  return [
    symbol(
      18,
      12,
      '<rect y="8" width="3" height="4" rx="1"/><rect x="5" y="5.5" width="3" height="6.5" rx="1"/><rect x="10" y="3" width="3" height="9" rx="1"/><rect x="15" width="3" height="12" rx="1"/>',
    ),
    symbol(
      17,
      12,
      '<path d="M8.5 2.4c2.4 0 4.6.9 6.2 2.5l1.2-1.2a10.5 10.5 0 0 0-14.8 0l1.2 1.2a8.9 8.9 0 0 1 6.2-2.5zm0 4c1.3 0 2.5.5 3.4 1.3l1.2-1.2a6.7 6.7 0 0 0-9.2 0l1.2 1.2c.9-.8 2.1-1.3 3.4-1.3zm1.9 2.8a2.8 2.8 0 0 0-3.8 0L8.5 11.1z"/>',
    ),
    symbol(
      27,
      13,
      '<rect x=".5" y=".5" width="23" height="12" rx="3.8" fill="none" stroke="currentColor" opacity=".4"/><rect x="2" y="2" width="20" height="9" rx="2.5"/><path d="M25 4.5v4c.8-.3 1.3-1.1 1.3-2s-.5-1.7-1.3-2z" opacity=".5"/>',
    ),
  ];
}

/** Draws the status bar and, at the bottom, the home indicator of iOS or the navigation bar of Android. */
export function drawBars(): void {
  addStyles(styles);
  const time = element('span', '');
  const showTime = () => {
    const now = new Date();
    time.textContent = `${now.getHours()}:${String(now.getMinutes()).padStart(2, '0')}`;
  };
  whenIdle(showTime); // to find the system font, the browser searches all fonts of the computer
  setInterval(showTime, 10_000);

  const icons = element('span', 'phone-status-icons', ...statusIcons());
  const bars = [
    element('div', 'phone-bar phone-status', time, icons),
    element('div', 'phone-bar phone-bottom', element('div', 'phone-line')),
  ];
  for (const bar of bars) bar.ariaHidden = 'true';
  document.body.append(...bars);
}
