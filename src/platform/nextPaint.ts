/** Ends once the next frame is drawn, so that a button shows that it was pressed before heavier work begins. */
export const nextPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve, 0));
  });
