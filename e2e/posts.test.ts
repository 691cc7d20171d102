/*
 * Covers reviews and their comments: likes, replies, edits, deletions, reports and what happens
 * without a login. Tests start from the famous place's list or from a link to one review, and many
 * make the server refuse or fail a request before letting it succeed. A failure must not lose
 * typed text or leave a wrong state behind. Where a review is shown both in the list and on its
 * own page, the two have to agree.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import type { OpenOptions } from './openApp';
import { closeAlert } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';

const button = (page: Page, name: string | RegExp, exact = true) =>
  page.getByRole('button', { name, exact });
/** Presses the last button with this name, which is the one on the top page. */
const press = (page: Page, name: string | RegExp) => button(page, name).last().click();

/** Scrolls down to the reviews of the famous place, since lists render only the rows near the screen. */
async function openReviews(
  openApp: (options: OpenOptions) => Promise<Page>,
  options: OpenOptions = {},
): Promise<Page> {
  // The link comes after the spread, so it replaces a link passed in `options`.
  const page = await openApp({ ...options, link: 'https://nuvico.kr/p/famous' });
  await page.getByRole('article').first().scrollIntoViewIfNeeded();
  return page;
}

/** The first review by this user in the list of the famous place. */
const reviewOf = (page: Page, login: string) =>
  page
    .getByRole('article')
    .filter({ hasText: `@${login}` })
    .first();

// Applies to all tests here, as several make the server answer with errors.
test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the like button responds to every press, in the list and on the page`, async ({
    openApp,
    sandbox,
  }) => {
    // Otherwise the app would ask for a review in the store after the second like.
    const lastReviewRequest = { reviewRequestedOs: os, reviewRequestedAppVersion: '1.0.0' };
    // Changes the user in the sandbox before the app opens, so that the app starts with this data.
    Object.assign(sandbox.world.users.get('u1')!, lastReviewRequest);
    const page = await openReviews(openApp, { os, user: VIEWER });
    const row = reviewOf(page, 'some.one');
    const likeButton = row.getByRole('button', { name: /^좋아요/ });
    await likeButton.scrollIntoViewIfNeeded();
    // The current number of likes is the baseline. If it is 4, the presses below have to show 5, 4
    // and 5.
    const count = Number(/\d+/.exec((await likeButton.getAttribute('aria-label'))!));

    // The delay makes the presses overlap with requests that are still running.
    sandbox.setTrouble({ delay: 1000, only: 'ikePost' });
    await likeButton.click();
    await expect(likeButton).toHaveAccessibleName(`좋아요 취소, ${count + 1}명`);
    await likeButton.click();
    await expect(likeButton).toHaveAccessibleName(`좋아요, ${count}명`);
    // The age of the review, such as "3시간", is a spot in the row that opens the review's page.
    await row.getByText(/^\d+(분|시간|일)$/).click();
    await press(page, '좋아요');
    await expect(page.getByText(`좋아요 ${count + 1}명`)).toBeVisible();
    await page.waitForTimeout(2500); // until all three requests are done
    // Repeats the check after the wait, because a late answer to an earlier request could have
    // overwritten the newest state.
    await expect(page.getByText(`좋아요 ${count + 1}명`)).toBeVisible();

    sandbox.setTrouble({ delay: 0, responses: 'error' });
    await press(page, '좋아요 취소');
    await expect(page.getByText('에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    // The failed unlike has to be undone, on the page here and in the list behind it below.
    await expect(page.getByText(`좋아요 ${count + 1}명`)).toBeVisible();
    await press(page, '뒤로');
    await expect(likeButton).toHaveAccessibleName(`좋아요 취소, ${count + 1}명`);
  });

  test(`${os}: a comment is written, replied to, changed and deleted`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/post/po5001' });
    const field = page.getByRole('textbox', { name: '댓글' });
    const comment = (text: string) => page.getByRole('article').filter({ hasText: text });
    await expect(page.getByText('답글 달기').first()).toBeVisible();

    // The server refuses each step first, and the typed text is kept.
    await field.fill('국물이 진해요');
    // The refusal is used up by the next press of the button, so pressing it again sends the same
    // text successfully.
    sandbox.setTrouble({ refuseNext: true });
    await press(page, '전송');
    await expect(page.getByText('댓글을 달 수 없는 리뷰입니다.')).toBeVisible();
    await closeAlert(page);
    await expect(field).toHaveValue('국물이 진해요');
    await press(page, '전송');
    await expect(comment('국물이 진해요')).toBeVisible();
    await expect(field).toHaveValue('');

    for (const parent of [comment('국물이 진해요'), page.getByRole('article').first()]) {
      // Without focus the keyboard is closed, so tapping the reply link has to open it anew and
      // bring the comment into view.
      await field.blur();
      await parent.getByText('답글 달기').click();
      await expect(parent).toBeInViewport({ ratio: 1 }); // it stays visible above the keyboard
    }
    await expect(field).toHaveValue(/^@[\w.]+ /);

    // Tapping the user's own comment opens the menu with the options to change or delete it.
    await comment('국물이 진해요').getByText('국물이 진해요').click();
    await page.getByText('수정', { exact: true }).click();
    const editor = page.getByPlaceholder('댓글 입력'); // the page below has a field with the same name
    await editor.fill('국물이 아주 진해요');
    sandbox.setTrouble({ refuseNext: true });
    await press(page, '완료');
    await closeAlert(page);
    await expect(editor).toHaveValue('국물이 아주 진해요');
    await press(page, '완료');
    await expect(comment('국물이 아주 진해요')).toBeVisible();

    // One refusal for two rounds: the first has to leave the comment in place, and the second
    // removes it.
    sandbox.setTrouble({ refuseNext: true });
    for (const isRefused of [true, false]) {
      await comment('국물이 아주 진해요').getByText('국물이 아주 진해요').click();
      await page.getByText('삭제', { exact: true }).click();
      // The menu's option has the same word as the alert's button, so the search is limited to the
      // alert.
      await page.getByRole('alertdialog').getByText('삭제', { exact: true }).click();
      if (isRefused) await closeAlert(page);
      await expect(comment('국물이 아주 진해요')).toHaveCount(isRefused ? 1 : 0);
    }
  });

  test(`${os}: a reported review is hidden until the user wants to see it`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openReviews(openApp, { os, user: VIEWER });
    await reviewOf(page, 'some.one').getByRole('button', { name: '더 보기' }).click();
    await page.getByText('신고하기', { exact: true }).click();
    await page.getByText('남에게 피해를 주거나 유해한 내용이 포함돼 있습니다.').click();
    await page.getByText('선택하세요').click();
    // Confirms without turning to another option, so the one selected at the start becomes the
    // reason for the report.
    await press(page, '완료');
    await expect(button(page, '타인에 대한 비방')).toBeVisible();
    await page.getByRole('textbox', { name: '상세 내용' }).fill('이웃 가게 이야기예요');
    sandbox.setTrouble({ refuseNext: true });
    await press(page, '보내기');
    await closeAlert(page);
    // The form has to survive the refusal, since the report is sent again without filling anything
    // in.
    await press(page, '보내기');
    await expect(page.getByText('신고되었습니다')).toBeVisible();
    await closeAlert(page);
    await page.getByText('내가 신고한 리뷰 입니다.').waitFor();
    // `press` matches exact names, so this does not hit the "더 보기" buttons.
    await press(page, '보기');
    await reviewOf(page, 'some.one').getByRole('button', { name: /^댓글/ }).click();
    await expect(page.getByText('답글 달기').last()).toBeVisible();
    await press(page, '뒤로');
    // Going to the comments and back must not hide the review again.
    await expect(reviewOf(page, 'some.one')).toBeVisible();
  });

  test(`${os}: one's own review disappears only once the server has deleted it`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openReviews(openApp, { os, user: VIEWER });
    const own = reviewOf(page, 'haneul_eats');
    // Opens the review's own page, which the steps below recognise by its line with one like.
    await own.getByText('기대가 커서').click();
    await expect(page.getByText('좋아요 1명')).toBeVisible();
    // Three attempts: one refused, one answered with an error and one that succeeds. The page has
    // to stay open after the first two.
    for (const trouble of [
      { refuseNext: true },
      { responses: 'error', only: 'deletePost' },
      {},
    ] as const) {
      // The defaults come first, so that a round's own settings override them and the error of the
      // second round does not last into the third.
      sandbox.setTrouble({ responses: 'normal', only: '', ...trouble });
      await press(page, '더 보기');
      await page.getByText('리뷰 삭제').click();
      await page.getByText('삭제', { exact: true }).click();
      if ('refuseNext' in trouble || 'responses' in trouble) {
        await closeAlert(page);
        await expect(page.getByText('좋아요 1명')).toBeVisible();
      }
    }
    // The page has to close by itself, and the review has to be gone from the list behind it too.
    await expect(page.getByText('좋아요 1명')).toHaveCount(0);
    await expect(own.getByText('기대가 커서')).toHaveCount(0);
  });
}

test('a comment is kept if the login has ended', async ({ openApp, sandbox }) => {
  const page = await openApp({ user: VIEWER, link: 'https://nuvico.kr/post/po5001' });
  const field = page.getByRole('textbox', { name: '댓글' });
  await expect(page.getByText('답글 달기').first()).toBeVisible();
  await field.fill('국물이 진해요');
  // Ends the login on the server after the text was typed, so the app learns of it only when it
  // sends the comment.
  sandbox.endLogins();
  await press(page, '전송');
  const alert = page.getByRole('alertdialog'); // a list below may have been refused too
  await expect(alert.getByText('앱에서 로그아웃 되었습니다.')).toBeVisible();
  await page.waitForTimeout(600);
  await page.getByText('취소', { exact: true }).last().click();
  await expect(field).toHaveValue('국물이 진해요');
  // Sends again after the cancelled alert, this time to follow the alert's button to the login
  // page.
  await press(page, '전송');
  await page.waitForTimeout(600);
  await press(page, '로그인하기');
  await expect(page.getByRole('textbox', { name: '전화번호' })).toBeVisible();
});

test('after opening the comments of a review, the list scrolls from the newest one', async ({
  openApp,
}) => {
  const page = await openReviews(openApp, { user: VIEWER });
  await reviewOf(page, 'some.one').getByRole('button', { name: /^댓글/ }).click();
  // The last reply link belongs to the comment at the bottom of the list, which is the newest.
  const newest = page.getByText('답글 달기').last();
  await expect(newest).toBeInViewport();
  await page.waitForTimeout(1000); // until the list stops scrolling
  const { y } = (await newest.boundingBox())!;
  await drag(page, { x: 195, y: 150 }, { x: 195, y: 190 });
  await page.waitForTimeout(300);
  // The finger moves down by 40 pixels, so the list should move by about as much. A move outside
  // 10 to 50 would mean that it stood still or jumped from another position.
  const moved = (await newest.boundingBox())!.y - y;
  expect(moved).toBeGreaterThan(10);
  expect(moved).toBeLessThan(50);
});

test('the page of a blinded review shows an alert and closes', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/post/po5499' });
  await expect(page.getByText('임시적으로 블라인드 조치된 리뷰입니다.')).toBeVisible();
  await closeAlert(page);
  // Closing the alert has to close the page too, so no "back" button may remain.
  await expect(button(page, '뒤로')).toHaveCount(0);
});

test('without a login, the buttons of a review ask the user to log in', async ({ openApp }) => {
  const page = await openReviews(openApp);
  const row = reviewOf(page, 'some.one');
  // Also cancels the alert, which would otherwise cover the button that the next step presses.
  const expectLoginAlert = async () => {
    await expect(page.getByText(/로그인이 필요한 기능입니다/)).toBeVisible();
    await page.getByText('취소', { exact: true }).last().click();
  };
  await row.getByRole('button', { name: /^좋아요/ }).click();
  await expectLoginAlert();
  await row.getByRole('button', { name: '핀하기' }).click();
  await expectLoginAlert();
  await row.getByRole('button', { name: '더 보기' }).click();
  await page.getByText('신고하기', { exact: true }).click();
  await expectLoginAlert();
  // Comments can be opened and typed without a login. The alert comes only on sending, and the
  // text has to outlast it.
  await row.getByRole('button', { name: /^댓글/ }).click();
  await page.getByRole('textbox', { name: '댓글' }).fill('안녕하세요');
  await press(page, '전송');
  await expectLoginAlert();
  await expect(page.getByRole('textbox', { name: '댓글' })).toHaveValue('안녕하세요');
});
