import { server, settle } from './testing';
import { showAlert } from '../platform/alert';
import { keyValueStore } from '../platform/keyValueStore';
import { secureStore } from '../platform/secureStore';
import { builtInAppInfo } from '../platform/appInfo';
import { apiClient } from './apiClient';
import { device } from './deviceNode';
import { login } from './loginNode';
import { me } from './meNode';
import { nodeIndex } from './nodeIndex';

const minimumAppVersion = { version: '1.0', build: 1 };

/** Asks the server who is logged in; null is nobody. */
async function check(eid: string | null, brings?: string) {
  login.checkLoginStatus();
  const user = { eid, name: eid, birthDate: '1990-03-07', serviceTermsAccepted: false };
  const headers = brings ? { 'Set-Cookie': `_api_session_token=${brings}; path=/` } : {};
  await server
    .take('checkStatus')
    .answer({ login: { checkStatus: eid && user }, minimumAppVersion, holidays: [] }, headers);
}

async function logOut() {
  login.logout();
  await server.take('{logout}').answer({ login: { logout: true } });
}

beforeEach(async () => {
  jest.clearAllMocks();
  login.setState({ user: null });
  await device.dropSessionToken();
  await keyValueStore.clear();
});

const store = (key: string) => keyValueStore.get(key);

const start = () => device.setAppInfo(builtInAppInfo());

describe('the session token', () => {
  test('outlasts a restart, but not the removal of the app', async () => {
    await start();
    expect(device.state.sessionToken).toBe('');
    await check('u1', 'T1');
    device.setState({ sessionToken: null });
    await start();
    expect(device.state.sessionToken).toBe('T1');

    await keyValueStore.clear(); // an iPhone keeps its secrets when the app is removed
    await start();
    expect(device.state.sessionToken).toBe('');
    await settle();
    expect(await secureStore.get('session_token')).toBeNull();
  });

  test('goes at logout, and no late answer brings it back', async () => {
    await check('u1', 'T1');
    void apiClient.query(['me {sendQuitConfirmationNumber}']);
    const late = server.take('me {sendQuitConfirmationNumber}');
    await logOut();
    await late.answer({}, { 'Set-Cookie': '_api_session_token=T1;' });
    expect(device.state.sessionToken).toBe('');
    expect(await secureStore.get('session_token')).toBeNull();

    const next = server.take('checkStatus');
    expect(next.headers[0]).toEqual(['Session-Token', '']);
    await next.answer({}, { 'Set-Cookie': '_api_session_token=T2;' });
    expect(device.state.sessionToken).toBe('T2');
  });

  test('of a login is not replaced by an answer to a question asked before', async () => {
    login.checkLoginStatus();
    const status = server.take('checkStatus');
    void apiClient.query(['me {sendQuitConfirmationNumber}']);
    const late = server.take('me {sendQuitConfirmationNumber}');
    const answer = { login: { checkStatus: { eid: 'u1' } }, minimumAppVersion, holidays: [] };
    await status.answer(answer, { 'Set-Cookie': '_api_session_token=T1;' });
    await late.answer({}, { 'Set-Cookie': '_api_session_token=T2;' });
    expect(device.state.sessionToken).toBe('T1');
    expect(await secureStore.get('session_token')).toBe('T1');
  });

  test('is deleted after it is written, however slow the store is', async () => {
    const { set } = secureStore;
    const writing = jest.fn<Promise<void>, []>();
    jest
      .spyOn(secureStore, 'set')
      .mockImplementationOnce(
        (...entry) =>
          new Promise(resolve =>
            writing.mockImplementationOnce(async () => resolve(await set(...entry))),
          ),
      );
    const kept = device.setSessionToken('T1');
    await settle();
    const dropped = device.dropSessionToken();
    await writing();
    await Promise.all([kept, dropped]);
    expect(await secureStore.get('session_token')).toBeNull();
    expect(device.state.sessionToken).toBe('');
  });

  test('is not overwritten while it cannot be read, until somebody logs in', async () => {
    await secureStore.set('session_token', 'good');
    jest.spyOn(secureStore, 'get').mockRejectedValueOnce(new Error('locked'));
    await start();
    await check(null, 'T1');
    expect(device.state.sessionToken).toBe('T1');
    expect(await secureStore.get('session_token')).toBe('good');
    await check('u1');
    await settle();
    expect(await secureStore.get('session_token')).toBe('T1');
  });

  test('serves this run when it cannot be written', async () => {
    jest.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('full'));
    await check('u1', 'T1');
    expect(device.state.sessionToken).toBe('T1');
  });
});

describe('the status check', () => {
  test('knows the user', async () => {
    await check('u1');
    expect(login.state).toMatchObject({
      status: 'LOGGED_IN',
      minimumAppBuild: 1,
      user: { eid: 'u1', birthDate: { year: 1990, month: 3, day: 7 } },
    });
  });

  test('resets everything and leads to the login when the login has ended', async () => {
    await check('u1');
    me.setState({ postsCount: 3 });
    await check(null);
    expect(login.state).toMatchObject({ status: 'NOT_LOGGED_IN', user: null });
    expect(me.state.postsCount).toBe(0);
    expect(nodeIndex.routes.state.selectedTab).toBe('ME');
  });

  test('resets nothing when nobody was logged in', async () => {
    nodeIndex.routes.setState({ selectedTab: 'TIMELINE' });
    await check(null);
    expect(nodeIndex.routes.state.selectedTab).toBe('TIMELINE');
  });

  test('leaves a new user nothing that they were shown as a guest', async () => {
    await check(null);
    me.setState({ postsCount: 3 });
    await check('u1');
    expect(me.state.postsCount).toBe(0);
  });

  test('reports a failure, and the newest check counts', async () => {
    login.checkLoginStatus();
    const old = server.take('checkStatus');
    login.checkLoginStatus();
    await server.take('checkStatus').respond(404, '');
    expect(login.state.status).toBe('SERVER_DOWN');
    await old.respond(503, '');
    expect(login.state.status).toBe('SERVER_DOWN');
  });

  test('keeps drafts for the user whose login has ended, and for nobody else', async () => {
    await check('u1');
    await keyValueStore.set('current_draft', '{}');
    await keyValueStore.set('search_recently_used:v2:places', '[]');
    await check(null);
    await check('u1');
    expect(await store('current_draft')).toBe('{}');
    await check('u2');
    expect(await store('current_draft')).toBeNull();
    expect(await store('search_recently_used:v2:places')).toBeNull();
  });
});

test('late updates of a former user leave the drafts of the new one', async () => {
  await check('u1');
  login.checkLoginStatus();
  const late = server.take('checkStatus');
  await check('u2');
  await keyValueStore.set('current_draft', '{}');
  await late.answer({ login: { checkStatus: { eid: 'u1' } }, minimumAppVersion, holidays: [] });
  expect(await store('current_draft')).toBe('{}');
});

describe('a logout', () => {
  test('empties the app and the phone', async () => {
    await check('u1', 'T1');
    await keyValueStore.set('current_draft', '{}');
    me.setState({ postsCount: 3 });
    login.setState({ splashAnimationDone: true, welcomePageShown: true });
    await logOut();
    expect(login.state).toMatchObject({
      status: 'CHECKING_LOGIN_STATUS',
      user: null,
      splashAnimationDone: false,
      welcomePageShown: false,
    });
    expect(me.state.postsCount).toBe(0);
    expect(await store('current_draft')).toBeNull();
    expect(server.take('checkStatus')).toBeDefined();
  });

  test('counts when the login had ended before', async () => {
    await check('u1');
    login.logout();
    await server.take('{logout}').refuse('ACCESS_ERROR');
    expect(login.state.user).toBeNull();
    expect(showAlert).not.toHaveBeenCalled();
    server.take('checkStatus');
  });

  test.each(['no', 'broken off'])('changes nothing when the answer is %s', async answer => {
    await check('u1');
    login.logout();
    login.logout(); // one press, one request
    const request = server.take('{logout}');
    expect(server.waiting()).toBe(0);
    if (answer === 'no') await request.answer({ login: { logout: false } });
    else await request.end('error');
    expect(login.state).toMatchObject({ status: 'LOGGED_IN', user: { eid: 'u1' } });
    expect(showAlert).toHaveBeenCalled();
  });

  test.each([true, false])('answered late (%j) leaves the next user alone', async logout => {
    await check('u1');
    login.logout();
    await check('u2');
    await server.take('{logout}').answer({ login: { logout } });
    expect(login.state).toMatchObject({ status: 'LOGGED_IN', user: { eid: 'u2' } });
    expect(showAlert).not.toHaveBeenCalled();
  });
});

test('a login resets the nodes before the new user shows', async () => {
  await check('u1');
  me.setState({ postsCount: 3 });
  const seen: number[] = [];
  const stop = login.subscribe(({ user }) => user?.eid === 'u2' && seen.push(me.state.postsCount));
  const result = login.login('82', '1012345678', '1234');
  const checkConfirmationNumber = { eid: 'u2', birthDate: null };
  const answer = { login: { checkConfirmationNumber }, minimumAppVersion };
  await server.take('checkConfirmationNumber').answer(answer);
  expect(await result).toMatchObject({ eid: 'u2' });
  expect(seen).toEqual([0]);
  stop();
});

test('an acceptance without a login leads out of the consent page', async () => {
  await check('u1');
  void login.acceptServiceTerms();
  await server.take('acceptServiceTerms').answer({ login: { acceptServiceTerms: true } });
  expect(login.state.user?.serviceTermsAccepted).toBe(true);

  void login.acceptPrivacyPolicy();
  await server.take('acceptPrivacyPolicy').answer({ login: { acceptPrivacyPolicy: false } });
  expect(showAlert).toHaveBeenCalledTimes(1);
  server.take('checkStatus');
});

test('a new profile is taken after success only', async () => {
  await check('u1');
  const done = jest.fn();
  const save = () => login.updateProfile(null, '새 이름', '', '', 'none', '', done);
  const refused = save();
  await settle();
  await server.take('update_user_profile').respond(200, '{"status":"error"}');
  await server.take('checkStatus').answer({ login: { checkStatus: { eid: 'u1' } } });
  expect(await refused).toBe(false);
  expect(done).not.toHaveBeenCalled();

  const taken = save();
  await settle();
  const answer = { status: 'okay', user: { name: '새 이름' } };
  await server.take('update_user_profile').respond(200, JSON.stringify(answer));
  expect(await taken).toBe(true);
  expect(done).toHaveBeenCalled();
  expect(login.state.user?.name).toBe('새 이름');
});
