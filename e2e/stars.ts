import type { Page } from '@playwright/test';
import { drag } from './finger';
import { expect } from './test';

const stars = (page: Page) => page.getByRole('slider', { name: '별점' });

export const showsStars = (page: Page, text: string) =>
  expect(stars(page)).toHaveAttribute('aria-valuetext', text);

/** The stars stand in a row of 260 points; the first counts whole, the others in halves. */
export async function rateByDrag(page: Page, rating: number) {
  const { x, y, width, height } = (await stars(page).boundingBox())!;
  const at = (value: number) => ({ x: x + width / 2 - 130 + 52 * value - 13, y: y + height / 2 });
  await drag(page, at(rating > 3 ? 1 : 5), rating === 0 ? { ...at(0), x: x + 4 } : at(rating));
}
