import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { drag, tapTwice } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';
const NEWCOMER = '01000000004';
const FAMOUS = 'https://nuvico.kr/p/famous';

const field = (page: Page) => page.getByRole('textbox', { name: '리뷰' });
const ownPosts = ({ world }: Sandbox, eid = 'u1') => world.posts.by(eid).map(({ body }) => body);

const hasDraft = () => localStorage.getItem('nuvico:store:current_draft') !== null;

/** Opens the composer from the page of a place, past the guides for first-time users. */
async function openComposer(page: Page) {
  await button(page, '리뷰쓰기').click();
  await passGuide(page);
}

async function passGuide(page: Page) {
  await text(page, '확인했어요').click();
  await text(page, '글쓰러 가기').click();
  await text(page, '확인').click();
  await expect(page.getByRole('dialog')).toHaveCount(0); // until then it covers the page
  await expect(field(page)).toBeVisible();
}

test.beforeEach(({ expectErrors }) =>
  expectErrors(/status of 500|ERR_CONTENT_LENGTH_MISMATCH|Failed to load/),
);

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a first review with stars and photos comes first in the lists of its place and its author`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: NEWCOMER, link: FAMOUS });
    await button(page, '리뷰쓰기').click();
    await text(page, '확인했어요').click();
    await text(page, '글쓰러 가기').click();
    const stars = (await page.getByRole('dialog').getByRole('slider').boundingBox())!;
    await page.mouse.click(stars.x + stars.width * 0.9, stars.y + stars.height / 2);
    await text(page, '확인').click();

    await text(page, '사진추가').click();
    for (const no of [1, 3]) await page.getByRole('button', { name: /^사진/ }).nth(no).click();
    await text(page, '완료').click();
    await expect(page.getByRole('button', { name: '사진 2/2', exact: true })).toBeVisible();
    await field(page).fill('국물이 끝내줘요');
    await text(page, '완료').click();

    const first = page.getByRole('article').first();
    await expect(first).toContainText('국물이 끝내줘요');
    await expect(first.getByRole('button', { name: /^사진 \d\/2$/ })).toHaveCount(2);
    await expect(first).toContainText('5.0');
    expect(ownPosts(sandbox, 'u4')).toContain('국물이 끝내줘요');

    await page.getByRole('tab', { name: '내 정보' }).click();
    // Playwright regards fully transparent rows as visible.
    const isVisible = () =>
      text(page, '국물이 끝내줘요').evaluate(own => own.checkVisibility({ opacityProperty: true }));
    await expect.poll(isVisible).toBe(true);
  });

  test(`${os}: a review survives a restart, refusals and a lost response`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: FAMOUS });
    await openComposer(page);
    await field(page).fill('깍두기가 맛있어요');
    await page.goto(`${sandbox.url}?os=${os}`);
    await expect(field(page)).toHaveValue('깍두기가 맛있어요');

    for (const [trouble, message] of [
      [{ refusePost: 'place_or_item_not_found' }, '존재하지 않는 장소입니다'],
      [{ refusePost: 'a_new_code' }, '알 수 없는 에러가 발생했습니다'],
      [{ losePostResponse: true }, '네트워크 에러가 발생했습니다'],
    ] as const) {
      sandbox.setTrouble(trouble);
      await text(page, '완료').click();
      await expect(page.getByText(message)).toBeVisible();
      await closeAlert(page);
      await expect(field(page)).toHaveValue('깍두기가 맛있어요');
    }
    // The server has published it. The app finds out even after a restart and with a changed text.
    await page.reload();
    await expect(field(page)).toHaveValue('깍두기가 맛있어요');
    await field(page).fill('깍두기가 아주 맛있어요');
    await tapTwice(page, text(page, '완료'), 200); // the search field of the map lies below the button
    await expect(field(page)).toHaveCount(0);
    await expect.poll(() => page.evaluate(hasDraft)).toBe(false);
    await expect(page.getByRole('button', { name: '검색 닫기' })).toHaveCount(0);
    const sent = ownPosts(sandbox).filter(body => /^깍두기가 .*맛있어요$/.test(body));
    expect(sent).toEqual(['깍두기가 아주 맛있어요']);
  });

  test(`${os}: a draft is saved, continued, saved again and deleted`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER, link: FAMOUS });
    await openComposer(page);
    await field(page).fill('나중에 쓸게요');
    for (const isNew of [true, false]) {
      if (!isNew) {
        await button(page, '리뷰쓰기').click();
        await text(page, '확인').click();
        await text(page, '임시보관함').click();
        await text(page, '나중에 쓸게요').click();
        await expect(field(page)).toHaveValue('나중에 쓸게요');
      }
      await text(page, '취소').click();
      await text(page, '임시 저장').click();
      await expect(field(page)).toHaveCount(0);
    }
    await button(page, '리뷰쓰기').click();
    await text(page, '확인').click();
    await text(page, '임시보관함').click();
    const row = (await text(page, '나중에 쓸게요').boundingBox())!;
    await expect(page.getByText('나중에 쓸게요')).toHaveCount(1);
    await drag(page, { x: 300, y: row.y + 5 }, { x: 100, y: row.y + 5 });
    await text(page, '삭제').click();
    await expect(page.getByText('나중에 쓸게요')).toHaveCount(0);
  });

  test(`${os}: a changed review reopens if sending fails, and can be moved to another place`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: FAMOUS });
    const own = page.getByRole('article').filter({ hasText: '@haneul_eats' }).first();
    await own.getByRole('button', { name: '더 보기' }).click();
    await text(page, '리뷰 수정').click();
    await expect(field(page)).toHaveValue(/기대가 커서/);
    await field(page).fill('다시 가 보니 좋아요');
    sandbox.setTrouble({ refusePost: 'unknown' });
    await text(page, '완료').click();
    await closeAlert(page);
    await expect(field(page)).toHaveValue('다시 가 보니 좋아요');
    await text(page, '완료').click();
    await expect(own).toContainText('다시 가 보니 좋아요');

    await own.getByRole('button', { name: '더 보기' }).click();
    await text(page, '리뷰 수정').click();
    await text(page, '장소').click();
    await text(page, '불판위에서').click();
    await text(page, '평가 건너뛰기').click();
    await text(page, '완료').click();
    const moved = page.getByRole('article').filter({ hasText: '다시 가 보니 좋아요' });
    await expect(moved).toHaveCount(0);
  });
}

test('a review that was being sent when the app ended is published once', async ({
  openApp,
  sandbox,
}) => {
  const page = await openApp({ user: VIEWER, link: FAMOUS });
  await openComposer(page);
  await field(page).fill('배터리가 없어요');
  sandbox.setTrouble({ delay: 1000, only: '/graphql/create_post' });
  await text(page, '완료').click();
  await expect
    .poll(() => sandbox.requests.some(({ path }) => path.includes('create_post')))
    .toBe(true);
  await page.reload();
  await expect(field(page)).toHaveValue('배터리가 없어요');
  await expect.poll(() => ownPosts(sandbox)).toContain('배터리가 없어요');
  await text(page, '완료').click();
  await expect.poll(() => page.evaluate(hasDraft)).toBe(false);
  expect(ownPosts(sandbox).filter(body => body === '배터리가 없어요')).toHaveLength(1);
});

test('without access to photos the app says how to allow it, and the review can be written', async ({
  openApp,
}) => {
  const page = await openApp({ user: VIEWER, link: FAMOUS, deniedPermission: 'photos' });
  await button(page, '리뷰쓰기').click();
  await expect(text(page, '사진을 불러올 수 없습니다')).toBeVisible();
  await closeAlert(page, '닫기');
  await passGuide(page);
});

test('the photos open with a swipe and a button, and close with "back"', async ({ openApp }) => {
  const page = await openApp({ os: 'android', user: VIEWER, link: FAMOUS });
  await openComposer(page);
  const bar = (await text(page, '사진추가').boundingBox())!;
  await drag(page, { x: 200, y: bar.y + 10 }, { x: 200, y: 200 }, { flick: true });
  await expect(text(page, '모든 사진')).toBeVisible();
  await page.goBack();
  await expect(text(page, '사진추가')).toBeVisible();
  await field(page).fill('배고파요');
  await page.goBack(); // the keyboard
  await expect(field(page)).not.toBeFocused();
  await page.goBack();
  await expect(text(page, '임시 저장')).toBeVisible();
});
