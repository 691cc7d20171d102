/*
 * Drives the notifications tab and a tag's page in a browser, against a sandbox server whose
 * events and failures the tests control. A test opens the app, switches to the tab, finds a
 * notification by its words, acts on it and checks what the page shows. The tests in the loop run
 * once per platform. Because pages below the top one stay in the document, checks after a
 * navigation go through the helpers for the top page or wait until the old page's elements are
 * gone.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const VIEWER = '01000000001';

/**
 * Matches by substring, so several articles can fit. Clicks and visibility checks throw on more
 * than one match, so the words have to be unique unless the matches are counted.
 */
const row = (page: Page, words: string | RegExp) =>
  page.getByRole('article').filter({ hasText: words });
/**
 * Matches the start of the name only, because the number of unread notifications follows it, as in
 * "알림 3개".
 */
const openTab = (page: Page) => page.getByRole('tab', { name: /^알림/ }).click();

/** Notifications, and a text that only the page has which they open. */
const destinations: [text: string, sign: string][] = [
  ['이달의 리뷰를 소개합니다', '@some.one'],
  ['나를 팔로우하기 시작했습니다', '나를 팔로우합니다'],
  ['댓글에서 나를 언급했습니다', '@maru_walks'],
  ['리뷰에서 나를 언급했습니다', '@hyunwoo.tak'],
  ['내 리뷰에 댓글을 남겼습니다', '@haneul_eats'],
  ['내 댓글을 좋아합니다', '@jihu_b'],
  ['내 리뷰를 좋아합니다', '@haneul_eats'],
  ['저장했어요', '@haneul_eats'],
  ['동네담솔 1위예요', '동네담솔 랭킹'],
  ['핀했어요', '@haneul_eats'],
  ['뺏겼어요', '동네담솔 랭킹'],
];

for (const os of ['android', 'ios'] as const) {
  test(`${os}: each notification opens the page that it is about`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTab(page);
    for (const [words, sign] of destinations) {
      // Several notifications can contain the same words, and a click on an ambiguous locator
      // would throw.
      const patch = page.getByText(words).first();
      await patch.scrollIntoViewIfNeeded();
      await patch.click();
      await expect(button(page, '뒤로')).toBeVisible();
      await expect(text(page, sign)).toBeVisible();
      await button(page, '뒤로').click();
      // Counts hidden buttons too, unlike `button`, so the loop goes on only once the opened page
      // has left the document.
      await expect(page.getByRole('button', { name: '뒤로' })).toHaveCount(0);
    }
    await expect(row(page, '앱을 업데이트하세요')).toBeAttached();
  });

  test(`${os}: a new follower can be followed back`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTab(page);
    const follower = row(page, '예성준');
    const press = (name: string) => follower.getByRole('button', { name, exact: true }).click();
    sandbox.setTrouble({ refuseNext: true });
    await press('팔로우');
    await expect(page.getByText('팔로우는 최대 1,500명까지만 가능합니다.')).toBeVisible();
    await closeAlert(page);
    // The refusal applied to the first press alone. This one succeeds and renames the button to
    // "팔로잉", which the next line needs to find.
    await press('팔로우');
    await press('팔로잉');
    await page.getByText('팔로우 취소', { exact: true }).click();
    await expect(follower.getByRole('button', { name: '팔로우', exact: true })).toBeVisible();
  });

  test(`${os}: a new comment does not move the visible notifications`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTab(page);
    const comment = row(page, '저도 데려가 주세요!');
    await expect(row(page, '예성준')).toBeVisible();
    const tab = page.getByRole('tab', { name: /^알림/ });
    await expect(tab).toHaveAccessibleName('알림 3개'); // three unread notices

    // Has to come before the first comment, which the app is expected to show without a reload.
    await waitForListeners(page, sandbox);
    sandbox.commentOnLastReviews();
    await expect(comment).toBeInViewport();
    // The new comment is in view on the open tab, so it does not add to the three unread ones.
    await expect(tab).toHaveAccessibleName('알림 3개');

    // Scrolls down by 500 pixels, so that the next comment is added above the visible rows.
    await drag(page, { x: 200, y: 700 }, { x: 200, y: 200 });
    const read = row(page, '변지후');
    await expect(read).toBeInViewport();
    const { y } = (await read.boundingBox())!;
    sandbox.commentOnLastReviews();
    // Also makes sure that the comment has arrived before the row is measured again. Otherwise the
    // comparison could pass simply because nothing had happened yet.
    await expect(tab).toHaveAccessibleName('알림 4개');
    // Allows two pixels of difference: a row at 300 may end up between 298 and 302.
    expect(Math.abs((await read.boundingBox())!.y - y)).toBeLessThanOrEqual(2);
    await tab.click();
    await expect(tab).toHaveAccessibleName('알림 3개');
    // One match per call of `commentOnLastReviews`. A visibility check would throw on two matches.
    await expect(comment).toHaveCount(2);
  });

  test(`${os}: a tag's page can be shared, and loads more reviews`, async ({
    openApp,
    sandbox,
  }) => {
    const link = 'https://nuvico.kr/posts/tag/%EC%A0%90%EC%8B%AC';
    const page = await openApp({ os, user: VIEWER, link });
    await expect(page.getByRole('article').first()).toBeVisible();
    await button(page, '공유').click();
    await expect(page.getByText(link)).toBeVisible();
    await page.waitForTimeout(600);
    await page.getByText('닫기', { exact: true }).click();
    const pages = () =>
      sandbox.requests.filter(({ text: asked }) => asked.includes('taggedPosts')).length;
    // Repeats the flick together with the count until at least three requests have asked for
    // tagged posts, since a single flick may not reach the end of the list.
    await expect(async () => {
      await drag(page, { x: 200, y: 700 }, { x: 200, y: 200 }, { flick: true });
      expect(pages()).toBeGreaterThan(2);
    }).toPass();
  });
}

test('notifications that failed to load can be loaded again', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  // Limits the errors to requests with this text, so the rest of the app can still load.
  sandbox.setTrouble({ responses: 'error', only: 'notifications {' });
  const page = await openApp({ user: VIEWER });
  await openTab(page);
  await expect(page.getByText('예기치 못한 에러가 발생했습니다.')).toBeVisible();
  sandbox.setTrouble({ responses: 'normal' });
  await button(page, '다시 시도').click();
  await expect(row(page, '예성준')).toBeVisible();

  sandbox.setTrouble({ responses: 'error' });
  // Pulls the list down from its top to refresh it. With rows already loaded, a failure shows an
  // alert and keeps them, whereas the failed first load offered a button to try again.
  await drag(page, { x: 200, y: 300 }, { x: 200, y: 600 });
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await expect(row(page, '예성준')).toBeVisible();
});

test('without notifications, the tab says so', async ({ openApp }) => {
  // No user is given, so the app runs without a login.
  const page = await openApp();
  await openTab(page);
  await expect(page.getByText('아직 알림이 없습니다.')).toBeVisible();
});
