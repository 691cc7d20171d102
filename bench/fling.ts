import type { Page } from '@playwright/test';

/** A short, fast swipe upwards, after which the list keeps scrolling. */
export async function fling(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const start = Date.now();
  // Explicit timestamps, as from a phone's touch screen: a busy browser would add its own delays, and a
  // finger that seems to slow down does not fling the list.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', step: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: 195, y: 600 - 40 * step }],
      timestamp: (start + 16 * step) / 1000,
    });
  await touch('touchStart', 0);
  for (let step = 1; step < 6; step += 1) {
    await page.waitForTimeout(16);
    await touch('touchMove', step);
  }
  await touch('touchEnd', 5.5);
  await session.detach();
}
