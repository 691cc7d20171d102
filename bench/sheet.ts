import type { Page } from '@playwright/test';
import { frameTime95, frameTimes, medianOfThree, onPhone } from './phone';
import type { Measurement, Phone } from './phone';

/** The vertical position of the sheet's grabber: touching a button would re-render its pressed state. */
const GRABBER = 432;

/** Drags the sheet up and down, one step per frame, without lifting the finger. */
async function dragSheet({ page, devtools }: Phone, seconds: number) {
  const send = (type: 'touchStart' | 'touchMove', y: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 195, y }] });
  await send('touchStart', GRABBER);
  for (let step = 1; step <= seconds * 60; step += 1) {
    await send('touchMove', GRABBER + 200 * Math.sin(step / 15));
    await page.waitForTimeout(16);
  }
}

async function waitForList(page: Page) {
  await page.getByText(/^1\. /).first().waitFor();
  await page.waitForTimeout(3000); // until the other tabs have been rendered
}

function dragFrames(): Promise<number> {
  return onPhone('/', {}, async phone => {
    await waitForList(phone.page);
    const frames = await frameTimes(phone.page, async () => {
      await dragSheet(phone, 3);
    });
    return frameTime95(frames);
  });
}

/** The number of React's commits while the finger moves. */
function countRenders(): Promise<number> {
  return onPhone('/', {}, async phone => {
    const { page } = phone;
    await page.addInitScript(() => {
      const counted = Object.assign(globalThis, { renders: 0 });
      Object.assign(globalThis, {
        __REACT_DEVTOOLS_GLOBAL_HOOK__: {
          supportsFiber: true,
          inject: () => 1,
          onCommitFiberRoot: () => (counted.renders += 1),
          onCommitFiberUnmount() {},
        },
      });
    });
    await page.reload();
    await waitForList(page);
    const count = () => page.evaluate(() => (globalThis as unknown as { renders: number }).renders);
    let before = 0;
    // Photos and the other tabs may still be loading.
    while ((await count()) !== before || before === 0) {
      before = await count();
      await page.waitForTimeout(1500);
    }
    await dragSheet(phone, 1);
    return (await count()) - before;
  });
}

/** Dragging the sheet above the map, which must not re-render anything. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: '95 of 100 frames of a drag of the sheet',
      value: await medianOfThree(dragFrames),
      unit: 'ms',
      limit: 17,
    },
    { name: 'renders during a drag of the sheet', value: await countRenders(), unit: '', limit: 0 },
  ];
}
