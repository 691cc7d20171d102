import type { Page } from '@playwright/test';
import { frameTimes, medianOfThree, onPhone, usualFrame } from './phone';
import type { Measured, Phone } from './phone';

/** On the sheet's grabber: a button under the finger would show that it is pressed. */
const GRABBER = 432;

/** Moves a finger up and down with the sheet, a step each frame, and leaves it there. */
async function dragSheet({ page, devtools }: Phone, seconds: number) {
  const send = (type: 'touchStart' | 'touchMove', y: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 195, y }] });
  await send('touchStart', GRABBER);
  for (let step = 1; step <= seconds * 60; step += 1) {
    await send('touchMove', GRABBER + 200 * Math.sin(step / 15));
    await page.waitForTimeout(16);
  }
}

async function listIsThere(page: Page) {
  await page.getByText(/^1\. /).first().waitFor();
  await page.waitForTimeout(3000); // the other tabs are built by then
}

function dragFrames(): Promise<number> {
  return onPhone('/', {}, async phone => {
    await listIsThere(phone.page);
    const frames = await frameTimes(phone.page, async () => {
      await dragSheet(phone, 3);
    });
    return usualFrame(frames);
  });
}

/** How often React draws anything while the finger moves. */
function drawings(): Promise<number> {
  return onPhone('/', {}, async phone => {
    const { page } = phone;
    await page.addInitScript(() => {
      const counted = Object.assign(globalThis, { drawings: 0 });
      Object.assign(globalThis, {
        __REACT_DEVTOOLS_GLOBAL_HOOK__: {
          supportsFiber: true,
          inject: () => 1,
          onCommitFiberRoot: () => (counted.drawings += 1),
          onCommitFiberUnmount() {},
        },
      });
    });
    await page.reload();
    await listIsThere(page);
    const count = () =>
      page.evaluate(() => (globalThis as unknown as { drawings: number }).drawings);
    let before = 0;
    // Photos and the other tabs may still be on their way.
    while ((await count()) !== before || before === 0) {
      before = await count();
      await page.waitForTimeout(1500);
    }
    await dragSheet(phone, 1);
    return (await count()) - before;
  });
}

/** The sheet over the map follows a finger without drawing any view again. */
export async function run(): Promise<Measured[]> {
  return [
    {
      name: '95 of 100 frames of a drag of the sheet',
      value: await medianOfThree(dragFrames),
      unit: 'ms',
      goal: 17,
    },
    { name: 'drawings during a drag of the sheet', value: await drawings(), unit: '', goal: 0 },
  ];
}
