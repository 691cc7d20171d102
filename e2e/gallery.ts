import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { expect } from './test';

/** A photo in a grid. */
export const cell = (page: Page, no: number) =>
  page.getByRole('button', { name: `사진 ${no}`, exact: true });

/** Swipes to the next photo, or with -1 to the previous one. */
export const turnPage = (page: Page, direction: -1 | 1) =>
  drag(page, { x: 195, y: 400 }, { x: 195 - 150 * direction, y: 400 }, { flick: true });

/** The last position of a photo before it was removed. A slow machine may not even have drawn it there. */
const lastPosition = (page: Page, name: string) =>
  page.evaluate(
    label =>
      new Promise<DOMRect | null>(resolve => {
        let last: DOMRect | null = null;
        const moves = new MutationObserver(() => {
          const photo = document.querySelector(`[aria-label="${label}"]`);
          if (photo) last = photo.getBoundingClientRect();
          else {
            moves.disconnect();
            resolve(last);
          }
        });
        moves.observe(document, { subtree: true, childList: true, attributeFilter: ['style'] });
      }),
    name,
  );

/** Closes the viewer, and expects this photo to move back to its cell in the grid. */
export async function closeIntoCell(page: Page, no: number, count: number) {
  const closing = lastPosition(page, `사진 ${no}/${count}`);
  await page.getByRole('button', { name: '닫기' }).last().tap();
  const lastRect = (await closing)!;
  const target = (await cell(page, no).boundingBox())!;
  expect(lastRect.x + lastRect.width / 2).toBeCloseTo(target.x + target.width / 2, -1);
  expect(lastRect.y + lastRect.height / 2).toBeCloseTo(target.y + target.height / 2, -1);
  await expect(cell(page, no)).toBeInViewport({ ratio: 1 });
}
