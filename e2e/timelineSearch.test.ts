/*
 * Checks the search of the timeline: suggestions while typing, results after the search key, and
 * the history of what was opened or searched. `fill` alone asks for suggestions, while `search`
 * also presses Enter and leads to results. Most tests begin with `openSearch`, and what they open
 * goes into the history that later steps rely on. Failures are limited to one kind of request, so
 * that the rest of the screen keeps working.
 */
import type { Page } from '@playwright/test';
import { drag, tapTwice } from './gestures';
import type { OpenOptions } from './openApp';
import { replacePhotos } from './replacePhotos';
import { expect, test } from './test';

type OpenApp = (options?: OpenOptions) => Promise<Page>;

const field = (page: Page) => page.getByRole('searchbox');
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/**
 * Takes the first match, as a name can fit several rows.
 */
const row = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
/** The last match, since the timeline below shows a number of reviews too. */
const resultCount = (page: Page, text: RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

test.beforeEach(({ page }) => replacePhotos(page));

async function openSearch(openApp: OpenApp, os: 'android' | 'ios' = 'android') {
  const page = await openApp({ os, user: '01000000001' });
  await page.getByRole('tab', { name: '타임라인' }).tap();
  await page.getByRole('button', { name: '검색', exact: true }).tap();
  // The field has the focus without a tap, so typing can begin at once.
  await expect(field(page)).toBeFocused();
  return page;
}

/**
 * Opens a row and comes back to the search. The hidden field proves that the other page really
 * opened before the test goes back.
 */
async function openAndReturn(page: Page, name: string | RegExp) {
  await row(page, name).tap();
  await expect(field(page)).toBeHidden();
  await page.getByRole('button', { name: '뒤로' }).tap();
  await expect(field(page)).toBeVisible();
}

async function search(page: Page, text: string) {
  await field(page).fill(text);
  await field(page).press('Enter');
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: three letters find a friend, who then appears in the history`, async ({
    openApp,
  }) => {
    const page = await openSearch(openApp, os);
    await expect(page.getByText('검색 기록이 없습니다.')).toBeVisible();
    await field(page).fill('이도윤');
    await openAndReturn(page, /@some\.one/);
    await field(page).fill('seo');
    await openAndReturn(page, /@seoa_0412.*내가 팔로우함/);

    await field(page).fill('');
    const people = page.getByRole('button', { name: /@/ });
    // A list in `toHaveText` fixes both the number and the order of the rows: the user opened last
    // comes first.
    await expect(people).toHaveText([/seoa_0412/, /some\.one/]);
    await openAndReturn(page, /@some\.one/);
    // Opening a user again moves the entry to the front and adds no second one.
    await expect(people).toHaveText([/some\.one/, /seoa_0412/]);

    // Two entries are left and both must go: the first tap deletes the upper row, the second the
    // one that moved up.
    await tapTwice(page, row(page, '이도윤 삭제'), 250);
    await expect(page.getByText('검색 기록이 없습니다.')).toBeVisible();
  });

  test(`${os}: reviews are found by tag, by keyword and with the search key`, async ({
    openApp,
  }) => {
    const page = await openSearch(openApp, os);
    await tab(page, '리뷰').tap();
    // These are the stages of typing 파스타 on a Korean keyboard. The middle one, 팟, is not the
    // beginning of the word, yet the suggestion has to stay.
    for (const text of ['파', '팟', '파스']) {
      await field(page).fill(text);
      await expect(row(page, /파스타 리뷰 태그/)).toBeVisible();
    }
    await openAndReturn(page, /파스타 리뷰 태그/);
    await row(page, /파스타 키워드/).tap();
    await expect(field(page)).toHaveValue('파스타');
    // The pattern requires a count above zero, unlike `\d+` in the checks below, which also
    // accepts 0.
    await expect(resultCount(page, /^리뷰 [1-9]\d*개$/)).toBeVisible();

    // Tapping the field shows suggestions again. The other tabs search for the same text.
    await field(page).tap();
    await expect(row(page, /파스타 리뷰 태그/)).toBeVisible();
    await search(page, '라면');
    await expect(resultCount(page, /^리뷰 \d+개$/)).toBeVisible();
    await tab(page, '상품').tap();
    await expect(resultCount(page, /^상품 \d+개$/)).toBeVisible();
    await tab(page, '사용자').tap();
    await expect(page.getByText('검색된 사용자가 없습니다.')).toBeVisible();

    await tab(page, '상품').tap();
    await field(page).tap();
    await field(page).fill('');
    // The tab showed results for 라면 before, but that text was typed under another tab and left no
    // entry here.
    await expect(page.getByText('검색 기록이 없습니다.')).toBeVisible();
    await tab(page, '리뷰').tap();
    const deletions = page.getByRole('button', { name: / 삭제$/ });
    // The entries are the tag that was opened, the keyword 파스타 and the typed 라면.
    await expect(deletions).toHaveCount(3);
    await row(page, '라면 삭제').tap();
    await row(page, '파스타 삭제').tap();
    await expect(deletions).toHaveCount(1);
    await row(page, '파스타').tap();
    await expect(resultCount(page, /^리뷰 \d+개$/)).toBeVisible(); // the entry for the search, not for the tag
  });

  test(`${os}: items are sorted in the chosen order`, async ({
    openApp,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/status of 500/);
    const page = await openSearch(openApp, os);
    await tab(page, '상품').tap();
    await search(page, '라면');
    const found = page.getByRole('button', { name: /리뷰 \d+개/ });
    await expect(resultCount(page, /^상품 \d+개$/)).toBeVisible();
    const first = async () => (await found.first().textContent())!;
    // Kept for comparison: the first row in the order used before any choice.
    const popular = await first();

    async function choose(order: string) {
      // Finds the button by the ending that the names of the orders share, such as 최신순 and 가나다순,
      // so it works whichever order is set.
      await page.getByRole('button', { name: /순$/ }).tap();
      const dialog = page.getByRole('dialog');
      await dialog.getByText(order).tap();
      await dialog.getByRole('button', { name: '완료' }).tap();
      await expect(dialog).toBeHidden();
    }
    await choose('최신순');
    await expect(page.getByRole('button', { name: '최신순' })).toBeVisible();
    expect(await first()).not.toBe(popular);

    // Set before the choice, so that the request for the new order is the one that fails.
    sandbox.setTrouble({ responses: 'error', only: 'searchItems' });
    await choose('가나다순');
    await page.getByText('다시 시도').waitFor();
    // The rows in the old order must not stay, as they would contradict the order just chosen.
    await expect(found).toHaveCount(0);
    sandbox.setTrouble({ responses: 'normal' });
    await page.getByText('다시 시도').tap();
    // Trying again keeps the order whose request failed and does not fall back to 최신순.
    await expect(page.getByRole('button', { name: '가나다순' })).toBeVisible();
    expect(await first()).toMatch(/^김치콩나물면|^대파가득라면/);
    await openAndReturn(page, /리뷰 \d+개/);
  });

  test(`${os}: pinning a place in one review updates the next`, async ({ openApp }) => {
    const page = await openSearch(openApp, os);
    await tab(page, '리뷰').tap();
    await search(page, '해운대 큰솥국밥');
    await expect(resultCount(page, /^리뷰 \d+개$/)).toBeVisible();
    // Matches both states of the button. With the unpinned name alone, a pinned review would drop
    // out, and `nth(1)` would mean a different one.
    const pins = page.getByRole('button', { name: /^핀하기$|^핀 삭제하기$/ });
    await expect(pins.nth(1)).toBeAttached();
    await pins.first().tap();
    // Only the first button was tapped, so the second can change only if both reviews share the
    // state of the place.
    await expect(pins.nth(1)).toHaveAccessibleName('핀 삭제하기');
  });
}

test('the suggestions match the text even if responses overtake each other', async ({
  openApp,
  sandbox,
}) => {
  const page = await openSearch(openApp);
  await tab(page, '상품').tap();
  sandbox.setTrouble({ outOfOrder: true, only: 'autocompleteItems' });
  // Some texts come back after others, so a late response can belong to an earlier text. The last
  // one, 우유, has to win over 막걸 just before it.
  for (const text of ['라', '라면', '라', '우', '우유', '막걸', '우유']) {
    await field(page).fill(text);
    await page.waitForTimeout(250); // long enough to send a request for each text
  }
  await expect(row(page, /^초코우유/)).toBeVisible();
  await page.waitForTimeout(1700); // until the late responses have arrived
  // The same check as before the wait, since an overtaken response would replace the rows only
  // now.
  await expect(row(page, /^초코우유/)).toBeVisible();
  await expect(row(page, /막걸리/)).toBeHidden();
});

test('failed searches can be repeated', async ({ openApp, sandbox, expectErrors }) => {
  expectErrors(/status of 500/);
  const page = await openSearch(openApp);
  const fail = (only: string) => sandbox.setTrouble({ responses: 'error', only });
  // The sandbox answers normally again before the tap, or the repeated request would fail too.
  const retry = async () => {
    await page.getByText('다시 시도').waitFor();
    sandbox.setTrouble({ responses: 'normal' });
    await page.getByText('다시 시도').tap();
  };

  // For users, the error replaces the rows for the previous text.
  await field(page).fill('이도');
  await row(page, /@some\.one/).waitFor();
  // Set between the two texts, so that the first one has rows which the error can replace.
  fail('autocompleteUsers');
  await field(page).fill('이도윤');
  await retry();
  await row(page, /@some\.one/).waitFor();

  await tab(page, '리뷰').tap();
  fail('searchPosts');
  await search(page, '맛');
  await retry();
  await expect(resultCount(page, /^리뷰 \d+개$/)).toBeVisible();

  // The next page is requested again with the next drag.
  const results: boolean[] = [];
  // Requests for a further page are told apart by `after: ` in their body. The list records for
  // each response whether it succeeded.
  page.on('response', response => {
    if (response.request().postData()?.includes('after: ')) results.push(response.ok());
  });
  // Keeps dragging until a response with the wanted outcome has arrived. The loop has no limit of
  // its own, so without such a response it runs until the test times out.
  const scrollUntil = async (isOk: boolean) => {
    while (!results.includes(isOk)) {
      await drag(page, { x: 195, y: 650 }, { x: 195, y: 150 }, { flick: true });
    }
  };
  fail('searchPosts');
  await scrollUntil(false);
  sandbox.setTrouble({ responses: 'normal' });
  // The failure must not end the paging: further drags have to bring a page that loads.
  await scrollUntil(true);
});
