import { drag, pinch } from '../e2e/gestures';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement } from './phone';

const MIDDLE = { x: 195, y: 400 };
const SAMPLE = `/?page=widgets&widget=${encodeURIComponent('큰 사진')}`;

function photoFrames(): Promise<number> {
  return onPhone(SAMPLE, { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('button', { name: '사진 크게 보기' }).click();
    await page.getByText('1 / 12').waitFor();
    await page.waitForTimeout(3000); // until the next photos have loaded
    const frames = await frameTimes(page, async () => {
      for (let turn = 0; turn < 6; turn += 1) {
        await drag(page, { ...MIDDLE, x: 300 }, { ...MIDDLE, x: 120 }, { flick: true });
        await page.waitForTimeout(400);
      }
      for (let zoom = 0; zoom < 2; zoom += 1) {
        await pinch(page, MIDDLE, 50, 140);
        await drag(page, MIDDLE, { x: 120, y: 480 });
        await pinch(page, MIDDLE, 150, 30);
        await page.waitForTimeout(400);
      }
    });
    return frameTime95(frames);
  });
}

/** Swiping and zooming photos, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: '95 of 100 frames while paging and zooming photos, on a slow phone',
      value: await medianOfThree(photoFrames),
      unit: 'ms',
      limit: 33,
    },
  ];
}
