import type { Page } from '@playwright/test';
import { measureLongList } from './longList';
import { medianOfThree, onPhone, preview } from './phone';
import type { Measured } from './phone';

const amongPhotos = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/?link=https://nuvico.kr/theme/Th1', { slowed: 4 }, async ({ page }) => {
    await page.getByRole('button', { name: '사진 전체보기' }).click();
    await page.getByRole('button', { name: '사진 1', exact: true }).waitFor();
    await page.waitForTimeout(3000);
    return use(page);
  });

/** Milliseconds from the finger's lift to the picture in which the keyword is lit. */
const chooseKeyword = () =>
  onPhone(
    '/?link=https://nuvico.kr/rankings/zone/korea/Zn2/Kall',
    { slowed: 4 },
    async ({ page }) => {
      const keyword = page.getByRole('button', { name: '음식점', exact: true });
      await keyword.waitFor();
      await page.waitForTimeout(3000);
      const lighting = keyword.evaluate(
        button =>
          new Promise<number>(resolve => {
            let lift = Infinity;
            addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
            const changes = new MutationObserver(() => {
              changes.disconnect();
              // The picture stands when the frame after it begins.
              requestAnimationFrame(() => requestAnimationFrame(now => resolve(now - lift)));
            });
            changes.observe(button, { attributeFilter: ['aria-selected'] });
          }),
      );
      await keyword.tap();
      return lighting;
    },
  );

/** A thousand photos rush by, and a ranking answers the finger, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  const press = new URL('/sandbox/photographTheme', preview.url);
  await fetch(press, { method: 'POST', body: JSON.stringify({ count: 1000 }) });
  return [
    ...(await measureLongList('1,000 photos', amongPhotos)),
    {
      name: 'a tapped keyword lights up',
      value: await medianOfThree(chooseKeyword),
      unit: 'ms',
      goal: 100,
    },
  ];
}
