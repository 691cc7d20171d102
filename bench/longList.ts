import type { Page } from '@playwright/test';
import { fling } from './fling';
import { frameTimes, median, usualFrame } from './phone';
import type { Measured } from './phone';

async function throwList(page: Page) {
  let elements = 0;
  const frames = await frameTimes(page, async () => {
    for (let turn = 0; turn < 30; turn += 1) {
      await fling(page);
      await page.waitForTimeout(600);
      const count = await page.evaluate(() => document.getElementsByTagName('*').length);
      elements = Math.max(elements, count);
    }
  });
  return { frame: usualFrame(frames), elements };
}

/** Three times, each on a phone that was never used; `open` brings it to the list. */
export async function measureLongList(
  what: string,
  open: <Result>(use: (page: Page) => Promise<Result>) => Promise<Result>,
): Promise<Measured[]> {
  const flings = [await open(throwList), await open(throwList), await open(throwList)];
  return [
    {
      name: `95 of 100 frames while flinging through ${what}`,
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
  ];
}
