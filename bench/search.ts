import type { Page } from '@playwright/test';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement } from './phone';

const lookUpItems = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/', { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('tab', { name: /^타임라인/ }).tap();
    await page.getByRole('button', { name: '검색', exact: true }).tap();
    await page.getByRole('tab', { name: '상품', exact: true }).tap();
    return use(page);
  });

/** Types while a list of suggestions changes with every letter. */
const typingFrames = () =>
  lookUpItems(async page => {
    const search = page.getByRole('searchbox');
    await search.fill('라');
    await page.waitForTimeout(3000);
    const frames = await frameTimes(page, () =>
      search.pressSequentially('면라면라면라면라', { delay: 100 }),
    );
    return frameTime95(frames);
  });

/** Milliseconds from the end of the response to the frame with the results. */
const showResults = () =>
  lookUpItems(async page => {
    const shown = page.evaluate(
      () =>
        new Promise<number>(resolve => {
          const check = () => {
            const buttons = [...document.querySelectorAll('[role="button"]')];
            if (!buttons.some(({ textContent }) => /리뷰 \d+개/.test(textContent))) {
              requestAnimationFrame(check);
              return;
            }
            const responses = performance
              .getEntriesByType('resource')
              .filter(({ name }) => name.includes('graphql')) as PerformanceResourceTiming[];
            const last = Math.max(...responses.map(({ responseEnd }) => responseEnd));
            requestAnimationFrame(now => resolve(now - last));
          };
          requestAnimationFrame(check);
        }),
    );
    const search = page.getByRole('searchbox');
    await search.fill('식');
    await search.press('Enter');
    return shown;
  });

/** Typing and showing results, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: '95 of 100 frames while typing over suggestions',
      value: await medianOfThree(typingFrames),
      unit: 'ms',
      limit: 33,
    },
    {
      name: '70 items show after their response',
      value: await medianOfThree(showResults),
      unit: 'ms',
      limit: 250,
    },
  ];
}
