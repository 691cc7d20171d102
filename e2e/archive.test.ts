import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { button, text, waitForTaps } from './onTop';
import { expectStars, rateByDrag } from './stars';
import { expect, test } from './test';
import { turnWheel } from './wheel';

const HANEUL = '01000000001';

async function openArchive(page: Page, name: '장소' | '상품') {
  await page.getByRole('tab', { name: '내 정보' }).click();
  await button(page, new RegExp(`^${name}.*평가함$`)).click();
  await cards(page).first().waitFor();
  await waitForTaps(page);
}

/** The cards with a rating. Those of hidden tabs are hidden from roles, too. */
const cards = (page: Page) => page.getByRole('button', { name: /\d{4}\. \d+ 평가$/ });
const cardOf = (page: Page, name: string) => page.getByRole('button', { name }).first();
const firstCardName = async (page: Page) => (await cards(page).first().innerText()).split('\n')[0]!;
const count = (page: Page) => text(page, /^[\d,]+개$/);

async function chooseType(page: Page, current: string, type: string) {
  await button(page, current).click();
  await page.getByRole('checkbox', { name: type, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: filters find the best places of one type, and new ratings show on their cards`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');

    await button(page, '별점').click();
    for (const stars of ['5.0', '4.5']) await page.getByRole('checkbox', { name: stars }).click();
    await button(page, '완료').click();
    await chooseType(page, '업종', '한식');
    await button(page, '최신순').click();
    await turnWheel(page, '정렬', 1);
    await button(page, '완료').click();
    await expect(button(page, '오래된순')).toBeVisible();
    await cards(page).first().waitFor();
    const found = await cards(page).allInnerTexts();
    const months = found.map(card => {
      const [, rating, year, month] = /(\d\.\d)\n(\d{4})\. (\d+) 평가$/.exec(card) ?? [];
      expect(['5.0', '4.5']).toContain(rating);
      return Number(year) * 12 + Number(month);
    });
    expect(months).toEqual(months.toSorted((a, b) => a - b));

    const name = await firstCardName(page);
    await cardOf(page, name).click();
    await page.getByText('정보 수정/신고').waitFor();
    await rateByDrag(page, 3);
    await expectStars(page, '3점');
    await button(page, '뒤로').click();
    await expect(cards(page).first()).toHaveAccessibleName(new RegExp(`^${name}.* 3.0 `));
    await waitForTaps(page);
    await cardOf(page, name).click();
    await page.getByText('정보 수정/신고').waitFor();
    await expectStars(page, '3점');
    await rateByDrag(page, 0);
    await expectStars(page, '평가 안 함');
    await button(page, '뒤로').click();
    await expect(cardOf(page, name)).not.toHaveAccessibleName(/평가$/);
  });

  test(`${os}: each tab loads once and keeps its scroll position, and "back" scrolls to the top first`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');
    const first = cards(page).first();
    const name = await firstCardName(page);
    await drag(page, { x: 195, y: 700 }, { x: 195, y: 250 });
    await expect(first).not.toBeInViewport();

    const requestsForCounts = () =>
      sandbox.requests.filter(({ text: query }) => /Count\(ratings/.test(query));
    await page.getByRole('tab', { name: '리뷰한' }).click();
    await cards(page).first().waitFor();
    await expect(cards(page).first()).toBeInViewport();
    expect(requestsForCounts()).toHaveLength(2);
    await page.getByRole('tab', { name: '평가한' }).click();
    await expect(cardOf(page, name)).not.toBeInViewport();
    await page.getByRole('tab', { name: '리뷰한' }).click();
    await page.getByRole('tab', { name: '평가한' }).click();
    expect(requestsForCounts()).toHaveLength(2);

    const back = () =>
      os === 'android' ? page.goBack() : page.getByRole('tab', { name: '내 정보' }).click();
    const title = page.getByRole('heading', { name: '내 장소' });
    await back();
    await expect(cardOf(page, name)).toBeInViewport();
    await expect(title).toBeVisible();
    await waitForTaps(page);
    await back();
    await expect(title).toHaveCount(0);
  });

  test(`${os}: only the newest filter shows, even if its request fails`, async ({
    openApp,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/status of 500/);
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');
    sandbox.setTrouble({ delay: 4000, only: '한식' });
    const slowResponse = page.waitForResponse(response =>
      (response.request().postData() ?? '').includes('한식'),
    );
    await chooseType(page, '업종', '한식');
    await chooseType(page, '한식', '카페');
    await cards(page).first().waitFor();
    const [name, shownCount] = [await firstCardName(page), await count(page).innerText()];
    await slowResponse;
    await waitForTaps(page);
    expect(await firstCardName(page)).toBe(name);
    await expect(count(page)).toHaveText(shownCount);

    sandbox.setTrouble({ delay: 0, responses: 'error', only: '일식' });
    await chooseType(page, '카페', '일식');
    const retryButton = button(page, '다시 시도');
    await retryButton.waitFor();
    await expect(cards(page)).toHaveCount(0);
    await expect(button(page, '일식')).toBeVisible();
    sandbox.setTrouble({ responses: 'normal' });
    await retryButton.click();
    await expect(cards(page).first()).toBeVisible();
  });
}

const places = ['장소', '핀한', '핀함', '핀했어요', '핀 삭제하기', '핀하기'] as const;
const items = ['상품', '저장한', '저장함', '저장함', '저장 취소하기', '저장하기'] as const;

for (const [os, [name, tab, label, savedLabel, removeOption, addLabel]] of [
  ['android', places],
  ['ios', places],
  ['android', items],
] as const) {
  test(`${os}: "${removeOption}" removes it from the archive: ${name}`, async ({ openApp }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, name);
    await page.getByRole('tab', { name: tab }).click();
    const matchingCards = page.getByRole('button', {
      name: new RegExp(`\\d{4}\\. \\d+ ${label}$`),
    });
    await matchingCards.first().waitFor();
    const before = Number.parseInt(await count(page).innerText(), 10);
    const next = await matchingCards.nth(1).innerText();
    await waitForTaps(page);
    await matchingCards.first().click();
    await text(page, savedLabel).click();
    await text(page, removeOption).click();
    await expect(text(page, addLabel)).toBeVisible();
    await button(page, '뒤로').click();
    await expect(count(page)).toHaveText(`${before - 1}개`);
    expect(await matchingCards.first().innerText()).toBe(next);
  });
}
