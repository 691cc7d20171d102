/*
 * Changes settings as a logged-in user and compares the switches, alerts and lists on screen with
 * the sandbox's stored data. Each scenario opens the settings through the shared helper and runs
 * once per platform. Trouble is set right before the action it should affect, while muted users
 * and held uploads are prepared before the app opens. Alerts are closed one by one, since the next
 * step needs the page beneath them.
 */
import type { Page, Route } from '@playwright/test';
import { button, closeAlert, text } from './onTop';
import { openSettings } from './settings';
import { expect, test } from './test';

const VIEWER = '01000000001';
const FAMOUS = 'https://nuvico.kr/p/famous';

const toggle = (page: Page, name: string) => page.getByRole('switch', { name }).click();
const expectSwitch = (page: Page, name: string, isOn: boolean) =>
  expect(page.getByRole('switch', { name })).toBeChecked({ checked: isOn });

test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a partner that is switched off and on again stays on, even if the responses are late`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await openSettings(page);
    await text(page, '파트너 플랫폼 리뷰 연동').click();
    await expectSwitch(page, '티맵', true);
    sandbox.setTrouble({ outOfOrder: true, delay: 2000 }); // the first alert appears after both changes
    // Each change has to show on the switch at once, although its response is still 2 seconds or
    // more away.
    for (const isOn of [false, true]) {
      await toggle(page, '티맵');
      await expectSwitch(page, '티맵', isOn);
    }
    // The alerts are expected in the order of the changes, stopped before started, even with
    // reordered responses.
    for (const message of ['티맵 리뷰 연동이 중단됐습니다', '티맵 리뷰 연동이 시작됐습니다']) {
      await expect(text(page, message)).toBeVisible();
      await closeAlert(page);
    }
    expect(sandbox.world.users.get('u1')!.tmapSyncEnabled).toBe(true);

    // The reordering and the delay are switched off explicitly, so that the error is the only
    // trouble left for the next change.
    sandbox.setTrouble({
      outOfOrder: false,
      delay: 0,
      responses: 'error',
      only: 'updateTablingSync',
    });
    await toggle(page, '테이블링');
    await expect(text(page, '네트워크 에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    // The failed change must not stick: the switch goes back to off.
    await expectSwitch(page, '테이블링', false);
  });

  test(`${os}: a user is unmuted and muted again`, async ({ openApp, sandbox }) => {
    const { mutes, startedAt } = sandbox.world;
    // Written straight into the sandbox before the app opens, so that the list of muted users has
    // one entry when it loads.
    mutes.of('u1').set('u2', startedAt);
    const page = await openApp({ os, user: VIEWER });
    await openSettings(page);
    await text(page, '차단한 사용자').click();
    await expect(text(page, '차단한 사용자가 없습니다.')).toBeVisible();
    await button(page, '뒤로').click();

    await text(page, '뮤트한 사용자').click();
    await button(page, '뮤트 해제하기').click();
    await text(page, '뮤트 해제하기').click();
    await expect(text(page, '뮤트가 해제됐습니다.')).toBeVisible();
    await closeAlert(page);
    expect(mutes.of('u1').size).toBe(0);

    await button(page, '뮤트하기').click();
    // Only the iOS run expects a question before muting, and it needs a second press to confirm.
    if (os === 'ios') {
      await expect(page.getByText(/^이도윤님의 게시물을 타임라인과/)).toBeVisible();
      await text(page, '뮤트하기').click();
    }
    await expect(text(page, '뮤트됐습니다.')).toBeVisible();
    await closeAlert(page);
    expect(mutes.of('u1').has('u2')).toBe(true);

    await text(page, '@some.one').click();
    // Waits until the user's page has loaded, so that the next press doesn't go to the list
    // beneath.
    await page.getByRole('heading', { name: /^리뷰/ }).last().waitFor();
    await button(page, '뮤트 해제하기').click();
    await text(page, '뮤트 해제하기').click();
    await closeAlert(page);
    await button(page, '뒤로').click();
    // Unmuting on the user's page has to show in the list as well, which now offers to mute again.
    await expect(button(page, '뮤트하기')).toBeVisible();
  });

  test(`${os}: cancelling a logout keeps the review that is being uploaded`, async ({
    openApp,
    page,
    sandbox,
  }) => {
    const uploads: Route[] = [];
    // The handler neither answers nor continues the request, so the upload stays pending until the
    // test releases it. `void` drops the number that `push` returns.
    await page.route('**/graphql/create_post', route => void uploads.push(route));
    await openApp({ os, user: VIEWER, link: FAMOUS });
    await button(page, '리뷰쓰기').click();
    await text(page, '확인했어요').click();
    await text(page, '글쓰러 가기').click();
    await text(page, '확인').click();
    await page.getByRole('textbox', { name: '리뷰' }).fill('떠나기 전 한 그릇');
    await text(page, '완료').click();

    await expect.poll(() => uploads).toHaveLength(1);
    await openSettings(page);
    await button(page, '로그아웃').click();
    await expect(page.getByText(/^아직 보내는 중인 글이나 사진이 있습니다/)).toBeVisible();
    await text(page, '취소').click();
    // Released only after the logout was cancelled, so the review can arrive only if cancelling
    // kept its upload alive.
    await uploads[0]!.continue();
    const bodies = () => sandbox.world.posts.by('u1').map(({ body }) => body);
    await expect.poll(bodies).toContain('떠나기 전 한 그릇');

    await button(page, '로그아웃').click();
    // The dialog has to be open before the warning is counted; otherwise a count of zero would
    // pass too early.
    await text(page, '취소').waitFor();
    await expect(page.getByText(/^아직 보내는 중/)).toHaveCount(0);
    await text(page, '로그아웃').click();
    await expect(page.getByText('Skip')).toBeVisible();
  });

  test(`${os}: the settings can be used even if their switches fail to load`, async ({
    openApp,
    sandbox,
  }) => {
    sandbox.setTrouble({ responses: 'error', only: 'pushNotificationEnabled' });
    const page = await openApp({ os, user: VIEWER });
    await openSettings(page);
    await expect(page.getByRole('switch')).toHaveCount(0);
    await text(page, '계정 정보').click();
    await expect(page.getByRole('heading', { name: '계정 정보 변경' })).toBeVisible();
    await button(page, '뒤로').click();
    await expect(page.getByRole('heading', { name: '계정 정보 변경' })).toHaveCount(0);
    await text(page, '서비스 약관 및 방침').click();
    await text(page, '개인정보 처리방침').click();
    await expect(page.frameLocator('iframe').getByText(/휴대폰 번호/)).toBeVisible();
    await button(page, '닫기').click();
    await button(page, '뒤로').click();

    sandbox.setTrouble({ responses: 'normal', only: '' });
    await button(page, '다시 시도').click();
    await toggle(page, '좋아요');
    // Polled, because the change reaches the sandbox some time after the click.
    await expect.poll(() => sandbox.world.users.get('u1')!.pushNotificationEnabledLike).toBe(false);
  });
}
