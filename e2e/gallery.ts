import type { Page } from '@playwright/test';
import { expect } from './test';

/** One of the photos in a grid. */
export const cell = (page: Page, no: number) =>
  page.getByRole('button', { name: `사진 ${no}`, exact: true });

/** Where a photo was moved last. A slow machine may not even have drawn it there. */
const lastPlace = (page: Page, name: string) =>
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

/** Closes the viewer on this photo, and sees it go back to its cell. */
export async function closeInto(page: Page, no: number, count: number) {
  const closing = lastPlace(page, `사진 ${no}/${count}`);
  await page.getByRole('button', { name: '닫기' }).last().tap();
  const end = (await closing)!;
  const home = (await cell(page, no).boundingBox())!;
  expect(end.x + end.width / 2).toBeCloseTo(home.x + home.width / 2, -1);
  expect(end.y + end.height / 2).toBeCloseTo(home.y + home.height / 2, -1);
  await expect(cell(page, no)).toBeInViewport({ ratio: 1 });
}
