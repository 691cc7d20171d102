/**
 * On a busy computer a frame carries the time at which it should have come. An animation that has begun
 * since would run backwards, and its page or button be thrown far off the screen.
 */
export function fixFrameTimes(): void {
  const askForFrame = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = draw => {
    const asked = performance.now();
    return askForFrame(time => draw(Math.max(time, asked)));
  };
}
