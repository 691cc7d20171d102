import type { Page } from '@playwright/test';

/** A fast short drag upwards, after which the list goes on by itself. */
export async function fling(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const start = Date.now();
  // A real finger has its times from the phone. These would have them from a busy browser, and a finger
  // that seems to have slowed down throws nothing.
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
