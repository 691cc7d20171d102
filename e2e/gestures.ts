import type { CDPSession, Locator, Page } from '@playwright/test';

type Point = { x: number; y: number };
type TouchType = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';

const send = (session: CDPSession, type: TouchType, ...touchPoints: Point[]) =>
  session.send('Input.dispatchTouchEvent', {
    type,
    touchPoints: touchPoints.map((point, id) => ({ ...point, id })),
  });

/** Ten points from one position to another. */
function steps(start: Point, end: Point): Point[] {
  return Array.from({ length: 10 }, (_, step) => ({
    x: start.x + ((end.x - start.x) * (step + 1)) / 10,
    y: start.y + ((end.y - start.y) * (step + 1)) / 10,
  }));
}

interface DragOptions {
  /** Lifts the finger while it is still moving. */
  flick?: boolean;
  /** Ends the touch with a cancel event, as the system does for an incoming call. */
  isCancelled?: boolean;
  /** How long the finger rests before it moves, in milliseconds. */
  holdTime?: number;
  /** The time between two touch events, in milliseconds. */
  stepTime?: number;
}

/** Drags a finger over the screen. By default it rests before it lifts, so that nothing is flung. */
export async function drag(
  page: Page,
  start: Point,
  end: Point,
  { flick = false, isCancelled = false, holdTime = 0, stepTime = 16 }: DragOptions = {},
) {
  const session = await page.context().newCDPSession(page);
  await send(session, 'touchStart', start);
  if (holdTime > 0) await page.waitForTimeout(holdTime);
  const points = steps(start, end);
  const last = points.pop()!;
  for (const point of points) {
    await page.waitForTimeout(stepTime);
    await send(session, 'touchMove', point);
  }
  await page.waitForTimeout(stepTime);
  if (flick) {
    // Sent together: on a busy machine the finger would otherwise seem to rest before it lifts.
    await Promise.all([send(session, 'touchMove', last), send(session, 'touchEnd')]);
  } else {
    await send(session, 'touchMove', last);
    if (!isCancelled) await page.waitForTimeout(250);
    await send(session, isCancelled ? 'touchCancel' : 'touchEnd');
  }
  await session.detach();
}

/** A short tap. Both events are sent together, so that it stays short on a busy machine. */
export async function tap(page: Page, point: Point) {
  const session = await page.context().newCDPSession(page);
  await Promise.all([send(session, 'touchStart', point), send(session, 'touchEnd')]);
  await session.detach();
}

/** Taps the centre of an element twice, `gap` milliseconds apart. */
export async function tapTwice(page: Page, target: Locator, gap: number) {
  // Without a pause, the first tap would count as the second of an earlier one. The element has to be at
  // rest, since buttons move up with the keyboard.
  await page.waitForTimeout(600);
  await (await target.elementHandle()).waitForElementState('stable');
  const { x, y, width, height } = (await target.boundingBox())!;
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  const session = await page.context().newCDPSession(page);
  const start = Date.now();
  // Explicit timestamps, as from a phone's touch screen: a busy browser would add its own delays.
  const tapAt = (time: number) =>
    Promise.all([
      session.send('Input.dispatchTouchEvent', {
        type: 'touchStart',
        touchPoints,
        timestamp: time / 1000,
      }),
      session.send('Input.dispatchTouchEvent', {
        type: 'touchEnd',
        touchPoints: [],
        timestamp: time / 1000,
      }),
    ]);
  const first = tapAt(start);
  await page.waitForTimeout(gap);
  await Promise.all([first, tapAt(start + gap)]);
  await session.detach();
}

/** Moves two fingers apart or together. `start` and `end` are the distances of each finger from the centre. */
export async function pinch(page: Page, centre: Point, start: number, end: number) {
  const session = await page.context().newCDPSession(page);
  const positions = (distance: number) => [
    { ...centre, x: centre.x - distance },
    { ...centre, x: centre.x + distance },
  ];
  await send(session, 'touchStart', ...positions(start));
  for (const { x } of steps({ x: start, y: 0 }, { x: end, y: 0 })) {
    await send(session, 'touchMove', ...positions(x));
    await page.waitForTimeout(16);
  }
  await send(session, 'touchEnd');
  await session.detach();
}
