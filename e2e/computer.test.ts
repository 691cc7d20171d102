import { findBrowser } from '../scripts/browser';
import { expect, test } from './test';

test.use({
  viewport: { width: 1280, height: 900 },
  hasTouch: false,
  isMobile: false,
  launchOptions: { ...findBrowser(), ignoreDefaultArgs: ['--hide-scrollbars'] },
});

test('on a computer the app runs in a phone frame, and the mouse works like a finger', async ({
  openApp,
}) => {
  const page = await openApp({ link: 'https://nuvico.kr/p/famous' });
  const phone = page.frameLocator('iframe');
  const name = phone.getByRole('heading', { name: '해운대 큰솥국밥' });
  const button = phone.getByRole('button', { name: '길찾기' }).first();
  await button.hover();
  await page.mouse.down();
  const { x, y } = (await button.boundingBox())!;
  await page.mouse.move(x, y - 300, { steps: 10 });
  await expect(name).not.toBeInViewport();
  // The button has scrolled along with the mouse. Releasing the mouse there must not press it.
  await page.mouse.up();
  await page.waitForTimeout(500);
  await expect(phone.getByText('주소 복사')).toHaveCount(0);

  const countScrollbars = phone
    .locator('div')
    .evaluateAll(
      elements =>
        (elements as HTMLElement[]).filter(
          ({ offsetWidth, clientWidth }) => clientWidth > 0 && offsetWidth - clientWidth > 8,
        ).length,
    );
  expect(await countScrollbars).toBe(0);

  await page.setViewportSize({ width: 1280, height: 600 });
  await expect(page.locator('iframe')).toBeInViewport({ ratio: 0.99 });
  // Otherwise the edge of its screen would also show what lies below the current page.
  const { width, height } = (await page.locator('iframe').boundingBox())!;
  expect([width % 1, height % 1]).toEqual([0, 0]);
  await page.setViewportSize({ width: 480, height: 800 });
  await expect(page.getByRole('heading', { name: '해운대 큰솥국밥' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('the phone of a visitor from abroad is in Seoul', async ({ context, openApp }) => {
  await context.setGeolocation({ latitude: 52.52, longitude: 13.405 });
  const page = await openApp();
  await expect(page.frameLocator('iframe').getByText(/^1\. /).first()).toBeVisible();
});

test('a mouse turns the slides one by one', async ({ openApp }) => {
  const page = await openApp({ skipWelcome: false });
  const phone = page.frameLocator('iframe');
  const second = phone.getByText('맛집을 만나보세요');
  const { x, y } = (await phone.getByText('지역 1위 식당을 발견해요').boundingBox())!;
  for (const way of [100, -250]) {
    await page.mouse.move(x, y + 200);
    await page.mouse.down();
    await page.mouse.move(x + way, y + 200, { steps: 10 });
    await page.mouse.up();
  }
  await expect(second).toBeInViewport({ ratio: 1 });
  await second.hover();
  await page.mouse.wheel(300, 0);
  await expect(phone.getByText('기록으로 간직하세요')).toBeInViewport({ ratio: 1 });
});
