/** A finger that has not moved for so long rests, as Android sees it. */
const REST = 40;

/**
 * A sheet that was held still before it was let go must not fly on. But a browser's gestures take their speed
 * from the last move, however long ago. So a finger that has rested moves once more, on the spot.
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
