import type { Page } from '@playwright/test';
import { frameTimes, medianOfThree, onPhone, usualFrame } from './phone';
import type { Measured } from './phone';

const lookUpItems = <Result>(use: (page: Page) => Promise<Result>) =>
  onPhone('/', { slowed: 4 }, async ({ page }) => {
    await page.getByRole('tab', { name: /^타임라인/ }).tap();
    await page.getByRole('button', { name: '검색', exact: true }).tap();
    await page.getByRole('tab', { name: '상품', exact: true }).tap();
    return use(page);
  });

/** Over a list of suggestions that every letter changes. */
const typingFrames = () =>
  lookUpItems(async page => {
    const search = page.getByRole('searchbox');
    await search.fill('라');
    await page.waitForTimeout(3000);
    const frames = await frameTimes(page, () =>
      search.pressSequentially('면라면라면라면라', { delay: 100 }),
    );
    return usualFrame(frames);
  });

/** Milliseconds from the server's answer to the picture with the results. */
const showResults = () =>
  lookUpItems(async page => {
    const showing = page.evaluate(
      () =>
        new Promise<number>(resolve => {
          const look = () => {
            const buttons = [...document.querySelectorAll('[role="button"]')];
            if (!buttons.some(({ textContent }) => /리뷰 \d+개/.test(textContent))) {
              requestAnimationFrame(look);
              return;
            }
            const answers = performance
              .getEntriesByType('resource')
              .filter(({ name }) => name.includes('graphql')) as PerformanceResourceTiming[];
            const last = Math.max(...answers.map(({ responseEnd }) => responseEnd));
            requestAnimationFrame(now => resolve(now - last));
          };
          requestAnimationFrame(look);
        }),
    );
    const search = page.getByRole('searchbox');
    await search.fill('식');
    await search.press('Enter');
    return showing;
  });

/** Letters and results come at once, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  return [
    {
      name: '95 of 100 frames while typing over suggestions',
      value: await medianOfThree(typingFrames),
      unit: 'ms',
      goal: 33,
    },
    {
      name: '70 items show after their answer',
      value: await medianOfThree(showResults),
      unit: 'ms',
      goal: 250,
    },
  ];
}
