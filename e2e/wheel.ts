import type { Page } from '@playwright/test';
import { drag } from './gestures';

export const wheel = (page: Page, name: string) => page.getByRole('slider', { name });

/** Turns a wheel. Rows are 40 points high, and the browser ignores the first 15 points of a drag. */
export async function turnWheel(
  page: Page,
  name: string,
  rows: number,
  options?: { flick: boolean },
) {
  const box = (await wheel(page, name).boundingBox())!;
  const from = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await drag(page, from, { ...from, y: from.y - 40 * rows - 15 * Math.sign(rows) }, options);
}
