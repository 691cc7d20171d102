import { backHandlers } from './preview/pressBack';

/** Android's back button. The newest handler is asked first; false from all of them leaves the app. */
export function onBackButton(pressed: () => boolean): () => void {
  backHandlers.push(pressed);
  return () => {
    const index = backHandlers.lastIndexOf(pressed);
    if (index >= 0) backHandlers.splice(index, 1);
  };
}
