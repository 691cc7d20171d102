/** On a phone the app simply starts; the preview first decides where. */
export function startApp(start: () => void): void {
  start();
}
