/*
 * Checks what a launch leads to: welcome slides, the tab that was open before, a notice about
 * maintenance or an update, or a linked page. Trouble is set on the sandbox before `openApp`, so
 * that the app meets it with its first requests.
 */
import { expect, test } from './test';

test('the welcome slides show only at the first start', async ({ openApp, sandbox }) => {
  const page = await openApp({ skipWelcome: false });
  await expect(page.getByText('지역 1위 식당을 발견해요')).toBeInViewport();
  await page.getByText('누비코 시작하기').scrollIntoViewIfNeeded();
  // The last slide offers the start button instead of a way to skip.
  await expect(page.getByText('Skip')).toBeHidden();
  await page.getByText('누비코 시작하기').click();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
  // Usage events from the slides do not name the page below them.
  const pressed = [null, 'log', null, null, 'button_pressed', 'start', {}, expect.any(String)];
  await expect.poll(() => sandbox.usageEvents).toContainEqual(pressed);

  await page.getByRole('tab', { name: '타임라인' }).click();
  // Stored data survives a reload, so this is a second start, which has to go straight to the tab
  // chosen before.
  await page.reload();
  await expect(page.getByRole('tab', { name: '타임라인' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  // The map is created while the timeline is open, when it has no size yet.
  await page.getByLabel('현 위치').waitFor({ state: 'attached' });
  await page.getByRole('tab', { name: '홈' }).click();
  await expect(page.getByText(/^1\. /).first()).toBeVisible();
});

test('the app can be started again after the server was down', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  // The browser logs the 404 as a console error, which would fail the test through the automatic
  // `expectErrors` fixture.
  expectErrors(/status of 404/);
  sandbox.setTrouble({ responses: 'down' });
  const page = await openApp();
  await expect(page.getByText('지금은 시스템 점검 중입니다.')).toBeVisible();
  sandbox.setTrouble({ responses: 'normal' });
  await page.getByRole('button', { name: '다시 시도' }).click();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
});

test('an outdated app asks the user to update, and can still be used', async ({
  openApp,
  sandbox,
}) => {
  sandbox.setTrouble({ appTooOld: true });
  const page = await openApp({ os: 'ios' });
  const alert = page.getByText('앱 스토어에서 앱을 업데이트 해주세요.');
  await expect(alert).toHaveCount(1);
  // An attached element may be hidden, so this holds even while the alert is in front.
  await expect(page.getByRole('tab', { name: '홈' })).toBeAttached();
});

test('a link that launches the app opens its page in the tab', async ({ openApp }) => {
  const page = await openApp({ link: 'https://nuvico.kr/posts/tag/%EA%B5%AD%EC%88%98' });
  await expect(page.getByRole('heading', { name: '#국수' })).toBeVisible();
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
});
