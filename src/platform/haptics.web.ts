/** The light tick of a choice made. */
export function tick(): void {
  if ('vibrate' in navigator) navigator.vibrate(10);
}
