/** Alerts, keyboard and whatever else the phone draws now and then. No part of the app's start. */
export function loadSystemUi() {
  return import('./systemUi');
}
