/*
 * Drives the ranking pages in a browser and checks that title, filters and list stay in step. The
 * tests reach a ranking by link or through a timeline banner, change its zone or keyword, and use
 * the sandbox to fail or reorder the keyword responses. Places are found by the review count at
 * the end of their button's name, so the checks don't depend on which place comes first.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { replacePhotos } from './replacePhotos';
import { expect, test } from './test';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

// The route has to be registered before a test opens the app, since it doesn't affect requests
// already sent.
test.beforeEach(({ page }) => replacePhotos(page));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a ranking can be changed by price, keyword and zone`, async ({
    openApp,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/status of 500/);
    const link = 'https://nuvico.kr/rankings/zone/korea/Zn2/Kall';
    const page = await openApp({ os, link });
    await expect(title(page, '누비코 홍대·마포 랭킹')).toBeVisible();
    // This locator is resolved anew at each use, so after a filter change it stands for the new
    // first place. The text read below is a fixed copy to compare with.
    const best = page.getByRole('button', { name: /평가 \d+개$/ }).first();
    const name = (await best.textContent())!;
    await button(page, '특별한 날').tap();
    await expect(best).not.toHaveText(name);
    await button(page, '음식점').tap();
    await expect(button(page, '음식점')).toHaveAttribute('aria-selected', 'true');

    await button(page, '전체보기').tap();
    await title(page, '홍대·마포 전체 랭킹').tap();
    const dialog = page.getByRole('dialog');
    await dialog.getByText('종로·을지로').tap();
    await dialog.getByRole('button', { name: '완료' }).tap();
    await expect(title(page, '종로·을지로 전체 랭킹')).toBeVisible();
    // The title has to follow the tapped keyword although its list fails to load; the retry then
    // has to keep that keyword selected.
    sandbox.setTrouble({ responses: 'error', only: 'randomRankingKeywords' });
    await button(page, '칼국수').tap();
    await expect(title(page, '누비코 종로·을지로 랭킹')).toBeVisible();
    await page.getByText('다시 시도').waitFor();
    sandbox.setTrouble({ responses: 'normal' });
    await page.getByText('다시 시도').tap();
    await expect(button(page, '칼국수')).toHaveAttribute('aria-selected', 'true');

    await best.tap();
    await expect(title(page, '누비코 종로·을지로 랭킹')).toBeHidden();
    await button(page, '뒤로').tap();
    await expect(title(page, '누비코 종로·을지로 랭킹')).toBeVisible();
  });
}

test('after choosing two zones quickly, the last one shows, even if the other responds later', async ({
  openApp,
  sandbox,
}) => {
  const page = await openApp({ link: 'https://nuvico.kr/rankings/zone/korea/Zn2/Kall' });
  const places = page.getByRole('button', { name: /평가 \d+개$/ });
  await places.first().waitFor();
  sandbox.setTrouble({ outOfOrder: true, only: 'randomRankingKeywords' });
  const dialog = page.getByRole('dialog');
  // The second round starts from the title the first one produced: 홍대·마포 becomes 종로·을지로, then
  // 용산·이태원. The title therefore has to change without waiting for the list.
  for (const [from, to] of [
    ['홍대·마포', '종로·을지로'],
    ['종로·을지로', '용산·이태원'],
  ] as const) {
    await title(page, `누비코 ${from} 랭킹`).tap();
    await dialog.getByText(to).tap();
    await dialog.getByRole('button', { name: '완료' }).tap();
  }
  await expect(places.first()).toContainText(/이태원|한남동/);
  await page.waitForTimeout(2000); // until the overtaken response has arrived
  await expect(title(page, '누비코 용산·이태원 랭킹')).toBeVisible();
  await expect(places.first()).toContainText(/이태원|한남동/);
});

test('a banner of the timeline opens a ranking', async ({ openApp }) => {
  const page = await openApp();
  await page.getByRole('tab', { name: /^타임라인/ }).tap();
  const banner = button(page, '우리 동네 맛집 랭킹');
  const first = (await button(page, '칼국수 지도 만들기').boundingBox())!;
  // The swipe runs 30 pixels below the top edge of the first banner and moves 240 pixels to the
  // left.
  const y = first.y + 30;
  // One flick may not bring the banner far enough into view, so the swipe is repeated until 90% of
  // it is visible.
  await expect(async () => {
    await drag(page, { x: 320, y }, { x: 80, y }, { flick: true });
    await expect(banner).toBeInViewport({ ratio: 0.9, timeout: 1000 });
  }).toPass();
  await expect(async () => {
    await banner.tap(); // while the strip is still scrolling, a tap only stops it
    await expect(title(page, '누비코 홍대·마포 랭킹')).toBeVisible({ timeout: 5000 });
  }).toPass();
});

test('a link to a ranking that does not exist shows an error', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/rankings/zone/korea/Nowhere/K1' });
  await expect(page.getByText('존재하지 않는 랭킹입니다')).toBeVisible();
});
