import type { Page } from '@playwright/test';
import { drag, pinch } from './finger';
import { expect, test } from './test';

const MIDDLE = { x: 195, y: 400 };
const photo = (page: Page, no: number) => page.getByRole('img', { name: `사진 ${no}/5` });
const thumbnail = (page: Page, no: number) => page.getByRole('button', { name: `사진 ${no}/5` });

async function openPhoto(page: Page, no: number) {
  await thumbnail(page, no).tap();
  await expect(page.getByRole('button', { name: '닫기' })).toBeVisible();
  await expect.poll(async () => (await photo(page, no).boundingBox())?.width).toBe(390);
}
const turnPage = (page: Page, way: -1 | 1) =>
  drag(page, MIDDLE, { ...MIDDLE, x: MIDDLE.x - 150 * way }, { flick: true });

/** Which part of the photo, from 0 to 1 on both sides, lies at a point of the screen. */
async function partAt(page: Page, no: number, { x, y }: typeof MIDDLE) {
  const box = (await photo(page, no).boundingBox())!;
  return [(x - box.x) / box.width, (y - box.y) / box.height];
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a photo opens, pages, zooms and is swept away`, async ({ openApp }) => {
    const page = await openApp({ os, widget: '사진 상자', still: false });
    await openPhoto(page, 2);

    // The second flick comes while the first one still settles.
    await turnPage(page, 1);
    await turnPage(page, 1);
    await expect(page.getByText('4 / 5')).toBeVisible();
    await turnPage(page, -1);
    await expect(page.getByText('3 / 5')).toBeVisible();

    // Each pinch takes hold of what lies under the fingers, also of a photo already magnified.
    for (const fingers of [MIDDLE, { x: 250, y: 320 }]) {
      const before = await partAt(page, 3, fingers);
      const { width } = (await photo(page, 3).boundingBox())!;
      await pinch(page, fingers, 50, 110);
      const after = await partAt(page, 3, fingers);
      expect(after[0]).toBeCloseTo(before[0]!, 1);
      expect(after[1]).toBeCloseTo(before[1]!, 1);
      expect((await photo(page, 3).boundingBox())!.width).toBeGreaterThan(width * 1.1);
    }
    await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();

    // A finger moves the magnified photo and turns no page.
    const { x } = (await photo(page, 3).boundingBox())!;
    await turnPage(page, 1);
    await expect.poll(async () => (await photo(page, 3).boundingBox())!.x).toBeLessThan(x - 100);
    await pinch(page, MIDDLE, 150, 20);
    await expect(page.getByText('3 / 5')).toBeVisible();

    await drag(page, MIDDLE, { ...MIDDLE, y: 550 }, { flick: true });
    await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();
    await expect(thumbnail(page, 3)).toBeInViewport();
  });
}

test('a drag that the phone cuts short slides back', async ({ openApp }) => {
  const page = await openApp({ widget: '사진 상자' });
  await openPhoto(page, 2);
  for (const to of [
    { ...MIDDLE, x: 50 },
    { ...MIDDLE, y: 600 },
  ]) {
    await drag(page, MIDDLE, to, { cutShort: true });
    await expect(page.getByText('2 / 5')).toBeVisible();
    await expect.poll(async () => (await photo(page, 2).boundingBox())!.x).toBe(0);
  }
});

test('a photo that cannot be loaded opens grey, closes again, and comes with a better network', async ({
  openApp,
  page,
  expectErrors,
}) => {
  expectErrors(/Failed to load resource/);
  await page.route(/pictures\/food/, route => route.abort());
  await openApp({ widget: '사진 상자' });
  await openPhoto(page, 2);
  await page.getByRole('button', { name: '닫기' }).click();
  await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();
  await expect(thumbnail(page, 2)).toBeInViewport();
  await expect(thumbnail(page, 2).locator('img')).toBeHidden();
  await page.unroute(/pictures\/food/);
  await expect(thumbnail(page, 2).locator('img')).toBeVisible();
});
