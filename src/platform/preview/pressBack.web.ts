import { os } from '../os';
import { isInBackground } from './isInBackground';
import { loadSystemUi } from './loadSystemUi';

/** The newest stands last and is asked first. */
export const backHandlers: (() => boolean)[] = [];

function pressBack(): void {
  if (isInBackground.get() || backHandlers.toReversed().some(handler => handler())) return;
  void loadSystemUi().then(({ leaveApp }) => {
    leaveApp();
  });
}

/** Where the app stands among the browser's entries. */
let entry = 0;

/**
 * A browser goes back only to an earlier entry, so the app stands on the last of many, and each press
 * takes one. A new one after each press would not hold the next: a quick press comes before it, and
 * browsers pass over entries that came without a touch. So touches bring them, and seldom, because a
 * press in the same moment would count for several.
 */
function addEntries(): void {
  entry = Number(window.history.state);
  if (entry > 10) return;
  while (entry < 20) window.history.pushState(++entry, '');
}

/** Android's back button is the browser's own, and Escape. An iPhone has none. */
export function listenToBack(): void {
  // Heard on the way down: text fields keep their keys to themselves.
  window.addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Escape' || event.isComposing) return;
      event.preventDefault(); // or the browser would close an alert that must be answered
      if (os === 'android') pressBack();
    },
    { capture: true },
  );
  if (os === 'ios') return;
  addEntries();
  window.addEventListener(
    'pointerup',
    ({ button }) => {
      if (button === 0) addEntries(); // a mouse's own back button goes back in the same moment
    },
    { capture: true },
  );
  window.addEventListener('popstate', () => {
    const presses = entry - Number(window.history.state); // quick ones may come as one
    entry -= presses;
    // From the phone's home screen a press leaves the preview.
    if (presses > 0 && isInBackground.get()) window.history.go(-entry - 1);
    else for (let press = 0; press < presses; press++) pressBack();
  });
}
