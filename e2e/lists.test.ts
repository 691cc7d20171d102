import type { Page } from '@playwright/test';
import { drag, tap } from './finger';
import { expect, test } from './test';

/** What the sample feed tells the tests. */
interface Feed {
  addNewerReviews: (count: number) => void;
  rowDraws: Record<string, number>;
}

/** In the order in which they are read. */
const placesOfRows = (page: Page) =>
  page.locator('[data-testid^=r]').evaluateAll(rows =>
    rows.map(row => ({
      id: (row as HTMLElement).dataset['testid']!,
      top: row.getBoundingClientRect().top,
    })),
  );

const up = [
  { x: 195, y: 700 },
  { x: 195, y: 250 },
] as const;

test('newer rows in front leave the reader where he is', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  for (const count of [1, 3, 10, 20]) {
    await drag(page, ...up, { flick: true });
    await page.waitForTimeout(1200); // the list runs out
    const places = await placesOfRows(page);
    const { id } = places
      .filter(({ top }) => top > 80)
      .sort((one, other) => one.top - other.top)[0]!;
    const row = page.getByTestId(id);
    await row.getByText('더 보기').click();
    const strip = row.getByTestId('strip').locator('> div > div');
    await strip.evaluate(element => {
      element.scrollLeft = 150;
    });
    await expect(row.getByText('접기')).toBeVisible();

    const moved = await row.evaluate(async (element, newer) => {
      const { top } = element.getBoundingClientRect();
      let farthest = 0;
      (globalThis as unknown as Feed).addNewerReviews(newer);
      for (let frame = 0; frame < 40; frame += 1) {
        await new Promise(requestAnimationFrame);
        farthest = Math.max(farthest, Math.abs(element.getBoundingClientRect().top - top));
      }
      return element.isConnected ? farthest : Infinity;
    }, count);
    expect(moved).toBeLessThanOrEqual(2);
    await expect(row.getByText('접기')).toBeVisible();
    expect(await strip.evaluate(element => element.scrollLeft)).toBe(150);
  }
});

test('rows are read from top to bottom, also once they have been thrown', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  for (let turn = 0; turn < 4; turn += 1) await drag(page, ...up, { flick: true });
  await expect(page.getByText('리뷰 0')).toBeHidden();
  await expect(async () => {
    const tops = (await placesOfRows(page)).map(({ top }) => top);
    expect(tops).toEqual(tops.toSorted((one, other) => one - other));
  }).toPass({ timeout: 10_000 });
});

test('a pull brings newer rows, and a like draws one row again', async ({ openApp }) => {
  const page = await openApp({ widget: '긴 목록' });
  await page.getByText('리뷰 0').waitFor();
  await drag(page, { x: 195, y: 250 }, { x: 195, y: 450 });
  await expect(page.getByText('리뷰 -3')).toBeInViewport();

  const draws = () => page.evaluate(() => ({ ...(globalThis as unknown as Feed).rowDraws }));
  const before = await draws();
  await page.getByTestId('r-2').getByText('좋아요 0').click();
  await expect(page.getByText('좋아요 1')).toBeVisible();
  expect(await draws()).toEqual({ ...before, 'r-2': before['r-2']! + 1 });
});

test('a page that did not come is asked for again with the next drag', async ({ openApp }) => {
  const page = await openApp({ widget: '목록의 끝' });
  await page.getByText('리뷰 0').waitFor();
  const asked = page.getByText(/번 요청했습니다/);
  await asked.scrollIntoViewIfNeeded();
  await expect(asked).toHaveText('1번 요청했습니다.');
  await drag(page, ...up);
  await expect(asked).toHaveText('2번 요청했습니다.');
});

const menu = (page: Page) => page.getByText(/^(평양냉면|비빔냉면|만두|수육|녹두전)$/);

test('rows change places by their handles', async ({ openApp }) => {
  const page = await openApp({ widget: '순서' });
  const place = async (name: string, x: number) => {
    const box = (await page.getByText(name, { exact: true }).boundingBox())!;
    return { x, y: box.y + box.height / 2 };
  };
  await drag(page, await place('평양냉면', 30), await place('만두', 30), { hold: 400 });
  await expect(menu(page)).toHaveText(['비빔냉면', '만두', '평양냉면', '수육', '녹두전']);
  await drag(page, await place('녹두전', 30), await place('비빔냉면', 30), { hold: 400 });
  await expect(menu(page)).toHaveText(['녹두전', '비빔냉면', '만두', '평양냉면', '수육']);
  // Held and let go, a row stays and is not pressed either. Beside the handle a finger only scrolls.
  await drag(page, await place('만두', 30), await place('만두', 30), { hold: 400 });
  await drag(page, await place('녹두전', 200), await place('수육', 200), { hold: 400 });
  await expect(menu(page)).toHaveText(['녹두전', '비빔냉면', '만두', '평양냉면', '수육']);
});

test('tabs turn by a swipe, and a tap wins over one that still settles', async ({ openApp }) => {
  const page = await openApp({ widget: '탭', still: false });
  const tab = (name: string) => page.getByRole('tab', { name });
  const swipe = () => drag(page, { x: 300, y: 500 }, { x: 150, y: 500 }, { flick: true });
  await tab('전체').waitFor();
  await swipe();
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
  await swipe();
  await tab('음식').click();
  await page.waitForTimeout(500);
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
  await drag(page, { x: 300, y: 500 }, { x: 150, y: 500 }, { cutShort: true });
  await page.waitForTimeout(500);
  await expect(tab('음식')).toHaveAttribute('aria-selected', 'true');
});

test('stars are given by dragging and tapping', async ({ openApp }) => {
  const page = await openApp({ widget: '별점' });
  const stars = page.getByRole('slider').first();
  const box = (await stars.boundingBox())!;
  const at = (star: number) => ({ x: 195 - 130 + 52 * star, y: box.y + 40 });
  const told = (text: string) =>
    expect(page.getByText(`평가: ${text}`, { exact: true })).toBeVisible();

  await tap(page, at(3.7));
  await page.getByText('취소').click(); // whoever is not logged in is asked to
  await expect(stars).toHaveAttribute('aria-valuetext', '3점');

  await page.getByRole('button', { name: '로그인한 사용자로' }).click();
  await drag(page, at(0.5), at(4.2));
  await told('4.5점');
  await tap(page, at(1.7));
  await told('2점');
  await drag(page, at(0.5), at(4.2), { cutShort: true });
  await expect(stars).toHaveAttribute('aria-valuetext', '2점');
  await tap(page, at(1.7));
  await told('취소');
});
