import type { Page } from '@playwright/test';
import { fling } from './fling';
import { measureOpenings, watchOpening } from './opening';
import { frameTimes, median, onPhone, percentile } from './phone';
import type { Measured } from './phone';

/** Goes down to the reviews of a place that has 500. */
const amongReviews = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/p/famous', { slowed: 4 }, async ({ page }) => {
    await page.getByRole('article').first().scrollIntoViewIfNeeded();
    await page.waitForTimeout(3000);
    return use(page);
  });

const throwList = () =>
  amongReviews(async page => {
    let elements = 0;
    const frames = await frameTimes(page, async () => {
      for (let turn = 0; turn < 30; turn += 1) {
        await fling(page);
        await page.waitForTimeout(600);
        const count = await page.evaluate(() => document.getElementsByTagName('*').length);
        elements = Math.max(elements, count);
      }
    });
    return { frame: Math.round(percentile(frames, 95)), elements };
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
  const flings = [await throwList(), await throwList(), await throwList()];
  return [
    {
      name: '95 of 100 frames while flinging through 500 reviews', // two refreshes take 33.3
      value: median(flings.map(({ frame }) => frame)),
      unit: 'ms',
      goal: 33,
    },
    {
      name: 'page elements meanwhile',
      value: Math.max(...flings.map(({ elements }) => elements)),
      unit: '',
      goal: 3000,
    },
    ...(await measureOpenings('a review', openFromRow)),
  ];
}
