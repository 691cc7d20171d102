import { drag } from '../e2e/gestures';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement } from './phone';

/** Drags one of 60 dishes down over eight others and back, three times. */
const dragFrames = () =>
  onPhone(
    '/?link=https://nuvico.kr/p/snackbar',
    { slowdown: 4, user: '01000000001' },
    async ({ page }) => {
      await page.getByText('정보 수정/신고').click();
      await page.getByText('메뉴 수정', { exact: true }).click();
      await page.getByText('참치김밥').last().waitFor();
      await page.waitForTimeout(3000);
      const [high, low] = [
        { x: 25, y: 200 },
        { x: 25, y: 700 },
      ];
      const frames = await frameTimes(page, async () => {
        for (let turn = 0; turn < 3; turn += 1) {
          await drag(page, high, low, { holdTime: 500, stepTime: 50 });
          await drag(page, low, high, { holdTime: 500, stepTime: 50 });
        }
      });
      return frameTime95(frames);
    },
  );

/** Reordering a long menu, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: '95 of 100 frames while one of 60 dishes is dragged',
      value: await medianOfThree(dragFrames),
      unit: 'ms',
      limit: 33,
    },
  ];
}
