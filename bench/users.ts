import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { measureOpenings, watchOpening } from './opening';
import { onPhone, preview } from './phone';
import type { Measurement } from './phone';

const openAuthor = () =>
  onPhone('/?link=https://nuvico.kr/post/po5001', { slowdown: 4 }, async ({ page }) => {
    const author = page.getByRole('button', { name: /@some\.one$/ }).first();
    await author.waitFor();
    await page.waitForTimeout(3000);
    const opening = watchOpening(page);
    await author.tap();
    return opening;
  });

/** Opens the page of a user who has reviewed every place. */
const openReviews = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/sodam_table', { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('article').first().waitFor();
    await page.waitForTimeout(3000);
    return use(page);
  });

/** Opening a user's page and scrolling through many reviews, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  const url = new URL('/sandbox/visitAllPlaces', preview.url);
  await fetch(url, { method: 'POST', body: '{}' });
  return [
    ...(await measureOpenings('a name', openAuthor)),
    ...(await measureLongList('600 reviews of one person', openReviews)),
  ];
}
