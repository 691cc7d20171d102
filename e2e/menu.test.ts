import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { openCorrection, sendAfterRefusal } from './corrections';
import { drag } from './gestures';
import { text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).last();
const entry = (page: Page, words: string) => page.getByRole('button', { name: words, exact: true });

const menuOf = ({ world }: Sandbox, gid: string) =>
  [...world.places.values()].find(place => place.gid === gid)!.menu;

async function openMenu(page: Page) {
  await openCorrection(page, '메뉴 수정');
  await expect(text(page, '메뉴 추가')).toBeVisible();
}

/** Drags a row by its handle to the position of another. */
async function dragTo(page: Page, row: Locator, other: Locator) {
  const from = (await row.boundingBox())!;
  const to = (await other.boundingBox())!;
  const handle = { x: from.x + 25, y: from.y + from.height / 2 };
  await drag(page, handle, { ...handle, y: to.y + to.height / 2 }, { holdTime: 600, stepTime: 50 });
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: dishes are changed, deleted and reordered`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/snackbar' });
    const [first, second, third, ...rest] = menuOf(sandbox, 'snackbar');
    await openMenu(page);
    await entry(page, '참치김밥 4,500').click();
    await expect(field(page, '금액')).toHaveValue('4500');
    await field(page, '메뉴명').fill('참치마요김밥');
    await field(page, '금액').fill('5,000');
    // The typed text is kept, whether one leaves with a swipe or the back button.
    if (os === 'ios') await drag(page, { x: 5, y: 300 }, { x: 300, y: 300 });
    else {
      await page.goBack(); // closes the keyboard
      await expect(field(page, '금액')).not.toBeFocused();
      await page.goBack();
    }
    await expect(entry(page, '참치마요김밥 5,000')).toBeVisible();

    await entry(page, '치즈김밥 4,500').click();
    await text(page, '삭제하기').click();
    await expect(entry(page, '치즈김밥 4,500')).toHaveCount(0);
    await dragTo(page, entry(page, '김치김밥 4,500'), entry(page, '참치마요김밥 5,000'));
    await sendAfterRefusal(page, sandbox);
    expect(second!.name).toBe('치즈김밥');
    const changed = { ...first!, name: '참치마요김밥', price: 5000 };
    expect(menuOf(sandbox, 'snackbar')).toEqual([third, changed, ...rest]);
    await expect(page.getByText('5,000원')).toBeVisible();
  });

  test(`${os}: a first dish is added, with a price range`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/empty' });
    await openMenu(page);
    await expect(page.getByText('등록된 메뉴가 없습니다.')).toBeVisible();
    await text(page, '메뉴 추가').click();
    await field(page, '메뉴명').fill('쑥차');
    await field(page, '금액').click();
    await expect(text(page, '추가하기')).toBeInViewport({ ratio: 1 }); // above the number pad
    await field(page, '금액').fill('7000');
    await text(page, '단일가격').click();
    const wheel = page.getByRole('slider', { name: '가격종류' });
    await wheel.getByText('구간가격').click();
    await expect(wheel).toHaveAttribute('aria-valuetext', '구간가격');
    await page.getByRole('dialog').getByText('완료').click();
    await expect(field(page, '최소금액')).toBeFocused();
    await page.keyboard.type('7000');
    await field(page, '최대금액').fill('9000');
    await text(page, '추가하기').click();
    await expect(entry(page, '쑥차 7,000~9,000')).toBeVisible();
    await sendAfterRefusal(page, sandbox);
    await expect(page.getByText('7,000~9,000원')).toBeVisible();
  });
}
