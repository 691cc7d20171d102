/** Resolves once the next frame is painted, so that a button can look pressed before heavy work begins. */
export const nextPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve, 0));
  });
