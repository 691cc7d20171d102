import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { measureOpenings, watchOpening } from './opening';
import { onPhone } from './phone';
import type { Measured } from './phone';

/** Goes down to the reviews of a place that has 500. */
const amongReviews = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/p/famous', { slowed: 4 }, async ({ page }) => {
    await page.getByRole('article').first().scrollIntoViewIfNeeded();
    await page.waitForTimeout(3000);
    return use(page);
  });

const openFromRow = () =>
  amongReviews(async page => {
    const opening = watchOpening(page);
    await page
      .getByRole('article')
      .first()
      .tap({ position: { x: 195, y: 8 } });
    return opening;
  });

/** What people look at most: reviews rush by smoothly, and a tap opens one at once. */
export async function run(): Promise<Measured[]> {
  return [
    ...(await measureLongList('500 reviews', amongReviews)),
    ...(await measureOpenings('a review', openFromRow)),
  ];
}
