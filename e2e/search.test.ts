/*
 * Checks that the list of places, the chips in the header and the search field agree with each
 * other. The tests change filters through sheets, pick a neighbourhood or a suggestion, and then
 * look at the numbered rows. Where loading matters, the sandbox fails or delays a single query
 * before the tap that triggers it. Most steps wait for a visible row first, so that the app has
 * loaded its list before anything is changed.
 */
import type { Locator, Page } from '@playwright/test';
import { drag } from './gestures';
import { expect, test } from './test';

/**
 * The anchor and the escaped dot keep the numbers apart: 1 matches "1. " but neither "10. " nor
 * "11. ".
 */
const row = (page: Page, no: number) => page.getByText(new RegExp(`^${no}\\. `)).first();
/**
 * Without `exact`, the name 필터 would also match the chip 필터 3개 적용 중, and the check that no filters
 * are left would prove nothing. Playwright ignores the option for patterns.
 */
const chip = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const choice = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('checkbox', { name, exact: true });
const done = (page: Page) => page.getByRole('button', { name: '완료' }).tap();

/**
 * Drags from the slider's centre to a share of its width. With x = 20 and width = 350, a share of
 * 0.99 moves from 195 to 366.5. The slider has to be on screen, as it has no bounding box
 * otherwise.
 */
async function dragTo(page: Page, slider: Locator, share: number) {
  const { x, y, width, height } = (await slider.boundingBox())!;
  const middle = y + height / 2;
  await drag(page, { x: x + width / 2, y: middle }, { x: x + width * share, y: middle });
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the chips in the header filter the list and show the active filters`, async ({
    openApp,
  }) => {
    const page = await openApp({ os });
    await row(page, 1).waitFor();

    await chip(page, '필터').tap();
    // One choice from each of three groups gives the 3 in the chip's label. The category also gets
    // its own chip and fills the search field.
    await choice(page, '4.0 이상').tap();
    await choice(page, '카페').tap();
    await choice(page, '주차').tap();
    await done(page);
    await expect(chip(page, '필터 3개 적용 중')).toBeVisible();
    await expect(chip(page, '카페')).toBeVisible();
    await expect(page.getByRole('searchbox')).toHaveValue('카페');
    await expect(page.getByText('검색 결과')).toBeVisible();

    // Closing the sheet with a tap beside it discards the changes.
    await chip(page, '필터 3개 적용 중').tap();
    await page.getByText('초기화').tap();
    // The position counts from the top left corner of the button; without it, the tap would go to
    // the button's centre.
    await chip(page, '닫기').tap({ position: { x: 195, y: 60 } });
    await expect(chip(page, '필터 3개 적용 중')).toBeVisible();
    await chip(page, '필터 3개 적용 중').tap();
    await page.getByText('초기화').tap();
    await done(page);
    await expect(chip(page, '필터')).toBeVisible();
    await expect(page.getByRole('searchbox')).toHaveValue('');

    await chip(page, /^반경/).tap();
    await dragTo(page, page.getByRole('slider', { name: '반경' }), 0.99);
    await done(page);
    await expect(chip(page, '반경 5km')).toBeVisible();
    await chip(page, /^반경/).tap();
    await page.getByText('500m', { exact: true }).tap();
    await done(page);
    await expect(chip(page, '반경 500m')).toBeVisible();
    await expect(row(page, 1)).toBeVisible();
  });
}

test('a chosen neighbourhood filters the list until it is removed', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  const page = await openApp();
  await row(page, 1).waitFor();
  await page.getByRole('searchbox').tap();
  // Set before the tap, so that the very first load of the zones fails and the retry has to
  // recover.
  sandbox.setTrouble({ responses: 'error', only: 'largeZoneGroups' });
  await page.getByRole('button', { name: '전체보기' }).tap();
  await page.getByText('다시 시도').waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await page.getByText('다시 시도').tap();
  await page.getByRole('button', { name: '홍대·마포' }).tap();
  await page.getByRole('button', { name: '연남동' }).tap();

  await expect(chip(page, '연남동')).toBeVisible();
  await expect(page.getByText(/마포구 연남동/).first()).toBeVisible();
  await chip(page, '연남동').tap();
  await page.getByRole('button', { name: '지도 현재위치' }).tap();
  await expect(chip(page, '연남동')).toBeHidden();
  await expect(row(page, 1)).toBeVisible();
});

test('suggestions match the typed text, and a chosen place is the only result', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  const page = await openApp();
  await row(page, 1).waitFor();
  const field = page.getByRole('searchbox');
  const suggestion = page.getByRole('button', { name: /^느티나무밥집 / });
  await field.tap();
  await expect(page.getByText('검색 기록이 없습니다.')).toBeVisible();

  sandbox.setTrouble({ responses: 'error', only: 'autocompletePlaces' });
  await field.fill('느');
  await page.getByText('다시 시도').waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await page.getByText('다시 시도').tap();
  await suggestion.waitFor();

  // The rows stay until the suggestions for the longer text arrive.
  sandbox.setTrouble({ delay: 1500, only: 'autocompletePlaces' });
  await field.fill('느티나무밥');
  // The tap comes well within the delay of 1500 ms, so the suggestion it hits still belongs to the
  // shorter text.
  await page.waitForTimeout(600);
  await suggestion.tap();
  await expect(field).toHaveValue('느티나무밥집');
  await expect(row(page, 1)).toHaveText(/느티나무밥집/);
  await expect(row(page, 2)).toBeHidden();

  await field.tap();
  await field.fill('');
  // Choosing the suggestion has added it to the history, so deleting this entry has to bring back
  // the empty message seen at the start.
  await page.getByRole('button', { name: '느티나무밥집 삭제' }).tap();
  await expect(page.getByText('검색 기록이 없습니다.')).toBeVisible();
});

test('a search finds a pinned place even if the filters exclude it', async ({ openApp }) => {
  const page = await openApp({ user: '01000000001' });
  await row(page, 1).waitFor();
  await page.getByRole('tab', { name: '내가 핀한' }).tap();
  const pinned = page.getByRole('button', { name: /^스테이 처마 익선동점/ }).first();
  await pinned.waitFor();
  await chip(page, '업종').tap();
  await choice(page, '숙소').tap();
  await expect(chip(page, '숙소')).toBeVisible();
  // The place passes the filter 숙소 but not 방문 안한, which leaves it excluded when the search below
  // looks for it.
  await expect(pinned).toBeVisible();
  await page.getByRole('checkbox', { name: '방문 안한' }).tap();
  await expect(pinned).toBeHidden();

  await page.getByRole('searchbox').tap();
  await page.getByRole('searchbox').fill('스테이 처마');
  await page.getByRole('button', { name: /^스테이 처마 익선동점/ }).tap();
  await expect(page.getByRole('tab', { name: '내가 핀한' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  // Being visible isn't enough here: the list also has to be scrolled to the place.
  await expect(pinned).toBeInViewport();
});
