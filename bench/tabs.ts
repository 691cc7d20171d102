import type { Page } from '@playwright/test';

/** Milliseconds from lifting the finger to the frame in which the tab's list is visible. */
export async function switchTo(page: Page, tab: string): Promise<number> {
  const switching = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let lift = Infinity;
        addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
        const [x, y] = [innerWidth / 4, innerHeight / 2];
        const elementOnScreen = () => document.elementFromPoint(x, y);
        const previous = elementOnScreen();
        const check = () => {
          // A frame is complete when the next one begins.
          if (elementOnScreen() !== previous) requestAnimationFrame(now => resolve(now - lift));
          else requestAnimationFrame(check);
        };
        requestAnimationFrame(check);
      }),
  );
  await page.getByRole('tab', { name: tab }).tap();
  return switching;
}
