/**
 * Corrects the times of animation frames. On a busy computer, a frame has the time at which it was due. An animation
 * that has started since then would run backwards, and move its page or button far off the screen.
 */
export function fixFrameTimes(): void {
  const requestFrame = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = callback => {
    const requestedAt = performance.now();
    return requestFrame(time => callback(Math.max(time, requestedAt)));
  };
}
