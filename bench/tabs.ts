import type { Page } from '@playwright/test';

/** Milliseconds from the finger's lift to the picture in which the tab's own list has moved in. */
export async function switchTo(page: Page, tab: string): Promise<number> {
  const switching = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let lift = Infinity;
        addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
        const [x, y] = [innerWidth / 4, innerHeight / 2];
        const shown = () => document.elementFromPoint(x, y);
        const former = shown();
        const look = () => {
          // The picture stands when the frame after it begins.
          if (shown() !== former) requestAnimationFrame(now => resolve(now - lift));
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
  );
  await page.getByRole('tab', { name: tab }).tap();
  return switching;
}
