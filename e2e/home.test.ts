import type { Locator, Page } from '@playwright/test';
import { drag } from './gestures';
import { expect, test } from './test';

/** The horizontal centre of the screen. */
const CENTRE = 195;
const GANGNAM = { latitude: 37.4979, longitude: 127.0276 };

const row = (page: Page, no: number) => page.getByText(new RegExp(`^${no}\\. `)).first();
const grabber = (page: Page) => page.getByText(/^(베스트 맛집|검색 결과)$/);

/** The distance between the sheet's header and the top of the screen. */
async function sheetTop(page: Page): Promise<number> {
  return (await grabber(page).boundingBox())?.y ?? Number.NaN;
}
async function expectSheet(page: Page, position: 'closed' | 'half open' | 'open') {
  const [from, to] = { closed: [100, 200], 'half open': [400, 520], open: [620, 720] }[position];
  await expect
    .poll(async () => {
      const top = await sheetTop(page);
      return top > from! && top < to! ? position : top;
    })
    .toBe(position);
}

async function dragSheet(page: Page, distance: number) {
  const y = await sheetTop(page);
  await drag(page, { x: CENTRE, y }, { x: CENTRE, y: y + distance });
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the sheet snaps to three positions, dragged by its header or its list`, async ({
    openApp,
  }) => {
    const page = await openApp({ os });
    await row(page, 1).waitFor();
    await expectSheet(page, 'half open');

    await dragSheet(page, 250);
    await expectSheet(page, 'open');
    await dragSheet(page, -250);
    await expectSheet(page, 'half open');

    // The drag first moves the sheet up; only the rest of it scrolls the list.
    const y = 640;
    await drag(page, { x: CENTRE, y }, { x: CENTRE, y: y - 250 });
    await expectSheet(page, 'closed');
    await expect(row(page, 1)).toBeInViewport();
    await drag(page, { x: CENTRE, y }, { x: CENTRE, y: y - 400 });
    await expect(row(page, 1)).not.toBeInViewport();

    // In the other direction, the list scrolls first, then the sheet moves.
    await drag(page, { x: CENTRE, y: 300 }, { x: CENTRE, y: 500 });
    await expectSheet(page, 'closed');
    await drag(page, { x: CENTRE, y: 300 }, { x: CENTRE, y: 790 });
    await expectSheet(page, 'half open');
    await expect(row(page, 1)).toBeInViewport();
  });
}

test('the first list shows places around the user', async ({ openApp, context }) => {
  await context.setGeolocation(GANGNAM);
  const page = await openApp();
  await expect(page.getByText(/^강남구 /).first()).toBeVisible();
  await expect(page.getByRole('button', { name: '현 지도에서 재검색' })).toBeHidden();
});

test('without a location the list shows places in the centre of Seoul', async ({
  openApp,
  context,
}) => {
  await context.clearPermissions();
  const page = await openApp();
  await expect(page.getByText('현재 위치를 알 수 없습니다')).toBeVisible();
  await page.getByText('닫기').click();
  await expect(row(page, 1)).toBeVisible();
});

test('the location button follows the user, then the heading, then turns the map north again', async ({
  openApp,
  context,
}) => {
  const page = await openApp();
  await row(page, 1).waitFor();
  const button = page.getByRole('button', { name: /^(현 위치|북쪽을 위로)$/ });
  await button.tap();
  const searchAgain = page.getByRole('button', { name: '현 지도에서 재검색' });
  await searchAgain.waitFor();
  await context.setGeolocation(GANGNAM);
  await expect(page.getByRole('button', { name: /^\d+위 / }).first()).not.toBeInViewport();
  await button.tap();
  await expect(button).toHaveAccessibleName('북쪽을 위로');
  await page.waitForTimeout(600); // two quick taps would count as one
  await button.tap();
  await expect(button).toHaveAccessibleName('현 위치');
  await searchAgain.tap();
  await expect(page.getByText(/^강남구 /).first()).toBeVisible();
});

test('after moving the map one can search there', async ({ openApp, sandbox, expectErrors }) => {
  expectErrors(/status of 500/);
  const page = await openApp();
  await row(page, 1).waitFor();
  const first = await row(page, 1).textContent();
  await drag(page, { x: CENTRE, y: 400 }, { x: CENTRE, y: 180 });
  await drag(page, { x: CENTRE, y: 400 }, { x: CENTRE, y: 180 });

  sandbox.setTrouble({ responses: 'error', only: 'fetchRestaurants' });
  const searchAgain = page.getByText('현 지도에서 재검색');
  await searchAgain.click();
  await expect(searchAgain).toBeVisible();
  sandbox.setTrouble({ responses: 'normal' });
  await searchAgain.click();
  await expect(searchAgain).toBeHidden();
  await expectSheet(page, 'open');
  await expect(row(page, 1)).not.toHaveText(first!);
});

/** Presses a pin by script, because another pin may cover it. Returns its rank. */
async function tapPin(pin: Locator) {
  const rank = Number.parseInt((await pin.getAttribute('aria-label'))!, 10);
  await pin.dispatchEvent('click');
  return rank;
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a pin opens the card of its place, and swiping the cards selects other pins`, async ({
    openApp,
  }) => {
    const page = await openApp({ os });
    const singlePlacePins = page.getByRole('button', { name: /^\d+위 (?!.* 외 \d+곳$)/ });
    const sharedPins = page.getByRole('button', { name: / 외 \d+곳$/ });
    const card = row; // cards come before the rows of the list
    const locationButton = page.getByRole('button', { name: '현 위치' });

    const first = await tapPin(singlePlacePins.first());
    await expect(card(page, first)).toBeInViewport();
    await expect(locationButton).toBeHidden();
    await drag(page, { x: 300, y: 650 }, { x: 60, y: 650 }, { flick: true });
    await expect(card(page, first + 1)).toBeInViewport();
    await expect(card(page, first)).not.toBeInViewport();
    await expect(card(page, await tapPin(singlePlacePins.last()))).toBeInViewport();

    // Dragging up the sheet below the cards opens the list again.
    await drag(page, { x: CENTRE, y: 752 }, { x: CENTRE, y: 660 });
    await expectSheet(page, 'half open');
    await expect(locationButton).toBeVisible();

    await tapPin(sharedPins.first());
    const places = page.getByRole('dialog').getByRole('button', { name: /^\d+\. / });
    const chosen = (await places.last().textContent())!.split('.')[0]!;
    await places.last().tap();
    await expect(card(page, Number(chosen))).toBeInViewport();
    await expect(page.getByRole('dialog')).toBeHidden(); // until then it covers the map
    await page.touchscreen.tap(CENTRE, 440);
    await expectSheet(page, 'open');
  });
}

test('the Tab key moves neither the map nor the sheet', async ({ openApp }) => {
  const page = await openApp();
  await row(page, 3).waitFor({ state: 'attached' });
  const top = await sheetTop(page);
  for (let presses = 0; presses < 45; presses += 1) await page.keyboard.press('Tab');
  expect(await sheetTop(page)).toBe(top);
});

test('the search shows nearby neighbourhoods even if the app starts with the pinned places', async ({
  openApp,
}) => {
  const page = await openApp({ user: '01000000001' });
  await page.getByRole('tab', { name: '내가 핀한' }).tap();
  await page.reload();
  await page.getByRole('searchbox').click();
  await expect(page.getByText('주변 동네')).toBeVisible();
});

test('pinned places that fail to load can be loaded again', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  sandbox.setTrouble({ responses: 'error', only: 'pinnedPlaces(' });
  const page = await openApp({ user: '01000000001' });
  await page.getByRole('tab', { name: '내가 핀한' }).tap();
  const retryButton = page.getByRole('button', { name: '다시 시도' });
  await retryButton.waitFor();
  sandbox.setTrouble({ responses: 'normal' });
  await retryButton.tap();
  await expect(retryButton).toBeHidden();
  await expect(page.getByRole('button', { name: /^핀한 장소/ }).first()).toBeVisible();
});

test('a typed search finds a neighbourhood or places, and the back button undoes each step', async ({
  openApp,
}) => {
  const page = await openApp();
  await row(page, 1).waitFor();
  const field = page.getByRole('searchbox');
  const search = async (text: string) => {
    await field.click();
    await field.fill(text);
    await field.press('Enter');
  };

  await search('성수');
  await expect(page.getByText(/성동구 성수동/).first()).toBeVisible();
  await expect(field).toHaveValue('');

  await search('국밥');
  await expect(field).toHaveValue('국밥');
  await row(page, 1).waitFor();
  await dragSheet(page, -350);
  await expectSheet(page, 'closed');

  await field.click();
  await page.goBack(); // closes the keyboard
  await page.goBack(); // ends the search
  await expect(row(page, 1)).toBeVisible();
  await expectSheet(page, 'closed');
  await page.goBack();
  await expectSheet(page, 'half open');
  await expect(field).toHaveValue('');
  await page.goBack();
  await expect(page.getByText('종료하려면 한번 더 누르세요.')).toBeVisible();
});

test('a late response does not replace a newer list', async ({ openApp, sandbox }) => {
  const page = await openApp();
  await row(page, 1).waitFor();
  sandbox.setTrouble({ delay: 1500, only: '카페' });
  await page.getByRole('button', { name: '카페', exact: true }).click();
  await page.getByRole('button', { name: '검색 닫기' }).click();
  const list = await row(page, 1).textContent();
  await page.waitForTimeout(2000);
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect(row(page, 1)).toHaveText(list!);
});
