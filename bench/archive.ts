import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { medianOfThree, onPhone, preview } from './phone';
import type { Measurement } from './phone';
import { switchTo } from './tabs';

/** Opens the archive of a user who has visited every place, after loading all three tabs. */
const openArchive = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/', { user: '01000000001', slowdown: 4 }, async ({ page }) => {
    await page.getByRole('tab', { name: '내 정보' }).tap();
    await page.getByRole('button', { name: /^장소.*평가함$/ }).tap();
    for (const tab of ['리뷰한', '핀한', '평가한']) {
      await page.getByRole('tab', { name: tab }).tap();
      await page
        .getByRole('button', { name: / (평가|리뷰|핀함)$/ })
        .first()
        .waitFor();
      await page.waitForTimeout(2000);
    }
    return use(page);
  });

/** A large archive on a slow phone. */
export async function run(): Promise<Measurement[]> {
  const url = new URL('/sandbox/visitAllPlaces', preview.url);
  await fetch(url, { method: 'POST', body: JSON.stringify({ userEid: 'u1' }) });
  return [
    {
      name: 'a tap shows another tab of the archive',
      value: await medianOfThree(() => openArchive(page => switchTo(page, '핀한'))),
      unit: 'ms',
      limit: 100,
    },
    ...(await measureLongList('an archive of 600 places', openArchive)),
  ];
}
