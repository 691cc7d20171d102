import type { Page } from '@playwright/test';
import { drag } from '../e2e/finger';
import { frameTimes, median, medianOfThree, onPhone, percentile } from './phone';
import type { Measured } from './phone';

const SLOWED = 4;

interface Opening {
  /** Milliseconds from the finger's lift to the next picture, and to the place's page. */
  answer: number;
  opened: number;
}

/** The page itself looks, in every frame; from outside one would see it later. */
function watchOpening(page: Page): Promise<Opening> {
  return page.evaluate(
    () =>
      new Promise<Opening>(resolve => {
        let lift = Infinity;
        let answer = 0;
        addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
        new PerformanceObserver(list => {
          for (const { startTime, duration } of list.getEntries()) {
            if (startTime >= lift - 1) answer = Math.max(answer, duration);
          }
        }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
        const look = (now: number) => {
          const button = document.querySelector('[aria-label="공유"]');
          const { x = Infinity, y = 0 } = button?.parentElement?.getBoundingClientRect() ?? {};
          const isOnTop =
            x < innerWidth &&
            button?.parentElement?.contains(document.elementFromPoint(x + 1, y + 40));
          if (isOnTop) setTimeout(() => resolve({ answer, opened: now - lift }), 1000);
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
  );
}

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
    return percentile(frames, 95);
  });

/** The page that people open most: it stands at once and follows the finger, also on a slow phone. */
export async function run(): Promise<Measured[]> {
  const openings = [await openFromRow(), await openFromRow(), await openFromRow()];
  return [
    {
      name: 'first answer to a tap on a place in the list',
      value: median(openings.map(({ answer }) => answer)),
      unit: 'ms',
      goal: 100,
    },
    {
      name: "a tapped place's page shows",
      value: median(openings.map(({ opened }) => opened)),
      unit: 'ms',
      goal: 250,
    },
    {
      name: '95 of 100 frames while the photos at the top shrink to a bar',
      value: await medianOfThree(collapseFrames),
      unit: 'ms',
      goal: 33,
    },
  ];
}
