import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { medianOfThree, onPhone, preview } from './phone';
import type { Measurement } from './phone';

const openPhotos = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/theme/Th1', { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('button', { name: '사진 전체보기' }).click();
    await page.getByRole('button', { name: '사진 1', exact: true }).waitFor();
    await page.waitForTimeout(3000);
    return use(page);
  });

/** Milliseconds from lifting the finger to the frame in which the keyword is highlighted. */
const chooseKeyword = () =>
  onPhone(
    '/?link=https://nuvico.kr/rankings/zone/korea/Zn2/Kall',
    { slowdown: 4 },
    async ({ page }) => {
      const keyword = page.getByRole('button', { name: '음식점', exact: true });
      await keyword.waitFor();
      await page.waitForTimeout(3000);
      const highlighted = keyword.evaluate(
        button =>
          new Promise<number>(resolve => {
            let lift = Infinity;
            addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
            const changes = new MutationObserver(() => {
              changes.disconnect();
              // A frame is complete when the next one begins.
              requestAnimationFrame(() => requestAnimationFrame(now => resolve(now - lift)));
            });
            changes.observe(button, { attributeFilter: ['aria-selected'] });
          }),
      );
      await keyword.tap();
      return highlighted;
    },
  );

/** Scrolling through 1,000 photos and choosing a keyword of a ranking, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  const url = new URL('/sandbox/photographTheme', preview.url);
  await fetch(url, { method: 'POST', body: JSON.stringify({ count: 1000 }) });
  return [
    ...(await measureLongList('1,000 photos', openPhotos)),
    {
      name: 'a tapped keyword is highlighted',
      value: await medianOfThree(chooseKeyword),
      unit: 'ms',
      limit: 100,
    },
  ];
}
