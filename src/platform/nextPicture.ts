/** Ends when what has changed so far is on the screen: the answer to a touch, before heavier work holds it up. */
export const nextPicture = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve, 0));
  });
