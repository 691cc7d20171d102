/** Loads alerts, the keyboard and other parts of the phone's system UI, which the app's start does not need. */
export function loadSystemUi() {
  return import('./systemUi');
}
