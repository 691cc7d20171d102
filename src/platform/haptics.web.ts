/** A light vibration that confirms a selection. */
export function selectionHaptic(): void {
  if ('vibrate' in navigator) navigator.vibrate(10);
}
