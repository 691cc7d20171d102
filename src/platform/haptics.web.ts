/** The light tick of a choice made. */
export function selectionHaptic(): void {
  if ('vibrate' in navigator) navigator.vibrate(10);
}
