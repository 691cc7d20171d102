import { tapStarted, touchStarted } from '../doubleTaps';

/** Tells of fingers, as a phone does. Whether a mouse has clicked twice the browser knows best. */
export function trackTaps(): void {
  const options = { capture: true };
  let isMouse = false;
  window.addEventListener(
    'pointerdown',
    ({ x, y, timeStamp, pointerType }) => {
      isMouse = pointerType === 'mouse';
      touchStarted({ x, y, time: timeStamp });
    },
    options,
  );
  // A script's two clicks on two pages may follow at once, in one place.
  window.addEventListener('mousedown', ({ detail }) => isMouse && tapStarted(detail > 1), options);
  window.addEventListener('keydown', () => tapStarted(false), options);
}
