/** The newest handler is the last one, and runs first. */
export const backHandlers: (() => boolean)[] = [];

/** Handles Android's back button. The newest handler runs first; the app closes if all of them return false. */
export function onBackButton(handler: () => boolean): () => void {
  backHandlers.push(handler);
  return () => {
    const index = backHandlers.lastIndexOf(handler);
    if (index >= 0) backHandlers.splice(index, 1);
  };
}
