import { drag } from '../e2e/gestures';
import { measureOpenings, watchOpening } from './opening';
import { frameTimes, medianOfThree, onPhone, usualFrame } from './phone';
import type { Measured } from './phone';

const SLOWED = 4;

const openFromRow = () =>
  onPhone('/', { slowed: SLOWED }, async ({ page }) => {
    const row = page.getByRole('button', { name: /^1\. / }).first();
    await row.waitFor();
    await page.waitForTimeout(3000); // the other tabs are built by then
    const opening = watchOpening(page);
    await row.tap();
    return opening;
  });

/** The photos shrink to a bar and grow again under a finger. */
const collapseFrames = () =>
  onPhone('/?link=https://nuvico.kr/p/famous', { slowed: SLOWED }, async ({ page }) => {
    await page.getByRole('button', { name: '사진 크게 보기' }).waitFor();
    await page.waitForTimeout(3000);
    const frames = await frameTimes(page, async () => {
      for (let turn = 0; turn < 4; turn += 1) {
        await drag(page, { x: 195, y: 600 }, { x: 195, y: 300 });
        await drag(page, { x: 195, y: 300 }, { x: 195, y: 600 });
      }
    });
    return usualFrame(frames);
  });

/** The page that people open most: it stands at once and follows the finger, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  return [
    ...(await measureOpenings('a place in the list', openFromRow)),
    {
      name: '95 of 100 frames while the photos at the top shrink to a bar',
      value: await medianOfThree(collapseFrames),
      unit: 'ms',
      goal: 33,
    },
  ];
}
