/*
 * Walks through an item's page as a user with ratings, as one without, and without a login. The
 * pages lie on top of each other, so lookups often take the last match, and a change made on the
 * item's page has to show on the page beneath after going back. Two waits pace the steps:
 * waitForPage until the item's data is there, and waitForTaps before taps that follow a page
 * change or an alert.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { cell, closeIntoCell } from './gallery';
import { waitForTaps } from './onTop';
import { expectStars, rateByDrag } from './stars';
import { expect, test } from './test';

/**
 * This user's view of the famous item has three reviews of their own and ratings by 25 people,
 * numbers that the tests below rely on.
 */
const HANEUL = '01000000001';
/** A user without ratings and saves. */
const SAEBOM = '01000000004';
const FAMOUS = 'https://nuvico.kr/i/famous';
const REVIEW_OF_FAMOUS = 'https://nuvico.kr/post/po6001';

/** The last button with this name is the one on the top page. */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();
/**
 * This text appears later than '구매링크', so waiting for it means that the slower part of the page
 * has arrived too.
 */
const waitForPage = (page: Page) => page.getByText('정보 수정/신고').waitFor();

for (const os of ['android', 'ios'] as const) {
  test(`${os}: an item is opened from a review, rated, saved and given a note`, async ({
    openApp,
    sandbox,
  }) => {
    // Slowing down this one request leaves time to save the item before the page has finished
    // loading.
    sandbox.setTrouble({ delay: 1500, only: 'loadFriendRatingsOrSaves' });
    const page = await openApp({ os, user: SAEBOM, link: REVIEW_OF_FAMOUS });
    // The button's name goes on after the item's name, so a pattern for its beginning is used.
    // Playwright ignores the exact option for patterns.
    await button(page, /^새벽시장 해장라면/).tap();
    // Save it while the page is still loading.
    await page.getByText('구매링크').waitFor();
    await waitForTaps(page);
    await page.getByText('저장하기', { exact: true }).tap();
    await expect(page.getByText('저장함', { exact: true })).toBeVisible();
    await waitForPage(page);
    // Checked again after loading, because the late answer must not overwrite the save made in the
    // meantime.
    await expect(page.getByText('저장함', { exact: true })).toBeVisible();

    const ratingsCount = page.getByText(/^\d+명 평가함$/);
    // Number.parseInt stops at the first character that is not a digit, so '12명 평가함' gives 12, and
    // '13명 평가함' is expected after the rating. The number has to be read before rating.
    const before = Number.parseInt(await ratingsCount.innerText(), 10);
    await rateByDrag(page, 3);
    await expectStars(page, '3점');
    await expect(page.getByText('무난하네요. 🙂 맛은 어땠나요')).toBeVisible();
    await expect(ratingsCount).toHaveText(`${before + 1}명 평가함`);

    await page.getByText('메모 추가').tap();
    await page.getByRole('textbox', { name: '메모' }).fill('두 봉지면 셋이 먹는다');
    await button(page, '완료').click();
    await expect(page.getByRole('textbox', { name: '메모' })).toHaveCount(0);
    await expect(page.getByText('두 봉지면 셋이 먹는다')).toBeVisible();
    await button(page, '뒤로').tap();
    // The review beneath shows the save without being opened again.
    await expect(button(page, '저장 삭제하기')).toBeVisible();

    await button(page, /^새벽시장 해장라면/).tap();
    await waitForPage(page);
    await waitForTaps(page);
    // On a saved item, this button opens a choice instead of saving. Cancelling the save also
    // removes the note.
    await page.getByText('저장함', { exact: true }).tap();
    await page.getByText('저장 취소하기').tap();
    await expect(page.getByText('두 봉지면 셋이 먹는다')).toHaveCount(0);
    await button(page, '뒤로').tap();
    await expect(button(page, '저장하기')).toBeVisible();
  });

  test(`${os}: an item's page leads to photos, friends and one's own reviews`, async ({
    openApp,
  }) => {
    // Animations run in this test, so it has to wait for taps after page changes and poll the size
    // of the photo.
    const page = await openApp({ os, user: HANEUL, link: FAMOUS, skipAnimations: false });
    await waitForPage(page);
    await page.getByText('25명의 평균 평점').tap();
    await expect(page.getByText('최근 평가순')).toBeVisible();
    await page.getByRole('tab', { name: '저장한 친구' }).tap();
    await expect(page.getByText('최근 저장순')).toBeVisible();
    await expect(page.getByText('25명', { exact: true }).last()).toBeVisible();
    await button(page, '뒤로').tap();
    await waitForTaps(page);

    await page.getByText('님의 리뷰 3개 보기').tap();
    await expect(page.getByRole('heading', { name: '김하늘님의 리뷰' })).toBeVisible();
    // The filter by user name leaves out reviews by others. The locator is evaluated at each use,
    // so its count falls from 3 to 2 after the deletion.
    const reviews = page.getByRole('article').filter({ hasText: '@haneul_eats' });
    await expect(reviews).toHaveCount(3);
    await waitForTaps(page);
    await reviews.first().getByRole('button', { name: '더 보기' }).click();
    await page.getByText('리뷰 삭제').click();
    // Confirms the deletion. The exact match is needed because '리뷰 삭제' contains the same word.
    await page.getByText('삭제', { exact: true }).click();
    await expect(reviews).toHaveCount(2);
    await button(page, '뒤로').tap();
    await expect(page.getByText('님의 리뷰 2개 보기')).toBeVisible();
    await waitForTaps(page);

    const all = button(page, '사진 전체보기');
    await all.scrollIntoViewIfNeeded();
    await all.tap();
    await cell(page, 5).tap();
    // The photo changes size while it opens, so its width is polled. An image that is not visible
    // has no box, which gives undefined and lets the poll go on.
    await expect
      .poll(async () => (await page.getByRole('img', { name: '사진 5/48' }).boundingBox())?.width)
      .toBe(390);
    await closeIntoCell(page, 5, 48);
    for (let turn = 0; turn < 4; turn += 1)
      await drag(page, { x: 195, y: 700 }, { x: 195, y: 100 }, { flick: true });
    // Cell 60 lies beyond the 48 photos counted by the viewer, so finding it shows that scrolling
    // loaded more. It need not be in view.
    await expect(cell(page, 60)).toBeAttached();
  });
}

test('a link to an item that does not exist shows an error', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/i/gone' });
  await expect(page.getByText('존재하지 않는 상품입니다')).toBeVisible();
  await expect(button(page, '다시 시도')).toBeVisible();
  await button(page, '뒤로').tap();
  await expect(page.getByText('존재하지 않는 상품입니다')).toHaveCount(0);
});

test("without a login, the buttons on an item's page ask the user to log in", async ({
  openApp,
}) => {
  const page = await openApp({ link: FAMOUS });
  await waitForPage(page);
  await waitForTaps(page);
  // Closes the alert as well as checking it, and waits until it is gone, so that the next call
  // cannot mistake the old alert for a new one.
  const expectLoginAlert = async () => {
    await expect(page.getByText(/로그인이 필요한 기능입니다/)).toBeVisible();
    await waitForTaps(page);
    await page.getByText('취소', { exact: true }).last().click();
    await expect(page.getByText(/로그인이 필요한 기능입니다/)).toHaveCount(0);
  };
  await rateByDrag(page, 4);
  await expectLoginAlert();
  // The dragged rating is taken back once the login is declined.
  await expectStars(page, '평가 안 함');
  for (const name of ['저장하기', '리뷰쓰기']) {
    await page.getByText(name, { exact: true }).first().click();
    await expectLoginAlert();
  }
  for (const option of ['상품정보 수정', '검색 태그 추가', '기타 신고']) {
    // Choosing an option closes the menu, so it is opened again for each one.
    await page.getByText('정보 수정/신고').click();
    await page.getByText(option).click();
    await expectLoginAlert();
  }
  // The purchase link opens without a login, unlike the buttons above.
  await page.getByText('구매링크').click();
  await expect(page.getByText('웹사이트')).toBeVisible();
});
