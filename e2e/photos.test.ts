/*
 * Exercises a full-screen photo viewer with touch gestures, using a widget with five photos
 * instead of the whole app. A test taps a thumbnail, waits until the photo is as wide as the
 * screen, and then swipes, pinches or closes it. Results are read from the page counter and from
 * the bounding box of the image. Thumbnail and enlarged photo share an accessible name and differ
 * by role, button or image.
 */
import type { Page } from '@playwright/test';
import { turnPage } from './gallery';
import { drag, pinch } from './gestures';
import { expect, test } from './test';

const CENTRE = { x: 195, y: 400 };
const photo = (page: Page, no: number) => page.getByRole('img', { name: `사진 ${no}/5` });
const thumbnail = (page: Page, no: number) => page.getByRole('button', { name: `사진 ${no}/5` });

async function openPhoto(page: Page, no: number) {
  await thumbnail(page, no).tap();
  await expect(page.getByRole('button', { name: '닫기' })).toBeVisible();
  // Polls because the photo may still be growing, and its box is null while it is not visible. 390
  // is the width of the emulated screen.
  await expect.poll(async () => (await photo(page, no).boundingBox())?.width).toBe(390);
}

/** The position within the photo, from 0 to 1 in both directions, that is shown at a point of the screen. */
async function positionInPhoto(page: Page, no: number, { x, y }: typeof CENTRE) {
  const box = (await photo(page, no).boundingBox())!;
  // For example, if the photo is 780 wide and its left edge is at -195, the screen's x of 195
  // gives (195 + 195) / 780 = 0.5, the middle of the photo.
  return [(x - box.x) / box.width, (y - box.y) / box.height];
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a photo can be opened, swiped, zoomed and swiped away`, async ({ openApp }) => {
    const page = await openApp({ os, widget: '사진 상자', skipAnimations: false });
    await openPhoto(page, 2);

    // The second flick starts while the first is still settling.
    await turnPage(page, 1);
    await turnPage(page, 1);
    await expect(page.getByText('4 / 5')).toBeVisible();
    // 2 + 1 + 1 - 1 = 3, so photo 3 is the one that the steps below measure.
    await turnPage(page, -1);
    await expect(page.getByText('3 / 5')).toBeVisible();

    // Each pinch zooms around the point between the fingers, even if the photo is already zoomed in.
    for (const fingers of [CENTRE, { x: 250, y: 320 }]) {
      const before = await positionInPhoto(page, 3, fingers);
      const { width } = (await photo(page, 3).boundingBox())!;
      await pinch(page, fingers, 50, 110);
      const after = await positionInPhoto(page, 3, fingers);
      // One digit of precision allows a difference of less than 0.05, or 5% of the photo's size.
      expect(after[0]).toBeCloseTo(before[0]!, 1);
      expect(after[1]).toBeCloseTo(before[1]!, 1);
      // `width` is read anew in each round, so the second pinch has to enlarge a photo that is
      // already enlarged.
      expect((await photo(page, 3).boundingBox())!.width).toBeGreaterThan(width * 1.1);
    }
    await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();

    // On a zoomed photo, a drag moves the photo instead of changing it.
    const { x } = (await photo(page, 3).boundingBox())!;
    await turnPage(page, 1);
    // The gesture that changed the photo before now has to shift it: from x = -200, say, to less
    // than -300.
    await expect.poll(async () => (await photo(page, 3).boundingBox())!.x).toBeLessThan(x - 100);
    await pinch(page, CENTRE, 150, 20);
    await expect(page.getByText('3 / 5')).toBeVisible();

    await drag(page, CENTRE, { ...CENTRE, y: 550 }, { flick: true });
    await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();
    // The viewer was opened from thumbnail 2, but has to return to the photo shown last.
    await expect(thumbnail(page, 3)).toBeInViewport();
  });
}

test('a photo returns to its place if the system cancels the drag', async ({ openApp }) => {
  const page = await openApp({ widget: '사진 상자' });
  await openPhoto(page, 2);
  for (const to of [
    { ...CENTRE, x: 50 },
    { ...CENTRE, y: 600 },
  ]) {
    await drag(page, CENTRE, to, { isCancelled: true });
    await expect(page.getByText('2 / 5')).toBeVisible();
    await expect.poll(async () => (await photo(page, 2).boundingBox())!.x).toBe(0);
  }
});

test('a photo that fails to load can be opened and closed, and loads once the network works', async ({
  openApp,
  page,
  expectErrors,
}) => {
  expectErrors(/Failed to load resource/);
  // Set up before the app opens, so that the first requests for the pictures fail too.
  await page.route(/pictures\/food/, route => route.abort());
  await openApp({ widget: '사진 상자' });
  await openPhoto(page, 2);
  await page.getByRole('button', { name: '닫기' }).click();
  await expect(page.getByRole('button', { name: '닫기' })).toBeHidden();
  await expect(thumbnail(page, 2)).toBeInViewport();
  await expect(thumbnail(page, 2).locator('img')).toBeHidden();
  // Nothing is reloaded or tapped after this, so the thumbnail has to recover by itself.
  await page.unroute(/pictures\/food/);
  await expect(thumbnail(page, 2).locator('img')).toBeVisible();
});
