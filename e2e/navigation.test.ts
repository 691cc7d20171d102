import type { Page } from '@playwright/test';
import { drag } from './finger';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const place = { kind: 'link', url: 'https://nuvico.kr/p/Ab3' } as const;
const tag = { kind: 'link', url: 'https://nuvico.kr/posts/tag/noodles' } as const;

/** On every page that lies over another, from its first moment on. */
const back = (page: Page) => page.getByRole('button', { name: '뒤로' });

test('a page slides in and takes no second one meanwhile', async ({ openApp, sandbox }) => {
  const page = await openApp({ still: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  sandbox.sendToPhone(tag);
  await expect(back(page)).toBeInViewport({ ratio: 1 });
  await back(page).click();
  await expect(back(page)).toHaveCount(0);
});

test('a page comes from beside the screen, also when a busy computer draws late', async ({
  openApp,
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const askForFrame = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = draw => askForFrame(time => draw(time - 1000));
  });
  await openApp({ still: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  const way = await back(page).evaluate(async button => {
    const lefts = [button.getBoundingClientRect().left];
    while (lefts.length < 30) {
      await new Promise(requestAnimationFrame);
      lefts.push(button.getBoundingClientRect().left);
    }
    return lefts;
  });
  expect(Math.max(...way)).toBeLessThan(2 * 390);
});

test('on an iPhone a swipe from the edge goes back', async ({ openApp, sandbox }) => {
  const page = await openApp({ os: 'ios', still: false });
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(place);
  const left = async () => (await back(page).boundingBox())?.x;
  const expectAtRest = () => expect.poll(left).toBe(0);
  await back(page).waitFor({ state: 'attached' });
  await drag(page, { x: 5, y: 400 }, { x: 150, y: 400 }, { pace: 50 }); // it still slides in
  await expectAtRest();

  await drag(page, { x: 200, y: 400 }, { x: 380, y: 400 }); // not from the edge
  await drag(page, { x: 5, y: 400 }, { x: 60, y: 400 }); // not far enough
  await expectAtRest();
  await drag(page, { x: 5, y: 400 }, { x: 300, y: 400 });
  await expect(back(page)).toHaveCount(0);
});

test("an iPhone's sheet makes way for the page that a link opens", async ({ openApp, sandbox }) => {
  const page = await openApp({ os: 'ios', link: 'https://nuvico.kr/p/famous' });
  await page.getByRole('button', { name: '길찾기' }).first().click();
  const choice = page.getByText('네이버 지도', { exact: true });
  await expect(choice).toBeVisible();
  await waitForListeners(page, sandbox);
  sandbox.sendToPhone(tag);
  await expect(choice).toHaveCount(0);
  await expect(page.getByRole('heading', { name: /noodles/ })).toBeVisible();
});

test("Android's back button undoes one thing a press", async ({ openApp, sandbox }) => {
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

test("quick presses lead to the phone's home screen, and one more leaves the preview", async ({
  openApp,
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}/sandbox`);
  await openApp();
  await page.getByRole('tab', { name: '홈' }).waitFor();
  await page.evaluate(() => {
    window.history.back();
    window.history.back(); // before the app has heard of the first
  });
  await page.getByRole('button', { name: '누비코 열기' }).waitFor();
  await page.goBack();
  await expect(page).toHaveURL(/sandbox$/);
});
