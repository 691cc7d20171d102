import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { expect, test } from './test';

const place = { kind: 'link', url: 'https://nuvico.kr/p/Ab3' } as const;
const tag = { kind: 'link', url: 'https://nuvico.kr/posts/tag/noodles' } as const;

/** The phone hears of links from outside some seconds after the start. */
const listens = (sandbox: Sandbox) => expect.poll(() => sandbox.state().phones).toBe(1);

/** Draws a finger over the screen. */
async function swipe(page: Page, from: number, to: number) {
  const finger = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y: 400 }],
    });
  await send('touchStart', from);
  for (let step = 1; step <= 10; step += 1) {
    await send('touchMove', from + ((to - from) * step) / 10);
    await page.waitForTimeout(16);
  }
  await send('touchEnd');
}

test('a page slides in and takes no second one meanwhile', async ({ openApp, sandbox }) => {
  const page = await openApp({ still: false });
  await listens(sandbox);
  sandbox.sendToPhone(place);
  sandbox.sendToPhone(tag);
  await expect(page.getByText('장소', { exact: true })).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: '뒤로' }).click();
  await expect(page.getByText('장소', { exact: true })).toHaveCount(0);
  await expect(page.getByText('태그', { exact: true })).toHaveCount(0);
});

test('on an iPhone a swipe from the edge goes back', async ({ openApp, sandbox }) => {
  const page = await openApp({ os: 'ios', still: false });
  await listens(sandbox);
  sandbox.sendToPhone(place);
  const title = page.getByText('장소', { exact: true });
  await expect(title).toBeInViewport({ ratio: 1 });
  await page.waitForTimeout(400);

  await swipe(page, 200, 380); // not from the edge
  await swipe(page, 5, 60); // not far enough
  await page.waitForTimeout(400);
  await expect(title).toBeInViewport({ ratio: 1 });
  await swipe(page, 5, 300);
  await expect(title).toHaveCount(0);
});

test("Android's back button undoes one thing a press", async ({ openApp, sandbox }) => {
  const page = await openApp();
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByText('로그인', { exact: true }).click();
  await expect(page.getByRole('tab', { name: '알림' })).toBeVisible();
  await page.getByRole('tab', { name: '타임라인' }).click();
  await listens(sandbox);
  sandbox.sendToPhone(place);
  await expect(page.getByText('장소', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '리뷰 쓰기' }).click();
  await expect(page.getByText('리뷰 쓰기', { exact: true })).toBeVisible();

  await page.goBack();
  await expect(page.getByText('리뷰 쓰기', { exact: true })).toHaveCount(0);
  await page.goBack();
  await expect(page.getByText('장소', { exact: true })).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page.getByText('종료하려면 한번 더 누르세요.')).toBeVisible();
});
