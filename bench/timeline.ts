import type { Page } from '@playwright/test';
import { drag } from '../e2e/gestures';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement, Phone } from './phone';
import { switchTo } from './tabs';

const VIEWER = { user: '01000000001', slowdown: 4 };

/** Opens the timeline, and waits until both feeds have been rendered. */
async function openFeeds(page: Page): Promise<void> {
  await page.getByRole('tab', { name: /^타임라인/ }).tap();
  await page.getByText('요즘 뜨는 장소').waitFor();
  await page.getByText('주변동네').waitFor({ state: 'attached' });
  await page.waitForTimeout(3000);
}

const switchFeeds = () =>
  onPhone('/', VIEWER, async ({ page }) => {
    await openFeeds(page);
    return switchTo(page, '팔로잉');
  });

const fling = async ({ page }: Phone) => {
  await openFeeds(page);
  const frames = await frameTimes(page, async () => {
    for (let turn = 0; turn < 12; turn += 1) {
      await drag(page, { x: 195, y: 650 }, { x: 195, y: 200 }, { flick: true });
      await page.waitForTimeout(500);
    }
  });
  return frameTime95(frames);
};

/** Changing between two long feeds and scrolling in them, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: 'a tap shows the other feed of the timeline',
      value: await medianOfThree(switchFeeds),
      unit: 'ms',
      limit: 100,
    },
    {
      name: '95 of 100 frames while one flings through a feed',
      value: await medianOfThree(() => onPhone('/', VIEWER, fling)),
      unit: 'ms',
      limit: 33,
    },
  ];
}
