/*
 * Follows a place's page through ratings, pins, photos, "back" and failed requests. The tests
 * reach it from a list or by a link, change something, and check the page itself as well as the
 * list or card that led there. Numbers and names are read from the first row when a test starts
 * and serve as the baseline afterwards. The last test lets chosen requests fail, and expects the
 * previous state to return.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { expectStars, rateByDrag } from './stars';
import { closeAlert, waitForTaps } from './onTop';
import { expect, test } from './test';
import { turnWheel } from './wheel';

const HANEUL = '01000000001';
/** A user without ratings. */
const SAEBOM = '01000000004';
const FAMOUS = 'https://nuvico.kr/p/famous';

/**
 * Unlike the helper of this name in onTop, it matches substrings and does not pick the top page's
 * button, hence `first()` where several can fit.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a rating on a place's page updates the list from which it was opened`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: SAEBOM });
    const row = button(page, /^1\. /).first();
    // Takes the number out of the row's text: "평가 25명" gives 25.
    const ratings = Number(/평가 (\d+)명/.exec((await row.textContent())!)![1]);
    await row.tap();
    await page.getByText('정보 수정/신고').waitFor();

    await rateByDrag(page, 4);
    await expectStars(page, '4점');
    await expect(page.getByText(`${ratings + 1}명 평가함`)).toBeVisible();
    // Changes the existing rating. The list must still show one more rating than at the start, not
    // two.
    await rateByDrag(page, 2.5);
    await expectStars(page, '2.5점');
    await expect(page.getByText('조금 아쉽군요')).toBeVisible();
    await button(page, '뒤로').tap();
    await expect(row).toContainText(`평가 ${ratings + 1}명`);

    await row.tap();
    await page.getByText('정보 수정/신고').waitFor();
    // Zero stars withdraw the rating, so the count falls back to its first value.
    await rateByDrag(page, 0);
    await expectStars(page, '평가 안 함');
    // Has to be exact, because "5명 평가함" is also part of "25명 평가함".
    await expect(page.getByText(`${ratings}명 평가함`, { exact: true })).toBeVisible();
    await button(page, '뒤로').tap();
    await expect(row).toContainText(`평가 ${ratings}명`);
  });

  test(`${os}: a place is pinned and gets a note, and its card disappears with the pin`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: SAEBOM });
    const row = button(page, /^1\. /).first();
    // `innerText` keeps line breaks and `.` stops at one, so this takes the rest of the first
    // line, without the rank.
    const name = /^1\. (.+)/.exec(await row.innerText())![1]!;
    await row.tap();
    await page.getByText('정보 수정/신고').waitFor();
    const pin = button(page, '핀하기').first(); // the reviews below have one too
    await pin.tap();
    await page.getByText('메모/태그 추가').tap();
    const memo = page.getByRole('textbox', { name: '메모' });
    await memo.fill('창가 자리');
    await button(page, '완료').click();
    // The sheet has to be gone before the note is looked for on the page behind it.
    await expect(memo).toHaveCount(0);
    await expect(page.getByText('창가 자리')).toBeVisible();
    await button(page, '뒤로').tap();

    await page.getByRole('tab', { name: '내가 핀한' }).tap();
    // Sends the event straight to the element, without Playwright's scrolling or its check that
    // nothing covers the button.
    await button(page, /^핀한 장소/)
      .first()
      .dispatchEvent('click');
    const card = button(page, new RegExp(`^${name}`)).first();
    await card.tap();
    await page.getByText('정보 수정/신고').waitFor();
    await button(page, '핀했어요').tap();
    await page.getByText('핀 삭제하기').tap();
    await expect(pin).toBeVisible();
    await button(page, '뒤로').tap();
    await expect(card).toHaveCount(0);
  });

  test(`${os}: the photos at the top can be swiped and opened`, async ({ openApp }) => {
    const page = await openApp({ os, link: FAMOUS, skipAnimations: false });
    const photo = button(page, '사진 크게 보기');
    await photo.waitFor();
    await waitForTaps(page);
    const swipe = (distance: number) =>
      drag(page, { x: 195, y: 160 }, { x: 195 + distance, y: 160 }, { flick: true });
    await swipe(120); // there is none before the first
    // The swipe to the right must have changed nothing, so this one ends at photo 2.
    await swipe(-120);
    await page.waitForTimeout(400);
    await photo.tap();
    await expect(page.getByText('2 / 4')).toBeVisible();
  });
}

test('"back" first scrolls to the top of the page, then closes it', async ({ openApp }) => {
  const page = await openApp({ link: FAMOUS });
  const name = page.getByRole('heading', { name: '해운대 큰솥국밥' });
  await button(page, '최신순').waitFor(); // until then the page is too short to scroll
  await drag(page, { x: 195, y: 700 }, { x: 195, y: 200 });
  await expect(name).not.toBeInViewport();
  // The first "back" must only scroll. The photo button is then fully visible, which also shows
  // that the page is still open.
  await page.goBack();
  await expect(button(page, '사진 크게 보기')).toBeInViewport({ ratio: 1 });
  await page.goBack();
  await expect(name).toHaveCount(0);
});

test("failed requests on a place's page can be repeated", async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  sandbox.setTrouble({ responses: 'error', only: 'loadFriendRatingsOrPins' });
  const page = await openApp({ user: HANEUL, link: FAMOUS });
  const retryButton = button(page, '다시 시도');
  await retryButton.waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await retryButton.click();
  // The user's stored rating, which the attempt to give five stars below has to fall back to.
  await expectStars(page, '3점');

  sandbox.setTrouble({ responses: 'error', only: 'rate(' });
  await rateByDrag(page, 5);
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await expectStars(page, '3점');

  sandbox.setTrouble({ responses: 'error', only: 'first: 10' });
  const order = button(page, '최신순');
  await order.scrollIntoViewIfNeeded();
  await order.click();
  await turnWheel(page, '정렬', 1);
  await button(page, '완료').click();
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  // The button is found by the name of the old order, so this shows that the failed change was not
  // kept.
  await expect(order).toBeVisible();
});
