import type { Page } from '@playwright/test';
import { drag } from './gestures';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const place = { kind: 'link', url: 'https://nuvico.kr/p/Ab3' } as const;
const tag = { kind: 'link', url: 'https://nuvico.kr/posts/tag/noodles' } as const;

/** Every page that covers another has this button, from its first frame. */
const back = (page: Page) => page.getByRole('button', { name: '뒤로' });

test('while a page slides in, no second one opens', async ({ openApp, sandbox }) => {
  const page = await openApp({ skipAnimations: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  sandbox.sendToPhone(tag);
  await expect(back(page)).toBeInViewport({ ratio: 1 });
  await back(page).click();
  await expect(back(page)).toHaveCount(0);
});

test('a page slides in from the edge of the screen, even if animation frames are late', async ({
  openApp,
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const requestFrame = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = draw => requestFrame(time => draw(time - 1000));
  });
  await openApp({ skipAnimations: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  const positions = await back(page).evaluate(async button => {
    const lefts = [button.getBoundingClientRect().left];
    while (lefts.length < 30) {
      await new Promise(requestAnimationFrame);
      lefts.push(button.getBoundingClientRect().left);
    }
    return lefts;
  });
  expect(Math.max(...positions)).toBeLessThan(2 * 390);
});

test('on an iPhone a swipe from the edge goes back', async ({ openApp, sandbox }) => {
  const page = await openApp({ os: 'ios', skipAnimations: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  const left = async () => (await back(page).boundingBox())?.x;
  const expectInPlace = () => expect.poll(left).toBe(0);
  await back(page).waitFor({ state: 'attached' });
  await drag(page, { x: 5, y: 400 }, { x: 150, y: 400 }, { stepTime: 50 }); // while it is still sliding in
  await expectInPlace();

  await drag(page, { x: 200, y: 400 }, { x: 380, y: 400 }); // not from the edge
  await drag(page, { x: 5, y: 400 }, { x: 60, y: 400 }); // not far enough
  await expectInPlace();
  await drag(page, { x: 5, y: 400 }, { x: 300, y: 400 });
  await expect(back(page)).toHaveCount(0);
});

test('on an iPhone a sheet closes when a link opens a page', async ({ openApp, sandbox }) => {
  const page = await openApp({ os: 'ios', link: 'https://nuvico.kr/p/famous' });
  await page.getByRole('button', { name: '길찾기' }).first().click();
  const choice = page.getByText('네이버 지도', { exact: true });
  await expect(choice).toBeVisible();
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(tag);
  await expect(choice).toHaveCount(0);
  await expect(page.getByRole('heading', { name: /noodles/ })).toBeVisible();
});

test("each press of Android's back button undoes one step", async ({ openApp, sandbox }) => {
  const page = await openApp({ user: '01000000001' });
  await page.getByRole('tab', { name: '타임라인' }).click();
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(tag);
  await expect(back(page)).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: '리뷰 쓰기' }).click();
  await page.getByText('확인했어요').click();
  await page.getByText('글쓰러 가기').click();
  const review = page.getByRole('textbox', { name: '리뷰' });
  await expect(review).toBeVisible();

  await page.goBack();
  await expect(review).toHaveCount(0);
  await page.goBack();
  await expect(back(page)).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page.getByText('종료하려면 한번 더 누르세요.')).toBeVisible();
});

test('back stays in the preview, even if the tab has a long history', async ({
  openApp,
  page,
  sandbox,
}) => {
  for (let visit = 0; visit < 50; visit++) {
    await page.goto(`${sandbox.url}/sandbox?${visit}`);
    await page.mouse.click(1, 1); // browsers drop pages that nobody has touched first
  }
  await openApp();
  for (const tab of ['타임라인', '홈', '타임라인'])
    await page.getByRole('tab', { name: tab }).click();
  await page.evaluate(() => window.history.go(-2));
  await expect(page.getByText('종료하려면 한번 더 누르세요.')).toBeVisible();
});

test('back returns to the place from another app', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/p/famous' });
  await page.getByRole('button', { name: '전화걸기' }).click();
  const otherApp = page.getByText('tel:');
  await expect(otherApp).toBeVisible();
  await page.goBack();
  await expect(otherApp).toHaveCount(0);
  await expect(back(page)).toBeInViewport({ ratio: 1 });
});

test("pressing back quickly leads to the phone's home screen, and once more leaves the preview", async ({
  openApp,
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}/sandbox`);
  await openApp();
  await page.getByRole('tab', { name: '홈' }).waitFor();
  await page.evaluate(() => {
    window.history.back();
    window.history.back(); // before the app has handled the first
  });
  await page.getByRole('button', { name: '누비코 열기' }).waitFor();
  await page.goBack();
  await expect(page).toHaveURL(/sandbox$/);
});
