import { tapStarted, touchStarted } from '../doubleTaps';

/** Reports touches for the detection of double taps. For a mouse, the browser's own count of clicks decides. */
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
  // Two clicks of a test script can follow immediately, at the same position of two pages.
  window.addEventListener('mousedown', ({ detail }) => isMouse && tapStarted(detail > 1), options);
  window.addEventListener('keydown', () => tapStarted(false), options);
}
