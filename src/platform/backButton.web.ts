const handlers: (() => boolean)[] = [];

/** Android's back button. The newest handler is asked first; false from all of them leaves the app. */
export function onBackButton(pressed: () => boolean): () => void {
  handlers.push(pressed);
  return () => {
    const index = handlers.indexOf(pressed);
    if (index >= 0) handlers.splice(index, 1);
  };
}
