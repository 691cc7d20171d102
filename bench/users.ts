import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { measureOpenings, watchOpening } from './opening';
import { onPhone, preview } from './phone';
import type { Measured } from './phone';

const openAuthor = () =>
  onPhone('/?link=https://nuvico.kr/post/po5001', { slowed: 4 }, async ({ page }) => {
    const author = page.getByRole('button', { name: /@some\.one$/ }).first();
    await author.waitFor();
    await page.waitForTimeout(3000);
    const opening = watchOpening(page);
    await author.tap();
    return opening;
  });

/** Somebody has eaten everywhere; her reviews lie in a sheet over the map. */
const amongReviews = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/sodam_table', { slowed: 4 }, async ({ page }) => {
    await page.getByRole('article').first().waitFor();
    await page.waitForTimeout(3000);
    return use(page);
  });

/** From a name to everywhere its owner has eaten, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  const press = new URL('/sandbox/visitAllPlaces', preview.url);
  await fetch(press, { method: 'POST', body: '{}' });
  return [
    ...(await measureOpenings('a name', openAuthor)),
    ...(await measureLongList('600 reviews of one person', amongReviews)),
  ];
}
