import { backHandlers } from '../backButton';
import { os } from '../os';
import { isInBackground } from './isInBackground';
import { loadSystemUi } from './loadSystemUi';

/** Returns false on the phone's home screen, which stays. */
function pressBack(): boolean {
  if (isInBackground.get()) return backHandlers.at(-1)!();
  if (!backHandlers.toReversed().some(handler => handler())) {
    void loadSystemUi().then(({ leaveApp }) => {
      leaveApp();
    });
  }
  return true;
}

/** The app's position among its entries in the browser's history. */
let entry = 0;

/**
 * Adds entries to the browser's history, each of which lets the user press "back" once. Adding one after each press
 * would be too late for quick presses, and browsers skip entries that were added without a touch, or drop them if the
 * tab has a long history. So touches add them, but rarely and many at once: a press at the same moment would count as
 * several.
 */
function addEntries(last: number): void {
  entry = Number(window.history.state);
  if (entry > 10) return;
  while (entry < last) window.history.pushState(++entry, '');
}

/** Makes the browser's back button and Escape work as Android's back button. iPhones have none. */
export function listenToBack(): void {
  // In the capture phase, because text fields stop the propagation of their keys.
  window.addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Escape' || event.isComposing) return;
      event.preventDefault(); // otherwise the browser would close an alert that requires a choice
      if (os === 'android') pressBack();
    },
    { capture: true },
  );
  if (os === 'ios') return;
  // Browsers keep 50 entries. In a tab without room for all, the first touch adds the rest, which delays its response.
  addEntries(window.history.length > 30 ? 5 : 20);
  window.addEventListener(
    'pointerup',
    ({ button }) => {
      if (button === 0) addEntries(20); // a mouse's own back button goes back at the same moment
    },
    { capture: true },
  );
  window.addEventListener('popstate', () => {
    const presses = entry - Number(window.history.state); // quick presses can arrive as one event
    entry -= presses;
    for (let press = 0; press < presses; press++) {
      if (pressBack()) continue;
      window.history.go(-entry - 1); // leaves the preview
      break;
    }
  });
}
