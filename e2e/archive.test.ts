import type { Page } from '@playwright/test';
import { drag } from './finger';
import { button, text } from './onTop';
import { rateByDrag, showsStars } from './stars';
import { expect, test } from './test';
import { turn } from './wheel';

const HANEUL = '01000000001';

/** A new page takes no taps of a hasty thumb. */
const rest = (page: Page) => page.waitForTimeout(600);

async function openArchive(page: Page, name: '장소' | '상품') {
  await page.getByRole('tab', { name: '내 정보' }).click();
  await button(page, new RegExp(`^${name}.*평가함$`)).click();
  await cards(page).first().waitFor();
  await rest(page);
}

/** Those with a rating; only the tab on show has any for screen readers. */
const cards = (page: Page) => page.getByRole('button', { name: /\d{4}\. \d+ 평가$/ });
const cardOf = (page: Page, name: string) => page.getByRole('button', { name }).first();
const nameOn = async (page: Page) => (await cards(page).first().innerText()).split('\n')[0]!;
const count = (page: Page) => text(page, /^[\d,]+개$/);

async function chooseType(page: Page, former: string, type: string) {
  await button(page, former).click();
  await page.getByRole('checkbox', { name: type, exact: true }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the best places of one kind are found, and what their pages change shows`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');

    await button(page, '별점').click();
    for (const stars of ['5.0', '4.5']) await page.getByRole('checkbox', { name: stars }).click();
    await button(page, '완료').click();
    await chooseType(page, '업종', '한식');
    await button(page, '최신순').click();
    await turn(page, '정렬', 1);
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

    const name = await nameOn(page);
    await cardOf(page, name).click();
    await page.getByText('정보 수정/신고').waitFor();
    await rateByDrag(page, 3);
    await showsStars(page, '3점');
    await button(page, '뒤로').click();
    await expect(cards(page).first()).toHaveAccessibleName(new RegExp(`^${name}.* 3.0 `));
    await rest(page);
    await cardOf(page, name).click();
    await page.getByText('정보 수정/신고').waitFor();
    await showsStars(page, '3점');
    await rateByDrag(page, 0);
    await showsStars(page, '평가 안 함');
    await button(page, '뒤로').click();
    await expect(cardOf(page, name)).not.toHaveAccessibleName(/평가$/);
  });

  test(`${os}: each tab loads once and keeps its place, and the way back leads over the top`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');
    const first = cards(page).first();
    const name = await nameOn(page);
    await drag(page, { x: 195, y: 700 }, { x: 195, y: 250 });
    await expect(first).not.toBeInViewport();

    const asked = () => sandbox.requests.filter(({ text: query }) => /Count\(ratings/.test(query));
    await page.getByRole('tab', { name: '리뷰한' }).click();
    await cards(page).first().waitFor();
    await expect(cards(page).first()).toBeInViewport();
    expect(asked()).toHaveLength(2);
    await page.getByRole('tab', { name: '평가한' }).click();
    await expect(cardOf(page, name)).not.toBeInViewport();
    await page.getByRole('tab', { name: '리뷰한' }).click();
    await page.getByRole('tab', { name: '평가한' }).click();
    expect(asked()).toHaveLength(2);

    const back = () =>
      os === 'android' ? page.goBack() : page.getByRole('tab', { name: '내 정보' }).click();
    const title = page.getByRole('heading', { name: '내 장소' });
    await back();
    await expect(cardOf(page, name)).toBeInViewport();
    await expect(title).toBeVisible();
    await rest(page);
    await back();
    await expect(title).toHaveCount(0);
  });

  test(`${os}: only the newest filter shows, also when its answer fails`, async ({
    openApp,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/status of 500/);
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, '장소');
    sandbox.setTrouble({ delay: 4000, only: '한식' });
    const late = page.waitForResponse(answer =>
      (answer.request().postData() ?? '').includes('한식'),
    );
    await chooseType(page, '업종', '한식');
    await chooseType(page, '한식', '카페');
    await cards(page).first().waitFor();
    const [name, shown] = [await nameOn(page), await count(page).innerText()];
    await late;
    await rest(page);
    expect(await nameOn(page)).toBe(name);
    await expect(count(page)).toHaveText(shown);

    sandbox.setTrouble({ delay: 0, responses: 'error', only: '일식' });
    await chooseType(page, '카페', '일식');
    const again = button(page, '다시 시도');
    await again.waitFor();
    await expect(cards(page)).toHaveCount(0);
    await expect(button(page, '일식')).toBeVisible();
    sandbox.setTrouble({ responses: 'normal' });
    await again.click();
    await expect(cards(page).first()).toBeVisible();
  });
}

const places = ['장소', '핀한', '핀함', '핀했어요', '핀 삭제하기', '핀하기'] as const;
const items = ['상품', '저장한', '저장함', '저장함', '저장 취소하기', '저장하기'] as const;

for (const [os, [name, tab, deed, kept, letGo, keep]] of [
  ['android', places],
  ['ios', places],
  ['android', items],
] as const) {
  test(`${os}: "${letGo}" takes it from the archive: ${name}`, async ({ openApp }) => {
    const page = await openApp({ os, user: HANEUL });
    await openArchive(page, name);
    await page.getByRole('tab', { name: tab }).click();
    const shown = page.getByRole('button', { name: new RegExp(`\\d{4}\\. \\d+ ${deed}$`) });
    await shown.first().waitFor();
    const before = Number.parseInt(await count(page).innerText(), 10);
    const next = await shown.nth(1).innerText();
    await rest(page);
    await shown.first().click();
    await text(page, kept).click();
    await text(page, letGo).click();
    await expect(text(page, keep)).toBeVisible();
    await button(page, '뒤로').click();
    await expect(count(page)).toHaveText(`${before - 1}개`);
    expect(await shown.first().innerText()).toBe(next);
  });
}
