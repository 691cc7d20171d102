/** A finger that has not moved for so long rests, as Android sees it. */
const REST = 40;

/**
 * Who holds a sheet still before letting go has not thrown it. Gestures in a browser go by the last move,
 * however long ago, and the sheet flew on. So such a finger moves once more, on the spot.
 */
export function noticeRestingFingers(): void {
  const options = { capture: true, passive: true };
  let movedAt = 0;
  window.addEventListener('pointermove', ({ timeStamp }) => (movedAt = timeStamp), options);
  window.addEventListener(
    'pointerup',
    event => {
      if (event.timeStamp - movedAt < REST) return;
      event.target?.dispatchEvent(new PointerEvent('pointermove', event));
    },
    options,
  );
}
