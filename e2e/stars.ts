import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { expect } from './test';

const stars = (page: Page) => page.getByRole('slider', { name: '별점' });

export const expectStars = (page: Page, text: string) =>
  expect(stars(page)).toHaveAttribute('aria-valuetext', text);

/** Rates by dragging over the stars, a row 260 points wide. The first star allows only whole values. */
export async function rateByDrag(page: Page, rating: number) {
  const { x, y, width, height } = (await stars(page).boundingBox())!;
  const positionOf = (value: number) => ({
    x: x + width / 2 - 130 + 52 * value - 13,
    y: y + height / 2,
  });
  await drag(
    page,
    positionOf(rating > 3 ? 1 : 5),
    rating === 0 ? { ...positionOf(0), x: x + 4 } : positionOf(rating),
  );
}
