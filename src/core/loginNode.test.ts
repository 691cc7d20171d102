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

/** Checks the login status. The server responds with this user, or with null for nobody. */
async function check(eid: string | null, newToken?: string) {
  login.checkLoginStatus();
  const user = { eid, name: eid, birthDate: '1990-03-07', serviceTermsAccepted: false };
  const headers = newToken ? { 'Set-Cookie': `_api_session_token=${newToken}; path=/` } : {};
  await server
    .take('checkStatus')
    .respondWith({ login: { checkStatus: eid && user }, minimumAppVersion, holidays: [] }, headers);
}

async function logOut() {
  login.logout();
  await server.take('{logout}').respondWith({ login: { logout: true } });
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
  test('survives a restart, but not an uninstall', async () => {
    await start();
    expect(device.state.sessionToken).toBe('');
    await check('u1', 'T1');
    device.setState({ sessionToken: null });
    await start();
    expect(device.state.sessionToken).toBe('T1');

    await keyValueStore.clear(); // iOS keeps the secure store after an uninstall
    await start();
    expect(device.state.sessionToken).toBe('');
    await settle();
    expect(await secureStore.get('session_token')).toBeNull();
  });

  test('is removed at a logout, and not restored by a late response', async () => {
    await check('u1', 'T1');
    void apiClient.query(['me {sendQuitConfirmationNumber}']);
    const late = server.take('me {sendQuitConfirmationNumber}');
    await logOut();
    await late.respondWith({}, { 'Set-Cookie': '_api_session_token=T1;' });
    expect(device.state.sessionToken).toBe('');
    expect(await secureStore.get('session_token')).toBeNull();

    const next = server.take('checkStatus');
    expect(next.headers[0]).toEqual(['Session-Token', '']);
    await next.respondWith({}, { 'Set-Cookie': '_api_session_token=T2;' });
    expect(device.state.sessionToken).toBe('T2');
  });

  test('of a login is not replaced by the response to an earlier request', async () => {
    login.checkLoginStatus();
    const status = server.take('checkStatus');
    void apiClient.query(['me {sendQuitConfirmationNumber}']);
    const late = server.take('me {sendQuitConfirmationNumber}');
    const response = { login: { checkStatus: { eid: 'u1' } }, minimumAppVersion, holidays: [] };
    await status.respondWith(response, { 'Set-Cookie': '_api_session_token=T1;' });
    await late.respondWith({}, { 'Set-Cookie': '_api_session_token=T2;' });
    expect(device.state.sessionToken).toBe('T1');
    expect(await secureStore.get('session_token')).toBe('T1');
  });

  test('is removed even if the store is still writing it', async () => {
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
    const stored = device.setSessionToken('T1');
    await settle();
    const dropped = device.dropSessionToken();
    await writing();
    await Promise.all([stored, dropped]);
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

  test('is used until the app ends if it cannot be written', async () => {
    jest.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('full'));
    await check('u1', 'T1');
    expect(device.state.sessionToken).toBe('T1');
  });
});

describe('the status check', () => {
  test('sets the user', async () => {
    await check('u1');
    expect(login.state).toMatchObject({
      status: 'LOGGED_IN',
      minimumAppBuild: 1,
      user: { eid: 'u1', birthDate: { year: 1990, month: 3, day: 7 } },
    });
  });

  test('resets all nodes and opens the tab with the login when the session has expired', async () => {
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

  test('removes the data that was loaded for a guest when the user has logged in', async () => {
    await check(null);
    me.setState({ postsCount: 3 });
    await check('u1');
    expect(me.state.postsCount).toBe(0);
  });

  test('reports a failure, and ignores the response to an older check', async () => {
    login.checkLoginStatus();
    const old = server.take('checkStatus');
    login.checkLoginStatus();
    await server.take('checkStatus').respond(404, '');
    expect(login.state.status).toBe('SERVER_DOWN');
    await old.respond(503, '');
    expect(login.state.status).toBe('SERVER_DOWN');
  });

  test('keeps drafts for the user whose session has expired, but not for another user', async () => {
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

test("a late login check of the previous user does not remove the new user's drafts", async () => {
  await check('u1');
  login.checkLoginStatus();
  const late = server.take('checkStatus');
  await check('u2');
  await keyValueStore.set('current_draft', '{}');
  await late.respondWith({
    login: { checkStatus: { eid: 'u1' } },
    minimumAppVersion,
    holidays: [],
  });
  expect(await store('current_draft')).toBe('{}');
});

describe('a logout', () => {
  test("removes the user's data from the app and the phone", async () => {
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

  test('succeeds when the session had already expired', async () => {
    await check('u1');
    login.logout();
    await server.take('{logout}').refuse('ACCESS_ERROR');
    expect(login.state.user).toBeNull();
    expect(showAlert).not.toHaveBeenCalled();
    server.take('checkStatus');
  });

  test.each(['no', 'broken off'])('changes nothing when the response is %s', async response => {
    await check('u1');
    login.logout();
    login.logout(); // a second press sends no second request
    const request = server.take('{logout}');
    expect(server.waiting()).toBe(0);
    if (response === 'no') await request.respondWith({ login: { logout: false } });
    else await request.end('error');
    expect(login.state).toMatchObject({ status: 'LOGGED_IN', user: { eid: 'u1' } });
    expect(showAlert).toHaveBeenCalled();
  });

  test.each([true, false])(
    'with a late response (%j) does not log out the next user',
    async logout => {
      await check('u1');
      login.logout();
      await check('u2');
      await server.take('{logout}').respondWith({ login: { logout } });
      expect(login.state).toMatchObject({ status: 'LOGGED_IN', user: { eid: 'u2' } });
      expect(showAlert).not.toHaveBeenCalled();
    },
  );
});

test('a login resets the nodes before it sets the new user', async () => {
  await check('u1');
  me.setState({ postsCount: 3 });
  const seen: number[] = [];
  const stop = login.subscribe(({ user }) => user?.eid === 'u2' && seen.push(me.state.postsCount));
  const result = login.login('82', '1012345678', '1234');
  const checkConfirmationNumber = { eid: 'u2', birthDate: null };
  const response = { login: { checkConfirmationNumber }, minimumAppVersion };
  await server.take('checkConfirmationNumber').respondWith(response);
  expect(await result).toMatchObject({ eid: 'u2' });
  expect(seen).toEqual([0]);
  stop();
});

test('a consent with an expired session checks the login status again', async () => {
  await check('u1');
  void login.acceptServiceTerms();
  await server.take('acceptServiceTerms').respondWith({ login: { acceptServiceTerms: true } });
  expect(login.state.user?.serviceTermsAccepted).toBe(true);

  void login.acceptPrivacyPolicy();
  await server.take('acceptPrivacyPolicy').respondWith({ login: { acceptPrivacyPolicy: false } });
  expect(showAlert).toHaveBeenCalledTimes(1);
  server.take('checkStatus');
});

test('updates the profile only after a successful response', async () => {
  await check('u1');
  const done = jest.fn();
  const save = () => login.updateProfile(null, '새 이름', '', '', 'none', '', done);
  const refused = save();
  await settle();
  await server.take('update_user_profile').respond(200, '{"status":"error"}');
  await server.take('checkStatus').respondWith({ login: { checkStatus: { eid: 'u1' } } });
  expect(await refused).toBe(false);
  expect(done).not.toHaveBeenCalled();

  const taken = save();
  await settle();
  const response = { status: 'okay', user: { name: '새 이름' } };
  await server.take('update_user_profile').respond(200, JSON.stringify(response));
  expect(await taken).toBe(true);
  expect(done).toHaveBeenCalled();
  expect(login.state.user?.name).toBe('새 이름');
});
