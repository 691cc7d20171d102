import { drag } from '../e2e/gestures';
import { frameTimes, medianOfThree, onPhone, usualFrame } from './phone';
import type { Measured } from './phone';

/** Takes one of 60 dishes over eight others and back again. */
const dragFrames = () =>
  onPhone(
    '/?link=https://nuvico.kr/p/snackbar',
    { slowed: 4, user: '01000000001' },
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
      return usualFrame(frames);
    },
  );

/** A dish follows the finger through a long menu, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  return [
    {
      name: '95 of 100 frames while one of 60 dishes is dragged',
      value: await medianOfThree(dragFrames),
      unit: 'ms',
      goal: 33,
    },
  ];
}
