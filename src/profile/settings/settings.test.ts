import { server, settle } from '../../core/testing';
import { nodeIndex } from '../../core/nodeIndex';
import { resetNodes } from '../../core/resetNodes';
import { showAlert } from '../../platform/alert';
import { alertTexts } from '../../shell/routes/testPages';
import type { LoginUserRecord } from '../../util/records';
import { turns } from './makeSwitchesPage';
import { makePartnershipPage } from './PartnershipPage';
import { writeBugReport } from './supportMails';

const alert = jest.mocked(showAlert);
const closeAlert = async () => {
  alert.mock.lastCall![2]![0]!.onPress?.();
  await settle();
};

async function openPage(tmapSyncEnabled: boolean) {
  const page = makePartnershipPage();
  page.componentDidMount();
  await server
    .take('tmapSyncEnabled')
    .answer({ me: { tmapSyncEnabled, tablingSyncEnabled: false } });
  const isOn = () => turns.of('tmapSyncEnabled', page.state.saved.tmapSyncEnabled);
  return { page, isOn, turn: (to: boolean) => void page.turn('tmapSyncEnabled', to) };
}

const takeTurn = (isOn: boolean) => server.take(`updateTmapSync(enabled: ${isOn})`);
const taken = { me: { updateTmapSync: true } };

beforeEach(() => alert.mockClear());

describe('a switch', () => {
  test('goes out one turn at a time, and what is read last is true', async () => {
    const { isOn, turn } = await openPage(true);
    for (const to of [false, true, false, true]) turn(to);
    expect(server.waiting()).toBe(1);
    await takeTurn(false).answer(taken);
    expect(isOn()).toBe(true);
    await takeTurn(true).answer(taken);
    expect(server.waiting()).toBe(0);
    expect(alert).toHaveBeenCalledTimes(1);
    expect(alertTexts()).toContain('티맵 리뷰 연동이 중단됐습니다');
    await closeAlert();
    expect(alertTexts()).toContain('티맵 리뷰 연동이 시작됐습니다');
  });

  test('goes back to what the server took last when the newest turn fails', async () => {
    const { isOn, turn } = await openPage(true);
    turn(false);
    turn(true);
    await takeTurn(false).answer(taken);
    await takeTurn(true).end('error');
    expect(isOn()).toBe(false);
    expect(alertTexts()).toContain('네트워크 에러가 발생했습니다.');
  });

  test('that fails along with others is told of once, and again after that was read', async () => {
    const { page, turn } = await openPage(true);
    turn(false);
    void page.turn('tablingSyncEnabled', true);
    await takeTurn(false).end('timeout');
    await server.take('updateTablingSync').end('timeout');
    expect(alert).toHaveBeenCalledTimes(1);
    await closeAlert();
    turn(false);
    await takeTurn(false).end('timeout');
    expect(alert).toHaveBeenCalledTimes(2);
  });

  test('that fails says nothing when it was turned back meanwhile', async () => {
    const { isOn, turn } = await openPage(true);
    turn(false);
    turn(true);
    await takeTurn(false).end('timeout');
    await takeTurn(true).answer(taken);
    expect(isOn()).toBe(true);
    expect(alert).not.toHaveBeenCalled();
  });

  test('shows the turn also on a page whose load is older', async () => {
    const { page, turn } = await openPage(true);
    turn(false);
    page.componentWillUnmount();
    const next = makePartnershipPage();
    next.componentDidMount();
    const load = server.take('tmapSyncEnabled');
    await takeTurn(false).answer(taken);
    await load.answer({ me: { tmapSyncEnabled: true, tablingSyncEnabled: true } });
    expect(next.state.saved).toEqual({ tmapSyncEnabled: false, tablingSyncEnabled: true });
  });

  test('that still waits is never turned for the next user', async () => {
    const { turn } = await openPage(true);
    turn(false);
    turn(true);
    resetNodes();
    await takeTurn(false).answer(taken);
    expect(server.waiting()).toBe(0);
    expect(alert).not.toHaveBeenCalled();
  });
});

test('a bug report tells which app on which phone, below room for words', () => {
  const composeMail = jest.spyOn(nodeIndex.routes, 'composeMail').mockResolvedValue();
  nodeIndex.login.setState({ user: { login: 'some.one' } as LoginUserRecord });
  const app = { appVersion: '1.4.0', appBuild: '152' };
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
