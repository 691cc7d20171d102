/*
 * Checks what a place's page leads to: its photo grid with the viewer, the friends who rated or
 * pinned it, the user's own reviews, and the map. Both tests open the same place by a link, as the
 * same user. Positions and widths are polled, since photos and the map move for a while after a
 * gesture.
 */
import { drag } from './gestures';
import { cell, closeIntoCell, turnPage } from './gallery';
import { expect, test } from './test';

const famous = { user: '01000000001', link: 'https://nuvico.kr/p/famous' };

for (const os of ['android', 'ios'] as const) {
  test(`${os}: photos are sorted by kind, and return to their cell when the viewer closes`, async ({
    openApp,
  }) => {
    const page = await openApp({ ...famous, os, skipAnimations: false });
    await page.getByRole('button', { name: '음식 사진' }).tap();
    await expect(page.getByRole('tab', { name: /^음식/ })).toHaveAttribute('aria-selected', 'true');

    // The grid scrolls along with the viewer, to a row that was below the screen.
    await cell(page, 14).tap();
    const photo = (no: number) => page.getByRole('img', { name: `사진 ${no}/48` });
    await expect.poll(async () => (await photo(14).boundingBox())?.width).toBe(390);
    for (const no of [15, 16, 17, 18, 19]) {
      await turnPage(page, 1);
      // An x of 0 means that the photo has settled, so the next turn starts from rest.
      await expect.poll(async () => (await photo(no).boundingBox())?.x).toBe(0);
    }
    // Opened from cell 14 and turned five times, the viewer has to close into cell 19 of 48.
    await closeIntoCell(page, 19, 48);

    // The photo of the shop front does not belong to a review.
    const outside = page.getByRole('tab', { name: /^외부/ });
    // The tab's label contains the number of its photos, which is also the number of the last
    // cell: a label with 7 makes `last` 7.
    const last = Number(/\d+/.exec(await outside.innerText()));
    await outside.tap();
    await cell(page, last).tap();
    await expect(page.getByRole('img', { name: `사진 ${last}/${last}` })).toBeVisible();
    await expect(page.getByText(/^\S+님의 리뷰$/)).toBeHidden();
    await page.getByRole('button', { name: '닫기' }).last().tap();
  });

  test(`${os}: a place's page leads to friends, the map and one's own reviews`, async ({
    openApp,
  }) => {
    const page = await openApp({ ...famous, os });
    await page.getByText('25명의 평균 평점').tap();
    await expect(page.getByText('최근 평가순')).toBeVisible();
    // Finds the rows by the rating at the end of their names, such as "4.5".
    const rows = page.getByRole('button', { name: /\d\.\d$/ });
    await expect(rows.first()).toBeVisible();
    for (let turn = 0; turn < 3; turn += 1)
      await drag(page, { x: 195, y: 700 }, { x: 195, y: 100 });
    // Counts different texts, so at least six distinct rows are needed and repeated ones do not
    // help.
    await expect.poll(async () => new Set(await rows.allTextContents()).size).toBeGreaterThan(5);
    await page.getByRole('tab', { name: '핀한 친구' }).tap();
    await expect(page.getByText('최근 핀순')).toBeVisible();
    // The pages below have stayed in the document, so the last "back" button is that of the top
    // page.
    await page.getByRole('button', { name: '뒤로' }).last().tap();

    await page.getByText('님의 리뷰 11개 보기').tap();
    await expect(page.getByRole('heading', { name: '김하늘님의 리뷰' })).toBeVisible();
    await expect(page.getByRole('article').first()).toBeVisible();
    await page.getByRole('button', { name: '뒤로' }).last().tap();

    await page.getByRole('button', { name: /^부산 해운대구/ }).tap();
    // Until the map has opened, the last pin is one of the home map.
    await page.getByRole('button', { name: '지도앱 열기' }).waitFor();
    const pin = page.locator('.map-pin').last();
    // The position before the drag, to which the pin has to return.
    const { x, y } = (await pin.boundingBox())!;
    await drag(page, { x: 195, y: 500 }, { x: 150, y: 400 });
    // The drag goes up by 100 pixels and the pin has to follow by more than 50. Without this
    // check, the return below could pass on a map that had not moved.
    await expect.poll(async () => (await pin.boundingBox())!.y).toBeLessThan(y - 50);
    await page.getByRole('button', { name: '장소 위치' }).tap();
    // Rounding accepts a difference of about half a pixel, as does the check of x with zero
    // digits.
    await expect.poll(async () => Math.round((await pin.boundingBox())!.y - y)).toBe(0);
    expect((await pin.boundingBox())!.x).toBeCloseTo(x, 0);
    await page.getByRole('button', { name: '지도앱 열기' }).tap();
    await expect(page.getByText('카카오맵')).toBeVisible();
  });
}
