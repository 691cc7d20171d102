import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { measureOpenings, watchOpening } from './opening';
import { onPhone } from './phone';
import type { Measurement } from './phone';

/** Scrolls to the reviews of a place with 500 of them. */
const openReviews = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/p/famous', { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('article').first().scrollIntoViewIfNeeded();
    await page.waitForTimeout(3000);
    return use(page);
  });

const openFromRow = () =>
  openReviews(async page => {
    const opening = watchOpening(page);
    await page
      .getByRole('article')
      .first()
      .tap({ position: { x: 195, y: 8 } });
    return opening;
  });

/** Scrolling through reviews and opening one, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    ...(await measureLongList('500 reviews', openReviews)),
    ...(await measureOpenings('a review', openFromRow)),
  ];
}
