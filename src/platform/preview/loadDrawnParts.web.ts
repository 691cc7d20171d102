/** Alerts, keyboard and whatever else the phone draws now and then. No part of the app's start. */
export function loadDrawnParts() {
  return import('./drawnParts');
}
