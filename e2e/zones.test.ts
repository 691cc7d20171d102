import type { Page } from '@playwright/test';
import { drag, tapTwice } from './gestures';
import { closeAlert } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';
/** A user without pins. */
const NEWCOMER = '01000000004';
const SEOCHON = 'https://nuvico.kr/zone/Zn8';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const tile = (page: Page, name: string) => page.getByRole('button', { name }).last();
const favoriteButton = (page: Page) => button(page, '관심동네');
const expectFavorite = (page: Page, isFavorite: boolean) =>
  expect(favoriteButton(page)).toHaveAttribute('aria-selected', String(isFavorite));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a neighbourhood can be added to the favourites and removed again`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await page.getByRole('tab', { name: /^타임라인/ }).click();
    await page.getByRole('tab', { name: '팔로잉' }).click();
    await button(page, '더보기').click();
    await button(page, '홍대·마포').click();
    await button(page, '망원동').click();
    await expect(title(page, '망원동')).toBeVisible();

    await expect(tile(page, '노렌')).toBeVisible();
    await page.getByRole('tab', { name: '새로 생긴' }).click();
    await expect(tile(page, '노렌')).toBeHidden();
    await tile(page, '옥상 샐러드').click();
    await expect(title(page, '망원동')).toBeHidden();
    await button(page, '뒤로').click();

    const master = page.getByRole('article').filter({ hasText: '이번 시즌 리뷰' });
    const stranger = master.filter({ has: page.getByText('팔로우', { exact: true }) }).first();
    const name = (await stranger.getAttribute('aria-label'))!;
    await stranger.getByText('팔로우', { exact: true }).click();
    await expect(master.filter({ hasText: name }).getByText('팔로잉')).toBeVisible();

    await expectFavorite(page, false);
    await tapTwice(page, favoriteButton(page), 200);
    await expectFavorite(page, true);
    await button(page, '뒤로').click(); // back to the list of neighbourhoods
    await button(page, '닫기').click();
    await expect(page.getByText('관심동네', { exact: true })).toBeVisible();
    await button(page, '망원동').click();
    await expectFavorite(page, true);
    await favoriteButton(page).click();
    await expectFavorite(page, false);
  });

  test(`${os}: pinning a place from its tile also updates its reviews`, async ({ openApp }) => {
    const page = await openApp({ os, user: NEWCOMER, link: SEOCHON });
    const review = page.getByRole('article').filter({ hasText: '꼬치도는집' }).last();
    await expect(review.getByRole('button', { name: '핀하기', exact: true })).toBeAttached();
    await tile(page, '꼬치도는집').click();
    await expect(title(page, '서촌')).toBeHidden();
    await page.getByRole('button', { name: '핀하기', exact: true }).first().click();
    await expect(page.getByRole('button', { name: '핀하기', exact: true }).first()).toBeHidden();
    await button(page, '뒤로').click();
    await expect(title(page, '서촌')).toBeVisible();
    await expect(review.getByRole('button', { name: '핀 삭제하기', exact: true })).toBeVisible();
  });
}

test('without a login one can read everything, but adding a favourite asks to log in', async ({
  openApp,
}) => {
  const page = await openApp({ link: SEOCHON });
  await expect(page.getByText('이번 시즌 리뷰').first()).toBeVisible();
  await expect(page.getByRole('button', { name: '팔로우', exact: true })).toHaveCount(0);
  await favoriteButton(page).click();
  await expect(page.getByText(/^로그인이 필요한 기능입니다/)).toBeVisible();
  await closeAlert(page, '취소');
  await expectFavorite(page, false);
});

test('a refused favourite is removed again', async ({ openApp, sandbox }) => {
  const page = await openApp({ user: VIEWER, link: SEOCHON });
  await expect(page.getByText('이번 시즌 리뷰').first()).toBeVisible();
  sandbox.setTrouble({ refuseNext: true });
  await favoriteButton(page).click();
  await expect(page.getByText('에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await expectFavorite(page, false);
  await favoriteButton(page).click();
  await expectFavorite(page, true);
});

test('a link to a neighbourhood that does not exist shows an error', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/zone/gone' });
  await expect(page.getByText('존재하지 않는 동네입니다')).toBeVisible();
});

test('ios: a swipe from the edge scrolls the tiles, and does not close the page', async ({
  openApp,
}) => {
  const page = await openApp({ os: 'ios', link: SEOCHON });
  const first = tile(page, '바삭한저녁');
  const { x, y } = (await first.boundingBox())!;
  const at = y + 40;
  await drag(page, { x: 300, y: at }, { x: 100, y: at });
  await expect.poll(async () => (await first.boundingBox())!.x).toBeLessThan(x - 100);
  await drag(page, { x: 12, y: at }, { x: 300, y: at });
  await expect.poll(async () => (await first.boundingBox())!.x).toBe(x);
  await expect(title(page, '서촌')).toBeVisible();
});
