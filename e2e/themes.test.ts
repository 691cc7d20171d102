/*
 * Walks through a theme's page opened by its link, then tries swipes on a strip and a link that
 * leads nowhere. The long test is one continuous path: each step starts from the place where the
 * previous one ended, so a step that opens something also has to close it. Photos are checked by
 * their position, because neighbours of the current one can be in the document too.
 */
import { drag } from './gestures';
import { cell, closeIntoCell } from './gallery';
import { expect, test } from './test';

const link = 'https://nuvico.kr/theme/Th2';

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a theme's page leads to its items, users and photos`, async ({ openApp }) => {
    const page = await openApp({ os, user: '01000000001', link });
    // Locators are evaluated at each use, so this means the last back button present at that
    // moment.
    const back = page.getByRole('button', { name: '뒤로' }).last();
    const users = page.getByText('라면 한 그릇 TOP 누비코러');
    const title = page.getByRole('heading', { name: '라면 한 그릇', exact: true });
    await expect(title).toBeVisible();

    await page.getByRole('button', { name: '들깨칼국수라면' }).first().click();
    await expect(title).toHaveCount(0);
    await back.click();
    await expect(title).toBeVisible();

    const follow = page.getByRole('button', { name: '팔로우', exact: true });
    const writer = page.getByRole('article').filter({ has: follow }).first();
    // Read before the click, because `writer` is found by its follow button and would match
    // another user afterwards.
    const name = (await writer.getAttribute('aria-label'))!;
    await follow.first().click();
    await expect(page.getByRole('article', { name }).getByText('팔로잉')).toBeVisible();
    await users.click();
    await expect(page.getByText('명예로운 TOP누비코러에 도전해보세요!')).toBeVisible();
    await page.getByRole('button', { name: '닫기' }).click({ position: { x: 40, y: 200 } });

    await page.getByRole('button', { name: '사진 전체보기' }).click();
    await cell(page, 14).tap();
    await expect(page.getByText(/님의 리뷰$/)).toBeVisible();
    // The grid scrolls along with the viewer, to a row that was below the screen.
    const photo = (no: number) => page.getByRole('img', { name: `사진 ${no}/48` });
    // Five swipes lead from photo 14 to photo 19. A photo has arrived when its left edge is at 0.
    for (const no of [15, 16, 17, 18, 19]) {
      await drag(page, { x: 345, y: 400 }, { x: 45, y: 400 }, { flick: true });
      await expect.poll(async () => (await photo(no).boundingBox())?.x).toBe(0);
      await page.waitForTimeout(500); // Chromium ignores a tap after swipes that are too quick
    }
    await closeIntoCell(page, 19, 48);
  });
}

test('ios: a swipe on a strip scrolls it, and does not close the page', async ({ openApp }) => {
  const page = await openApp({ os: 'ios', link });
  const tile = page.getByRole('button', { name: '들깨칼국수라면' }).first();
  const { x, y } = (await tile.boundingBox())!;
  const at = y + 40;
  await drag(page, { x: 300, y: at }, { x: 100, y: at });
  await expect.poll(async () => (await tile.boundingBox())!.x).toBeLessThan(x - 100);
  const scrolledTo = (await tile.boundingBox())!.x;
  // Starts near the left edge and moves right, like the iOS gesture for going back. The tile
  // moving along proves that the strip took the swipe.
  await drag(page, { x: 12, y: at }, { x: 200, y: at });
  await expect.poll(async () => (await tile.boundingBox())!.x).toBeGreaterThan(scrolledTo + 50);
});

test('a link to a theme that does not exist shows an error', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/theme/gone' });
  await expect(page.getByText('존재하지 않는 카테고리입니다')).toBeVisible();
});
