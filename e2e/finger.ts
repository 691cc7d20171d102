import type { Page } from '@playwright/test';

type Point = { x: number; y: number };

/** Drags a finger over the screen, and lifts it at rest unless it is to `flick`. */
export async function drag(page: Page, from: Point, to: Point, { flick = false } = {}) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', point?: Point) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: point ? [point] : [] });

  await send('touchStart', from);
  for (let step = 1; step <= 10; step += 1) {
    const part = step / 10;
    await send('touchMove', {
      x: from.x + (to.x - from.x) * part,
      y: from.y + (to.y - from.y) * part,
    });
    await page.waitForTimeout(16);
  }
  if (!flick) {
    await page.waitForTimeout(100);
    await send('touchMove', to);
  }
  await send('touchEnd');
  await session.detach();
}
