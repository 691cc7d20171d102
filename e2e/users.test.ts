/*
 * Checks a user's page, where a sheet of reviews lies over a map of the places reviewed, and what
 * can be done there: filtering, following, muting, blocking, reporting and deleting. The sheet is
 * moved by `dragSheet` and its state is read by `expectSheet` from the position of a heading.
 * Tests wait for the half open sheet before they drag, because a drag counts from where the sheet
 * is. Several tests read or change the data of the sandbox directly, to set up a case or to see
 * what reached the server.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { button, choose, closeAlert, text } from './onTop';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const VIEWER = '01000000001';
const DOYUN = 'https://nuvico.kr/some.one';
const FAMOUS = 'https://nuvico.kr/p/famous';

/**
 * The pins of the map, both those for one place and those for several.
 */
const pins = (page: Page) => page.getByRole('button', { name: /^리뷰한 장소 / });

/** The heading of the reviews, whose position is that of the sheet. */
const titleOfList = (page: Page) =>
  page.getByRole('heading', { name: /^리뷰( [\d,]+개)?$/ }).last();
/**
 * Waits until the heading lies in the range of the position. A heading at 500 means half open, and
 * dragging it down by 380 brings it to 880, which is open. Here, open refers to the map: the sheet
 * is then almost or fully out of the way.
 */
async function expectSheet(page: Page, position: 'pulled up' | 'half open' | 'open') {
  const [from, to] = { 'pulled up': [0, 420], 'half open': [420, 720], open: [800, 1300] }[
    position
  ];
  await expect
    .poll(async () => {
      // Without a heading the value is NaN, for which both comparisons are false, so the wait goes
      // on.
      const top = (await titleOfList(page).boundingBox())?.y ?? Number.NaN;
      // Returning the number when it is out of range makes it appear in the message of a failed
      // test.
      return top > from! && top < to! ? position : top;
    })
    .toBe(position);
}
/**
 * A positive distance pushes the sheet down and uncovers the map, a negative one pulls it up over
 * the map.
 */
const dragSheet = (page: Page, distance: number) =>
  drag(page, { x: 195, y: 400 }, { x: 195, y: 400 + distance });

// Several tests make the sandbox refuse or fail requests, and the browser logs these as console
// errors.
test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the author's name in a review opens the map of their places, and "back" returns to the review`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: FAMOUS });
    await page.getByRole('article').first().scrollIntoViewIfNeeded();
    const review = page.getByRole('article').filter({ hasText: '@some.one' }).first();
    await review.scrollIntoViewIfNeeded();
    await review.getByText('이도윤').click();
    await expectSheet(page, 'half open');

    await dragSheet(page, 380);
    await expectSheet(page, 'open');
    await expect(page.getByText('이도윤님의 포스트')).toBeVisible();
    // The pattern leaves out pins for several places, whose label has a number and 곳 in place of a
    // name. What remains after the prefix is the name of the place, which is needed again to find
    // its card.
    const name = (await page
      .getByRole('button', { name: /^리뷰한 장소 (?!\d+곳)/ })
      .first()
      .getAttribute('aria-label'))!.replace('리뷰한 장소 ', '');
    // Found by its full label, so it remains the same pin when the map moves.
    const pin = button(page, `리뷰한 장소 ${name}`);
    if (os === 'ios') {
      const { x } = (await pin.boundingBox())!;
      // Starts at the left edge, where iOS has its gesture for going back. The drag is 82 points
      // long, and the pin moving by more than 50 shows that the map took it.
      await drag(page, { x: 8, y: 450 }, { x: 90, y: 450 });
      await expect.poll(async () => (await pin.boundingBox())!.x).toBeGreaterThan(x + 50);
    }
    await pin.click();
    const card = page.getByRole('button', { name: new RegExp(`@some.one.*${name}`) }).first();
    await card.click();
    await expect(page.getByRole('heading', { name: '리뷰', exact: true })).toBeVisible();
    await button(page, '뒤로').click();
    await expect(card).toBeVisible();

    if (os === 'ios') {
      await button(page, '뒤로').click();
    } else {
      // Going back on Android takes three steps: the first leaves the map open, the second brings
      // the sheet to half open, and the one after the loop leaves the page. The button on iOS
      // leaves at once.
      for (const position of ['open', 'half open'] as const) {
        await page.goBack();
        await expectSheet(page, position);
      }
      await page.goBack();
    }
    await expect(review).toBeInViewport();
  });

  test(`${os}: a pin with several places opens a list of them`, async ({ openApp, sandbox }) => {
    // Moves the reviewed places to one spot, so that the map has a single pin for them. This has
    // to happen before the app starts and loads them.
    for (const { subjectEid } of sandbox.world.posts.by('u2')) {
      const location = { latitude: 37.5665, longitude: 126.978 };
      const place = sandbox.world.places.get(subjectEid ?? '');
      // Reviews whose subject is not among the places are passed over.
      if (place) Object.assign(place, { spaceId: 7, location });
    }
    const page = await openApp({ os, user: VIEWER, link: DOYUN });
    await expectSheet(page, 'half open');
    await dragSheet(page, 380);
    await page.getByRole('button', { name: /^리뷰한 장소 \d+곳$/ }).click();
    await expect(page.getByText(/^\d+개의 식당$/)).toBeVisible();
    const choice = page
      .getByRole('dialog')
      .getByRole('button', { name: /별점|평가/ })
      .first();
    await choice.click();
    await expect(page.getByRole('button', { name: /@some.one/ }).first()).toBeVisible();
  });

  test(`${os}: reviews can be filtered by zone and theme, and the filter can be removed`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: DOYUN });
    const reviews = page.getByRole('article');
    await reviews.first().waitFor();
    // Taken before any filter is set. Its first line is compared at the end, to show that the
    // unfiltered list is back.
    const newest = (await reviews.first().innerText()).slice(0, 60);
    const chip = (name: string) => page.getByRole('button', { name: new RegExp(`^${name} \\d`) });

    // The response for 홍대 may now arrive after the one for 이태원, but the chip tapped last has to
    // stay selected.
    sandbox.setTrouble({ outOfOrder: true, only: 'POST' });
    await chip('홍대').click();
    await chip('이태원').click();
    sandbox.setTrouble({ outOfOrder: false, only: '' });
    await expect(chip('이태원')).toHaveAttribute('aria-selected', 'true');

    // With `force`, Playwright skips its checks before the click, such as whether another element
    // would receive it.
    await page.getByRole('button', { name: '필터 더보기' }).click({ force: true });
    await text(page, '카테고리').click();
    await expect(page.getByText('님의 리뷰 필터')).toHaveCount(0);
    const chips = page.getByRole('button', { name: / \d+$/ });
    // Combines both conditions, so a count of 1 also means that the chip of the zone is no longer
    // selected.
    const theme = chips.and(page.locator('[aria-selected=true]'));
    await expect(theme).toHaveCount(1);

    // Set before the tap on the selected chip, so that the request for the list without a filter
    // fails.
    sandbox.setTrouble({ responses: 'error', only: 'user(' });
    await theme.click();
    await expect(page.getByText('예기치 못한 에러가 발생했습니다.')).toBeVisible();
    // The filtered reviews must not stay below the error, since the filter they belong to is gone.
    await expect(reviews).toHaveCount(0);
    sandbox.setTrouble({ responses: 'normal' });
    // Pulls the sheet up before the button in it is used.
    await dragSheet(page, -300);
    await button(page, '다시 시도').click();
    await expect(reviews.first()).toContainText(newest.split('\n')[0]!);
  });

  test(`${os}: a user can be followed, muted and blocked, and unmuted and unblocked again`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: DOYUN });
    await page.getByRole('button', { name: /팔로워$/ }).click();
    // Looks for someone who follows u2 but is not followed by the viewer, u1. A user already
    // followed would have no follow button to press.
    const follower = sandbox.world.users.get(
      [...sandbox.world.users.keys()].find(
        eid => sandbox.world.follows.of(eid).has('u2') && !sandbox.world.follows.of('u1').has(eid),
      )!,
    )!;
    const row = page.getByText(`@${follower.login}`, { exact: true });
    await row.scrollIntoViewIfNeeded();
    await row.click();
    await expectSheet(page, 'half open');
    // Fits the several labels of the button, such as 팔로우, 맞팔로우 and 팔로우 하기.
    await button(page, /^(맞)?팔로우( 하기)?$/).click();
    await expect(button(page, '팔로잉')).toBeVisible();

    for (const [change, done, undo, undone] of [
      ['뮤트하기', '뮤트됐습니다.', '뮤트 해제하기', '뮤트가 해제됐습니다.'],
      ['차단하기', '차단됐습니다.', '차단 해제하기', '차단이 해제됐습니다.'],
    ] as const) {
      // Refuses a single request, so the first round of the loop below ends with an error and the
      // second succeeds.
      sandbox.setTrouble({ refuseNext: true });
      for (const message of ['에러가 발생했습니다.', done]) {
        // Each round goes through the menu again, because the refused attempt must leave the
        // option as it was. The click after it confirms the change.
        await choose(page, change);
        await text(page, change).click();
        await expect(text(page, message)).toBeVisible();
        await closeAlert(page);
      }
      // Undoing takes effect straight from the menu, without a confirmation.
      await choose(page, undo);
      await expect(text(page, undone)).toBeVisible();
      await closeAlert(page);
    }

    await button(page, '뒤로').click();
    await expect(text(page, '팔로워')).toBeVisible();
    expect(sandbox.world.follows.of('u1').has(follower.eid)).toBe(true);
    // The list has to show the new state without being loaded afresh by the test. The button is
    // matched to its row by height: with the name at 300 and a button at 285, the difference of 15
    // is below 40.
    const { y } = (await row.boundingBox())!;
    const states = await page.getByRole('button', { name: '팔로잉', exact: true }).all();
    const tops = await Promise.all(states.map(async state => (await state.boundingBox())!.y));
    expect(tops.some(top => Math.abs(top - y) < 40)).toBe(true);
  });

  test(`${os}: a refused report can be sent again`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: DOYUN });
    await expectSheet(page, 'half open');
    await choose(page, '신고하기');
    await text(page, '남에게 피해를 주거나 유해한 활동을 합니다.').click();
    // The main reason alone is not enough: a more precise one has to be selected first.
    await expect(button(page, '보내기')).toBeDisabled();
    await text(page, '선택하세요').click();
    // Nothing is picked before this, so the option that the picker starts with is taken.
    await button(page, '완료').click();
    await expect(text(page, '타인에 대한 비방')).toBeVisible();
    await page.getByRole('textbox', { name: '상세 내용' }).fill('이웃 가게를 욕해요');
    sandbox.setTrouble({ refuseNext: true });
    await button(page, '보내기').click();
    await expect(text(page, '에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    // Nothing is filled in again, so the form must have kept its contents after the refusal.
    await button(page, '보내기').click();
    await expect(text(page, '신고되었습니다')).toBeVisible();
    await closeAlert(page);
    await expectSheet(page, 'half open');
    // The last report is the repeated one, and it has to carry the reason, the text and the
    // reported user.
    const sent = sandbox.requests.findLast(({ text: query }) => query.includes('report('))!.text;
    for (const part of ['slander', '이웃 가게를 욕해요', 'some.one']) expect(sent).toContain(part);
  });

  test(`${os}: without a login, the buttons on a user's page ask to log in`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, link: DOYUN });
    await expectSheet(page, 'half open');
    // Cancels the alert as well, since the next option can be chosen only when it is gone.
    const expectLoginAlert = async () => {
      await expect(page.getByText(/로그인이 필요한 기능입니다/)).toBeVisible();
      await page.waitForTimeout(600);
      await text(page, '취소').click();
    };
    await button(page, '팔로우').click();
    await expectLoginAlert();
    for (const option of ['뮤트하기', '차단하기', '신고하기']) {
      await choose(page, option);
      await expectLoginAlert();
    }
  });

  test(`${os}: a link to a user who does not exist shows an error`, async ({ openApp }) => {
    const page = await openApp({ os, link: 'https://nuvico.kr/nobody_here' });
    await expect(page.getByText('존재하지 않는 사용자입니다')).toBeVisible();
    await expect(page.getByText('팔로워')).toHaveCount(0);
    await button(page, '뒤로').click();
    await expect(page.getByText('존재하지 않는 사용자입니다')).toHaveCount(0);
  });

  test(`${os}: a new review appears on one's own map at once, and disappears when it is deleted`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: '01000000004' });
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByText('아직 작성된 리뷰가 없습니다.')).toBeVisible();
    // Starting from no pins, the later counts of 1 and 0 can come only from the review written
    // here.
    await expect(pins(page)).toHaveCount(0);

    await page.getByRole('tab', { name: '홈' }).click();
    await page.getByText(/^1\. /).first().click();
    await button(page, '리뷰쓰기').click();
    await text(page, '확인했어요').click();
    await text(page, '글쓰러 가기').click();
    await text(page, '평가 건너뛰기').click();
    await page.getByRole('textbox', { name: '리뷰' }).fill('첫 리뷰예요');
    await text(page, '완료').click();

    // The page was already opened before the review was written, so it has to take up the change
    // by itself.
    await page.getByRole('tab', { name: '내 정보' }).click();
    const review = page.getByRole('article').filter({ hasText: '첫 리뷰예요' }).last();
    await expect(review).toBeVisible();
    await expect(pins(page)).toHaveCount(1);
    // Pulls the sheet up to make room for the review and its menu.
    await dragSheet(page, -300);
    await review.getByRole('button', { name: '더 보기' }).click();
    await text(page, '리뷰 삭제').click();
    // Searches within the alert, where the exact text is the button that confirms.
    await page.getByRole('alertdialog').getByText('삭제', { exact: true }).click();
    await expect(pins(page)).toHaveCount(0);
    await expect(page.getByText('아직 작성된 리뷰가 없습니다.')).toBeVisible();
  });

  test(`${os}: an unliked review stays in the list of liked reviews, which can still load more`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await page.getByRole('tab', { name: '내 정보' }).click();
    await choose(page, '좋아한 리뷰');
    // Means the first review still liked at the time of use, so after the click it is no longer
    // the same one.
    const first = page.getByRole('button', { name: /^좋아요 취소/ }).first();
    await first.click();
    await expect(page.getByRole('button', { name: /^좋아요, / }).first()).toBeVisible();
    const pages = () =>
      sandbox.requests.filter(({ text: query }) => query.includes('likedPosts(')).length;
    // Counted after the unlike, so that only pages loaded from then on are noticed.
    const before = pages();
    // Flicks again at each attempt, because a single flick may not reach the point where more
    // reviews are requested.
    await expect(async () => {
      await drag(page, { x: 195, y: 700 }, { x: 195, y: 150 }, { flick: true });
      expect(pages()).toBeGreaterThan(before);
    }).toPass();
  });
}

test('the map of a user page still shows the same area after visits to other user pages', async ({
  openApp,
  sandbox,
}) => {
  const page = await openApp({ user: VIEWER, link: DOYUN });
  await expectSheet(page, 'half open');
  await dragSheet(page, 380);
  // Moves the map 75 points left and 60 down. Without this, a map that returned to its first area
  // would pass unnoticed.
  await drag(page, { x: 195, y: 300 }, { x: 120, y: 360 });
  const pin = pins(page).first();
  const place = await pin.boundingBox();

  const logins = ['some.one', 'sodam_table', 'haneul_eats', 'maru_walks'];
  const expectPageOf = (login: string) =>
    expect(page.getByRole('button', { name: `@${login}` }).first()).toBeVisible();
  await waitForListeners(page, sandbox);
  // The page of the first login is already open, so the links add the other three on top of it.
  for (const login of logins.slice(1)) {
    sandbox.sendToPhone({ kind: 'link', url: `https://nuvico.kr/${login}` });
    await expectPageOf(login);
  }
  // Goes back through haneul_eats and sodam_table to some.one. The last login is left out, as its
  // page is the one on the screen.
  for (const login of logins.slice(0, -1).toReversed()) {
    await button(page, '뒤로').click();
    await expectPageOf(login);
  }
  // Polls because the map may need a moment, but the pin has to end up at exactly the place
  // measured before.
  await expect.poll(() => pin.boundingBox()).toEqual(place);
});
