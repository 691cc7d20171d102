/*
 * Checks scrolling lists, tabs, reordering and star ratings with real gestures, mostly on sample
 * widgets opened by name and at the end on a place's page. Gestures are given as pixel positions,
 * and results are read from row positions, texts and ARIA attributes. The sample feed puts its
 * functions and counters on the page's global object, so tests reach them by running code inside
 * the page. Where a list or tab is still moving, a test waits or retries before it compares.
 */
import type { Page } from '@playwright/test';
import { drag, tap } from './gestures';
import { expect, test } from './test';

/** What the sample feed exposes to tests. */
interface Feed {
  /**
   * Inserts this many rows at the top of the list.
   */
  addNewerReviews: (count: number) => void;
  /**
   * Counts how often each row was drawn, by the row's test id, such as 'r-2'.
   */
  rowDraws: Record<string, number>;
}

/** The positions of all rows, in document order, which is that of screen readers. */
const rowPositions = (page: Page) =>
  page.locator('[data-testid^=r]').evaluateAll(rows =>
    rows.map(row => ({
      id: (row as HTMLElement).dataset['testid']!,
      top: row.getBoundingClientRect().top,
    })),
  );

/**
 * The finger moves up by 450 pixels, which scrolls towards later rows.
 */
const dragUp = [
  { x: 195, y: 700 },
  { x: 195, y: 250 },
] as const;

test('inserting newer rows at the top does not move the visible rows', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  // The rounds share one list, so each starts farther down and inserts a different number of rows.
  for (const count of [1, 3, 10, 20]) {
    await drag(page, ...dragUp, { flick: true });
    await page.waitForTimeout(1200); // until the list stops scrolling
    const positions = await rowPositions(page);
    // Of the rows that start lower than 80 pixels, the one nearest the top is watched.
    const { id } = positions
      .filter(({ top }) => top > 80)
      .sort((one, other) => one.top - other.top)[0]!;
    const row = page.getByTestId(id);
    // The expanded text and the scrolled strip are state that a row would lose if it were created
    // anew. Both are checked again after the insertion.
    await row.getByText('더 보기').click();
    const strip = row.getByTestId('strip').locator('> div > div');
    await strip.evaluate(element => {
      element.scrollLeft = 150;
    });
    await expect(row.getByText('접기')).toBeVisible();

    // Runs inside the page to measure in every frame. It keeps the largest distance from the
    // starting position over 40 frames, so a jump that is corrected a moment later still counts.
    const moved = await row.evaluate(async (element, newer) => {
      const { top } = element.getBoundingClientRect();
      let farthest = 0;
      (globalThis as unknown as Feed).addNewerReviews(newer);
      for (let frame = 0; frame < 40; frame += 1) {
        await new Promise(requestAnimationFrame);
        farthest = Math.max(farthest, Math.abs(element.getBoundingClientRect().top - top));
      }
      // An element taken out of the document has no meaningful position, so Infinity makes the
      // check fail in that case.
      return element.isConnected ? farthest : Infinity;
    }, count);
    expect(moved).toBeLessThanOrEqual(2);
    await expect(row.getByText('접기')).toBeVisible();
    expect(await strip.evaluate(element => element.scrollLeft)).toBe(150);
  }
});

test('screen readers read rows from top to bottom, even after a fling', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  for (let turn = 0; turn < 4; turn += 1) await drag(page, ...dragUp, { flick: true });
  await expect(page.getByText('리뷰 0')).toBeHidden();
  // The rows may get into order some time after the fling, so positions are read anew until they
  // match their sorted copy. The positions come in document order, so a row in the wrong place
  // shows up as a top that is out of order.
  await expect(async () => {
    const tops = (await rowPositions(page)).map(({ top }) => top);
    expect(tops).toEqual(tops.toSorted((one, other) => one - other));
  }).toPass({ timeout: 10_000 });
});

test('pull to refresh adds newer rows, and a like re-renders only its row', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  await drag(page, { x: 195, y: 250 }, { x: 195, y: 450 });
  // Newer reviews have negative numbers, so -3 is above -2 and -1.
  await expect(page.getByText('리뷰 -3')).toBeInViewport();

  const renderCounts = () => page.evaluate(() => ({ ...(globalThis as unknown as Feed).rowDraws }));
  const before = await renderCounts();
  await page.getByTestId('r-2').getByText('좋아요 0').click();
  await expect(page.getByText('좋아요 1')).toBeVisible();
  // All counters are compared, so a redraw of any other row fails the test as well. If 'r-2' was
  // drawn once before, it must now be at 2 and the rest unchanged.
  expect(await renderCounts()).toEqual({ ...before, 'r-2': before['r-2']! + 1 });
});

test('a page that failed to load is requested again with the next drag', async ({ openApp }) => {
  const page = await openApp({ widget: '목록의 끝' });
  await page.getByText('리뷰 0').waitFor();
  const requestCount = page.getByText(/번 요청했습니다/);
  await requestCount.scrollIntoViewIfNeeded();
  // Scrolling to the end by code does not repeat the failed request. The drag that follows does.
  await expect(requestCount).toHaveText('1번 요청했습니다.');
  await drag(page, ...dragUp);
  await expect(requestCount).toHaveText('2번 요청했습니다.');
});

/**
 * The anchored pattern finds the dishes in document order, so comparing with a list of texts
 * checks the order of the rows.
 */
const menu = (page: Page) => page.getByText(/^(평양냉면|비빔냉면|만두|수육|녹두전)$/);

test('rows are reordered by dragging their handles', async ({ openApp }) => {
  const page = await openApp({ widget: '순서' });
  // Measures a row right before each drag, because earlier drags have moved it. An x of 30 is on
  // the handle, and 200 is beside it.
  const pointOn = async (name: string, x: number) => {
    const box = (await page.getByText(name, { exact: true }).boundingBox())!;
    return { x, y: box.y + box.height / 2 };
  };
  // A row dragged down lands behind the one it is dropped on. One dragged up, as in the next drag,
  // lands before it.
  await drag(page, await pointOn('평양냉면', 30), await pointOn('만두', 30), { holdTime: 400 });
  await expect(menu(page)).toHaveText(['비빔냉면', '만두', '평양냉면', '수육', '녹두전']);
  await drag(page, await pointOn('녹두전', 30), await pointOn('비빔냉면', 30), { holdTime: 400 });
  await expect(menu(page)).toHaveText(['녹두전', '비빔냉면', '만두', '평양냉면', '수육']);
  // Holding a handle without moving it neither moves nor presses the row. Beside the handle, a drag scrolls.
  await drag(page, await pointOn('만두', 30), await pointOn('만두', 30), { holdTime: 400 });
  await drag(page, await pointOn('녹두전', 200), await pointOn('수육', 200), { holdTime: 400 });
  await expect(menu(page)).toHaveText(['녹두전', '비빔냉면', '만두', '평양냉면', '수육']);
});

test('a swipe changes the tab, and a tap overrides a swipe that is still settling', async ({
  openApp,
}) => {
  // The animation is needed here, because without it no swipe would still be settling when the tap
  // comes.
  const page = await openApp({ widget: '탭', skipAnimations: false });
  const tab = (name: string) => page.getByRole('tab', { name });
  const swipe = () => drag(page, { x: 300, y: 500 }, { x: 150, y: 500 }, { flick: true });
  await tab('전체').waitFor();
  await swipe();
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
  await swipe();
  await tab('음식').click();
  // Gives the overridden swipe time to finish, so that a late change of the tab would be noticed.
  await page.waitForTimeout(500);
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
  await drag(page, { x: 300, y: 500 }, { x: 150, y: 500 }, { isCancelled: true });
  await page.waitForTimeout(500);
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
});

test('stars are given by dragging and tapping', async ({ openApp }) => {
  const page = await openApp({ widget: '별점' });
  const stars = page.getByRole('slider').first();
  const box = (await stars.boundingBox())!;
  // The stars are 52 pixels wide and centred on x 195, so the first begins at 65. For example, 1.7
  // gives 65 + 88.4 = 153.4, which is inside the second star.
  const at = (star: number) => ({ x: 195 - 130 + 52 * star, y: box.y + 40 });
  const expectResult = (text: string) =>
    expect(page.getByText(`평가: ${text}`, { exact: true })).toBeVisible();

  await tap(page, at(3.7));
  await page.getByText('취소').click(); // without a login, the app asks the user to log in
  await expect(stars).toHaveAttribute('aria-valuetext', '3점');

  await page.getByRole('button', { name: '로그인한 사용자로' }).click();
  await drag(page, at(0.5), at(4.2));
  // A drag rounds up to half a star, so 4.2 gives 4.5. A tap gives the whole star, so 1.7 gives 2.
  await expectResult('4.5점');
  await tap(page, at(1.7));
  await expectResult('2점');
  await drag(page, at(0.5), at(4.2), { isCancelled: true });
  await expect(stars).toHaveAttribute('aria-valuetext', '2점');
  // Tapping the current rating again withdraws it.
  await tap(page, at(1.7));
  await expectResult('취소');
});

test('a list that loads behind another tab does not load all its pages', async ({
  openApp,
  sandbox,
}) => {
  // The place answers slowly, so its page can be put behind another tab before its list loads.
  sandbox.setTrouble({ delay: 1000, only: 'placeGid' });
  const page = await openApp({ link: 'https://nuvico.kr/p/famous' });
  // The wait begins before the tab is changed, so that the response cannot slip by.
  const placeLoaded = page.waitForResponse(response =>
    Boolean(response.request().postData()?.includes('placeGid')),
  );
  await page.getByRole('tab', { name: '타임라인' }).click();
  await placeLoaded;
  let count = 0;
  // Counting starts once the place has loaded. From then on, at most one request for a further
  // page may follow within two seconds.
  page.on('request', request => {
    if (request.postData()?.includes('offset: ')) count += 1;
  });
  await page.waitForTimeout(2000);
  expect(count).toBeLessThan(2);
});
