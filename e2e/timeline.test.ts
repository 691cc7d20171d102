/*
 * Checks the feeds of the timeline: their scroll positions, late responses, new reviews, banners
 * and failed loads. Trouble is mostly set once the timeline is on the screen, so that it affects
 * the step under test and not the launch. Tests about scrolling keep a handle to one review
 * element and compare its place on the screen before and after. Tapping the selected feed scrolls
 * it to the top, so the order in which feeds are tapped matters.
 */
import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const VIEWER = '01000000001';
const NEWCOMER = '01000000004';

const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name, exact: true });

/** The reviews of the visible feed. */
const reviews = (page: Page) => page.getByRole('article').filter({ hasText: /@[\w.]+/ });

/** The topmost review that starts on the screen. */
async function firstVisibleReview(page: Page) {
  // Returns a handle to one element instead of a locator, which could find a different review
  // after scrolling or a refresh. A left edge of exactly 0 excludes feeds that lie beside the
  // visible one.
  const row = await page.evaluateHandle(() =>
    [...document.querySelectorAll('[role=article]')].find(element => {
      const { top, left, width } = element.getBoundingClientRect();
      return top > 150 && left === 0 && width > 300 && !element.closest('[aria-hidden=true]');
    }),
  );
  // With no matching element, `asElement()` gives null, and the test fails at the first use of the
  // result.
  return row.asElement()!;
}

async function scrollDown(page: Page) {
  await drag(page, { x: 195, y: 650 }, { x: 195, y: 250 }, { flick: true });
  await page.waitForTimeout(1500); // until the list stops scrolling
}

async function openTimeline(page: Page, feed?: '팔로잉') {
  // The pattern also matches the tab's longer name, 타임라인, 새 글 있음, which it has while there are new
  // reviews.
  await tab(page, /^타임라인/).click();
  if (feed) await tab(page, feed).click();
  await expect(reviews(page).first()).toBeVisible();
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: each feed keeps its scroll position`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    const places = [];
    for (const feed of ['전체보기', '팔로잉']) {
      await tab(page, feed).click();
      await expect(reviews(page).first()).toBeVisible();
      await scrollDown(page);
      const review = await firstVisibleReview(page);
      places.push({ feed, review, box: await review.boundingBox() });
    }
    // The first loop ended on 팔로잉, so beginning with 전체보기 makes each tap a change of feed. A tap
    // on the feed already selected would scroll it to the top and lose the position.
    for (const { feed, review, box } of places) {
      await tab(page, feed).click();
      expect(await review.boundingBox()).toEqual(box);
    }
    // Tapping the selected feed again scrolls to the top.
    await tab(page, '팔로잉').click();
    await expect(text(page, '주변동네')).toBeInViewport();
  });

  test(`${os}: after choosing several feeds quickly, the last one shows, even if the others respond later`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    // Set after the timeline has loaded, so that the responses to the following taps are the ones
    // that get mixed up.
    sandbox.setTrouble({ outOfOrder: true });
    await button(page, '홍대·마포').click();
    await button(page, '전체').click();
    await button(page, '상품').click();
    await expect(text(page, '요즘 뜨는 상품')).toBeVisible();
    await page.waitForTimeout(2000); // until the overtaken responses have arrived
    await expect(text(page, '요즘 뜨는 상품')).toBeVisible();

    await button(page, '지역 더보기').click();
    await button(page, '제주시').click();
    await expect(text(page, '아직 리뷰가 없어요')).toBeVisible();
    await expect(button(page, '제주시')).toHaveAttribute('aria-selected', 'true');
  });

  test(`${os}: new reviews by friends do not move the visible ones`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await waitForListeners(page, sandbox);
    await openTimeline(page, '팔로잉');
    await expect(tab(page, '타임라인')).toBeVisible(); // without the dot for new reviews
    // Counts anew at each call, since the sandbox keeps adding to its list of requests.
    const refreshes = () => sandbox.requests.filter(request => request.text.includes('last: 10'));
    // The last count, 12, is more than the 10 reviews that a refresh asks for.
    for (const count of [1, 3, 12]) {
      await scrollDown(page);
      const review = await firstVisibleReview(page);
      // Not awaited here: the function keeps measuring in the page, frame by frame, while the test
      // goes on to write reviews. A jump that is corrected a moment later therefore counts too.
      const moved = review.evaluate(async element => {
        const { top } = element.getBoundingClientRect();
        let farthest = 0;
        // A dot at the start of the title is the signal to stop, because the running function
        // shares nothing with the test but the page.
        while (!document.title.startsWith('.')) {
          await new Promise(requestAnimationFrame);
          farthest = Math.max(farthest, Math.abs(element.getBoundingClientRect().top - top));
        }
        // A review that was replaced or removed did not stay in place, and Infinity fails the
        // comparison below.
        return element.isConnected ? farthest : Infinity;
      });
      // Counted before the friends write, or a quick refresh could be missed.
      const before = refreshes().length;
      sandbox.friendsWrite({ count });
      await expect.poll(() => refreshes().length).toBeGreaterThan(before);
      await expect(tab(page, '타임라인, 새 글 있음')).toBeVisible();
      await page.waitForTimeout(1000);
      await page.evaluate(() => (document.title = `.${document.title}`));
      expect(await moved).toBeLessThanOrEqual(2);
      // Without removing the dot, the measurement of the next round would end at once.
      await page.evaluate(() => (document.title = document.title.slice(1)));
    }
    // The feed is already selected, so this tap scrolls to the top, and the dot for new reviews
    // goes away.
    await tab(page, '팔로잉').click();
    await expect(tab(page, '타임라인')).toBeVisible();
    await expect(text(page, '주변동네')).toBeInViewport();
  });

  test(`${os}: a new user gets recommendations, and then sees their own first review at the top`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: NEWCOMER });
    await tab(page, /^타임라인/).click();
    await tab(page, '팔로잉').click();
    await expect(text(page, '추천 사용자를 팔로우해보세요!')).toBeVisible();

    // The delay keeps the loading state that follows the tap on the screen long enough to be seen.
    sandbox.setTrouble({ delay: 5000, only: 'favoriteZones' });
    await page.getByRole('button', { name: '팔로우', exact: true }).first().click();
    await expect(page.getByLabel('불러오는 중').first()).toBeVisible();
    await button(page, '리뷰 쓰기').click();
    await text(page, '확인했어요').click();
    await text(page, '글쓰러 가기').click();
    await page.getByRole('textbox', { name: '리뷰' }).fill('첫 리뷰예요');
    await text(page, '완료').click();
    await text(page, '포스팅하기').click();
    await expect(reviews(page).first()).toContainText('첫 리뷰예요');
    // The line above found a first review, so this means that there are others below the user's
    // own.
    await expect(reviews(page)).not.toHaveCount(1);
  });

  test(`${os}: each banner opens its link`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    await button(page, '칼국수 지도 만들기').click();
    // A ratio of 1 asks for the whole button, so a page that is still sliding in does not count.
    await expect(button(page, '뒤로')).toBeInViewport({ ratio: 1 });
    await button(page, '뒤로').click();
    await expect(button(page, '뒤로')).toHaveCount(0);

    // Measured once and used for both swipes, so the timeline must not scroll in between. Each
    // swipe goes on to the next banner.
    const { y } = (await button(page, '칼국수 지도 만들기').boundingBox())!;
    const swipe = () => drag(page, { x: 320, y: y + 30 }, { x: 80, y: y + 30 }, { flick: true });
    await swipe();
    await button(page, '첫 리뷰를 남겨 보세요').click();
    await expect(button(page, '공유')).toBeInViewport({ ratio: 1 });
    await button(page, '닫기').click();
    await expect(button(page, '공유')).toHaveCount(0);

    await swipe();
    // The wait starts before the click, because the new page could open before a later wait began.
    const browser = page.context().waitForEvent('page');
    await button(page, '누비코 소식 모아 보기').click();
    await expect(await browser).toHaveTitle(/도움말/);
  });
}

test('a failed pull to refresh shows an error and keeps the reviews', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  const page = await openApp({ user: VIEWER });
  await openTimeline(page, '팔로잉');
  // Set once reviews are on the screen, since the test is about keeping them.
  sandbox.setTrouble({ responses: 'error' });
  await drag(page, { x: 195, y: 300 }, { x: 195, y: 560 });
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await expect(reviews(page).first()).toBeVisible();

  await tab(page, '전체보기').click();
  // The trouble is still on, so this feed fails as well, this time with nothing to show but the
  // button for trying again.
  await button(page, '상품').click();
  await button(page, '다시 시도').waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await button(page, '다시 시도').click();
  await expect(text(page, '요즘 뜨는 장소')).toBeVisible();
});
