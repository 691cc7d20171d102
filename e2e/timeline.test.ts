import type { Page } from '@playwright/test';
import { drag } from './finger';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const VIEWER = '01000000001';
const NEWCOMER = '01000000004';

const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name, exact: true });

/** On either feed, never those of the other feed and the other tabs. */
const reviews = (page: Page) => page.getByRole('article').filter({ hasText: /@[\w.]+/ });

/** The review that begins highest on the screen. */
async function reviewOnShow(page: Page) {
  const row = await page.evaluateHandle(() =>
    [...document.querySelectorAll('[role=article]')].find(element => {
      const { top, left, width } = element.getBoundingClientRect();
      return top > 150 && left === 0 && width > 300 && !element.closest('[aria-hidden=true]');
    }),
  );
  return row.asElement()!;
}

async function readOn(page: Page) {
  await drag(page, { x: 195, y: 650 }, { x: 195, y: 250 }, { flick: true });
  await page.waitForTimeout(1500); // the list runs out
}

async function openTimeline(page: Page, feed?: '팔로잉') {
  await tab(page, /^타임라인/).click();
  if (feed) await tab(page, feed).click();
  await expect(reviews(page).first()).toBeVisible();
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: each feed is found where it was left`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    const places = [];
    for (const feed of ['전체보기', '팔로잉']) {
      await tab(page, feed).click();
      await expect(reviews(page).first()).toBeVisible();
      await readOn(page);
      const review = await reviewOnShow(page);
      places.push({ feed, review, box: await review.boundingBox() });
    }
    for (const { feed, review, box } of places) {
      await tab(page, feed).click();
      expect(await review.boundingBox()).toEqual(box);
    }
    // A second tap on its name leads to the top.
    await tab(page, '팔로잉').click();
    await expect(text(page, '주변동네')).toBeInViewport();
  });

  test(`${os}: of feeds chosen fast the last one shows, however late the others are`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    sandbox.setTrouble({ outOfOrder: true });
    await button(page, '홍대·마포').click();
    await button(page, '전체').click();
    await button(page, '상품').click();
    await expect(text(page, '요즘 뜨는 상품')).toBeVisible();
    await page.waitForTimeout(2000); // the overtaken answers are there
    await expect(text(page, '요즘 뜨는 상품')).toBeVisible();

    await button(page, '지역 더보기').click();
    await button(page, '제주시').click();
    await expect(text(page, '아직 리뷰가 없어요')).toBeVisible();
    await expect(button(page, '제주시')).toHaveAttribute('aria-selected', 'true');
  });

  test(`${os}: friends write, and nothing moves under whoever reads`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await waitForListeners(page, sandbox);
    await openTimeline(page, '팔로잉');
    await expect(tab(page, '타임라인')).toBeVisible(); // its dot is gone: the newest are on show
    const looks = () => sandbox.requests.filter(request => request.text.includes('last: 10'));
    for (const count of [1, 3, 12]) {
      await readOn(page);
      const review = await reviewOnShow(page);
      const moved = review.evaluate(async element => {
        const { top } = element.getBoundingClientRect();
        let farthest = 0;
        while (!document.title.startsWith('.')) {
          await new Promise(requestAnimationFrame);
          farthest = Math.max(farthest, Math.abs(element.getBoundingClientRect().top - top));
        }
        return element.isConnected ? farthest : Infinity;
      });
      const before = looks().length;
      sandbox.friendsWrite({ count });
      await expect.poll(() => looks().length).toBeGreaterThan(before);
      await expect(tab(page, '타임라인, 새 글 있음')).toBeVisible();
      await page.waitForTimeout(1000);
      await page.evaluate(() => (document.title = `.${document.title}`));
      expect(await moved).toBeLessThanOrEqual(2);
      await page.evaluate(() => (document.title = document.title.slice(1)));
    }
    await tab(page, '팔로잉').click();
    await expect(tab(page, '타임라인')).toBeVisible();
    await expect(text(page, '주변동네')).toBeInViewport();
  });

  test(`${os}: whoever follows nobody yet finds somebody, and the own first review on top`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: NEWCOMER });
    await tab(page, /^타임라인/).click();
    await tab(page, '팔로잉').click();
    await expect(text(page, '추천 사용자를 팔로우해보세요!')).toBeVisible();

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
    await expect(reviews(page)).not.toHaveCount(1);
  });

  test(`${os}: each banner leads where it says`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    await openTimeline(page);
    await button(page, '칼국수 지도 만들기').click();
    await expect(button(page, '뒤로')).toBeInViewport({ ratio: 1 });
    await button(page, '뒤로').click();
    await expect(button(page, '뒤로')).toHaveCount(0);

    const { y } = (await button(page, '칼국수 지도 만들기').boundingBox())!;
    const swipe = () => drag(page, { x: 320, y: y + 30 }, { x: 80, y: y + 30 }, { flick: true });
    await swipe();
    await button(page, '첫 리뷰를 남겨 보세요').click();
    await expect(button(page, '공유')).toBeInViewport({ ratio: 1 });
    await button(page, '닫기').click();
    await expect(button(page, '공유')).toHaveCount(0);

    await swipe();
    const browser = page.context().waitForEvent('page');
    await button(page, '누비코 소식 모아 보기').click();
    await expect(await browser).toHaveTitle(/도움말/);
  });
}

test('a pull that fails says so and leaves the reviews', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  const page = await openApp({ user: VIEWER });
  await openTimeline(page, '팔로잉');
  sandbox.setTrouble({ responses: 'error' });
  await drag(page, { x: 195, y: 300 }, { x: 195, y: 560 });
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await expect(reviews(page).first()).toBeVisible();

  await tab(page, '전체보기').click();
  await button(page, '상품').click();
  await button(page, '다시 시도').waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await button(page, '다시 시도').click();
  await expect(text(page, '요즘 뜨는 장소')).toBeVisible();
});
