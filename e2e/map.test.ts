import { drag } from './gestures';
import { expect, test } from './test';

test('a kilometre on the map has the length that searches use', async ({ openApp }) => {
  const page = await openApp({ widget: '지도: 1 km' });
  const pins = page.locator('.map-pin');
  await expect(pins).toHaveCount(2);
  const [start, end] = await Promise.all([pins.nth(0).boundingBox(), pins.nth(1).boundingBox()]);
  const latitude = (37.5662 * Math.PI) / 180;
  const metresPerPoint = (2 * Math.PI * 6371008.8 * Math.cos(latitude)) / (256 * 2 ** (14.5 + 1));
  expect(end!.x - start!.x).toBeCloseTo(1000 / metresPerPoint, 0);
  expect(end!.y).toBeCloseTo(start!.y, 0);
});

test('a drag moves the map without pressing a pin, and a tap presses it', async ({ openApp }) => {
  const page = await openApp({ widget: '지도: 찾은 장소' });
  const pin = page.getByRole('button', { name: /^1위 / });
  const name = (await pin.getAttribute('aria-label'))!.replace(/^1위 | 외 \d+곳$/g, '');
  const pressedPlace = page.getByText(`1. ${name}`);
  const { x, y } = (await pin.boundingBox())!;
  const from = { x: x + 20, y: y + 20 };
  await drag(page, from, { x: from.x + 30, y: from.y + 90 });
  await expect.poll(async () => (await pin.boundingBox())!.y - y).toBeGreaterThan(70);
  await expect(pressedPlace).toBeHidden();
  await pin.tap();
  await expect(pressedPlace).toBeVisible();
});
