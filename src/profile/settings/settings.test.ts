/*
 * Tests the partnership page's switches against a simulated server, and the mail of a bug report.
 * The switch tests mount a page node without its view, answer its first load, toggle switches and
 * then accept or fail the waiting requests in a chosen order. What counts is the resulting
 * position, the alerts and whether further requests are waiting.
 */
import { server, settle } from '../../core/testing';
import { nodeIndex } from '../../core/nodeIndex';
import { resetNodes } from '../../core/resetNodes';
import { showAlert } from '../../platform/alert';
import { alertTexts } from '../../shell/routes/testPages';
import type { LoginUserRecord } from '../../util/records';
import { switchValues } from './makeSwitchesPage';
import { makePartnershipPage } from './PartnershipPage';
import { writeBugReport } from './supportMails';

const alert = jest.mocked(showAlert);
const closeAlert = async () => {
  // Presses the first button of the latest alert, whose buttons are the third argument. Settling
  // afterwards gives a queued alert the chance to appear.
  alert.mock.lastCall![2]![0]!.onPress?.();
  await settle();
};

/**
 * Answers the load before returning, as `saved` would otherwise still hold the initial `false`.
 * `set` drops the promise, so a test can toggle repeatedly before a response arrives.
 */
async function openPage(tmapSyncEnabled: boolean) {
  const page = makePartnershipPage();
  page.componentDidMount();
  await server
    .take('tmapSyncEnabled')
    .respondWith({ me: { tmapSyncEnabled, tablingSyncEnabled: false } });
  const isOn = () => switchValues.of('tmapSyncEnabled', page.state.saved.tmapSyncEnabled);
  return { page, isOn, set: (to: boolean) => void page.setSwitch('tmapSyncEnabled', to) };
}

const takeUpdate = (isOn: boolean) => server.take(`updateTmapSync(enabled: ${isOn})`);
const accepted = { me: { updateTmapSync: true } };

beforeEach(() => alert.mockClear());

describe('a switch', () => {
  test('sends one request at a time, and the last alert shows its final value', async () => {
    const { isOn, set } = await openPage(true);
    // The first `false` is sent at once and the other toggles wait. Once it is accepted, only the
    // final `true` is sent, so four toggles lead to two requests.
    for (const to of [false, true, false, true]) set(to);
    expect(server.waiting()).toBe(1);
    await takeUpdate(false).respondWith(accepted);
    expect(isOn()).toBe(true);
    await takeUpdate(true).respondWith(accepted);
    expect(server.waiting()).toBe(0);
    // Both changes were accepted, but the second alert is queued until the first is closed.
    expect(alert).toHaveBeenCalledTimes(1);
    expect(alertTexts()).toContain('티맵 리뷰 연동이 중단됐습니다');
    await closeAlert();
    expect(alertTexts()).toContain('티맵 리뷰 연동이 시작됐습니다');
  });

  test('reverts to the last accepted value if the latest request fails', async () => {
    const { isOn, set } = await openPage(true);
    set(false);
    set(true);
    await takeUpdate(false).respondWith(accepted);
    await takeUpdate(true).end('error');
    // The server accepted `false` before the second request failed, so that is the value to return
    // to, not the `true` from loading.
    expect(isOn()).toBe(false);
    expect(alertTexts()).toContain('네트워크 에러가 발생했습니다.');
  });

  test('shows one alert if several requests fail, and another one for errors after that was closed', async () => {
    const { page, set } = await openPage(true);
    set(false);
    void page.setSwitch('tablingSyncEnabled', true);
    await takeUpdate(false).end('timeout');
    await server.take('updateTablingSync').end('timeout');
    // `isErrorShown` suppresses the second failure. Closing the alert clears it, which lets the
    // later failure show the second alert.
    expect(alert).toHaveBeenCalledTimes(1);
    await closeAlert();
    set(false);
    await takeUpdate(false).end('timeout');
    expect(alert).toHaveBeenCalledTimes(2);
  });

  test('shows no error if it was toggled back in the meantime', async () => {
    const { isOn, set } = await openPage(true);
    set(false);
    set(true);
    await takeUpdate(false).end('timeout');
    await takeUpdate(true).respondWith(accepted);
    expect(isOn()).toBe(true);
    expect(alert).not.toHaveBeenCalled();
  });

  test('keeps its value on a page that started loading before the change', async () => {
    const { page, set } = await openPage(true);
    set(false);
    page.componentWillUnmount();
    const next = makePartnershipPage();
    next.componentDidMount();
    // Taken now but answered after the update, so the response still carries the old `true`. The
    // missed change to `false` must win over it, while the other switch takes its `true` from the
    // response.
    const load = server.take('tmapSyncEnabled');
    await takeUpdate(false).respondWith(accepted);
    await load.respondWith({ me: { tmapSyncEnabled: true, tablingSyncEnabled: true } });
    expect(next.state.saved).toEqual({ tmapSyncEnabled: false, tablingSyncEnabled: true });
  });

  test('sends nothing after another user has logged in', async () => {
    const { set } = await openPage(true);
    set(false);
    set(true);
    // After the reset, the answer to `false` brings up no alert, and the queued `true` must not be
    // sent.
    resetNodes();
    await takeUpdate(false).respondWith(accepted);
    expect(server.waiting()).toBe(0);
    expect(alert).not.toHaveBeenCalled();
  });
});

test('a bug report lists the app version and device, below space for a description', () => {
  const composeMail = jest.spyOn(nodeIndex.routes, 'composeMail').mockResolvedValue();
  nodeIndex.login.setState({ user: { login: 'some.one' } as LoginUserRecord });
  const app = { appVersion: '1.4.0', appBuild: '152' };
  // Manufacturer and system are in lower case here because the expected body has them capitalized.
  const phone = { manufacturer: 'samsung', model: 'SM-S931N', os: 'android', osVersion: '16' };
  nodeIndex.device.setState({ ...app, ...phone });
  writeBugReport();
  const [subject, body, recipients] = composeMail.mock.lastCall!;
  expect([subject, recipients]).toEqual(['버그 신고', ['help@nuvico.kr']]);
  expect(body).toBe(`

--
(아래 내용을 지우지 말아주세요)
앱 버전: 1.4.0 (152)
디바이스: Samsung SM-S931N
OS: Android 16
사용자 ID: some.one`);
});
