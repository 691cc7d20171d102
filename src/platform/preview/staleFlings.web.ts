/** A touch that has not moved for this time rests, as on Android (milliseconds). */
const REST_TIME = 40;

/**
 * Keeps a sheet from flying on if the finger has rested before it was lifted. In browsers, gestures take their speed
 * from the last move, however long ago it was. So a touch that has rested gets another move event at the same position.
 */
export function preventStaleFlings(): void {
  const options = { capture: true, passive: true };
  let movedAt = 0;
  window.addEventListener('pointermove', ({ timeStamp }) => (movedAt = timeStamp), options);
  window.addEventListener(
    'pointerup',
    event => {
      if (event.timeStamp - movedAt < REST_TIME) return;
      event.target?.dispatchEvent(new PointerEvent('pointermove', event));
    },
    options,
  );
}
