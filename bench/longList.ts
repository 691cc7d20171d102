import type { Page } from '@playwright/test';
import { fling } from './fling';
import { frameTime95, frameTimes, median } from './phone';
import type { Measurement } from './phone';

async function flingThroughList(page: Page) {
  let elements = 0;
  const frames = await frameTimes(page, async () => {
    for (let turn = 0; turn < 30; turn += 1) {
      await fling(page);
      await page.waitForTimeout(600);
      const count = await page.evaluate(() => document.getElementsByTagName('*').length);
      elements = Math.max(elements, count);
    }
  });
  return { frame: frameTime95(frames), elements };
}

/** Measures a list three times, each time on a new phone, on which `open` opens the list. */
export async function measureLongList(
  what: string,
  open: <Result>(use: (page: Page) => Promise<Result>) => Promise<Result>,
): Promise<Measurement[]> {
  const results = [
    await open(flingThroughList),
    await open(flingThroughList),
    await open(flingThroughList),
  ];
  return [
    {
      name: `95 of 100 frames while flinging through ${what}`,
      value: median(results.map(({ frame }) => frame)),
      unit: 'ms',
      limit: 33,
    },
    {
      name: 'page elements meanwhile',
      value: Math.max(...results.map(({ elements }) => elements)),
      unit: '',
      limit: 3000,
    },
  ];
}
