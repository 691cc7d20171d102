import { drag } from '../e2e/gestures';
import { measureOpenings, watchOpening } from './opening';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement } from './phone';

const SLOWDOWN = 4;

const openFromRow = () =>
  onPhone('/', { slowdown: SLOWDOWN }, async ({ page }) => {
    const row = page.getByRole('button', { name: /^1\. / }).first();
    await row.waitFor();
    await page.waitForTimeout(3000); // until the other tabs have been rendered
    const opening = watchOpening(page);
    await row.tap();
    return opening;
  });

/** Scrolls the photos at the top into a bar and out again. */
const collapseFrames = () =>
  onPhone('/?link=https://nuvico.kr/p/famous', { slowdown: SLOWDOWN }, async ({ page }) => {
    await page.getByRole('button', { name: '사진 크게 보기' }).waitFor();
    await page.waitForTimeout(3000);
    const frames = await frameTimes(page, async () => {
      for (let turn = 0; turn < 4; turn += 1) {
        await drag(page, { x: 195, y: 600 }, { x: 195, y: 300 });
        await drag(page, { x: 195, y: 300 }, { x: 195, y: 600 });
      }
    });
    return frameTime95(frames);
  });

/** Opening and scrolling a place's page, the most frequent one, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    ...(await measureOpenings('a place in the list', openFromRow)),
    {
      name: '95 of 100 frames while the photos at the top shrink to a bar',
      value: await medianOfThree(collapseFrames),
      unit: 'ms',
      limit: 33,
    },
  ];
}
