import { os } from '../os';
import { away } from './away';
import { loadDrawnParts } from './loadDrawnParts';

/** The newest stands last and is asked first. */
export const backHandlers: (() => boolean)[] = [];

function pressBack(): void {
  if (away.get() || backHandlers.toReversed().some(handler => handler())) return;
  void loadDrawnParts().then(({ leaveApp }) => {
    leaveApp();
  });
}

/**
 * A browser goes back only to an earlier entry, so the app stands on a second one. From the phone's
 * home screen the next press leaves the preview.
 */
function standOnSecondEntry(): void {
  if (!away.get() && window.history.state !== 'app') window.history.pushState('app', '');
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
  standOnSecondEntry();
  away.follow(standOnSecondEntry);
  window.addEventListener('popstate', () => {
    standOnSecondEntry();
    pressBack();
  });
}
