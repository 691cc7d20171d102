import { server, settle } from './testing';
import { showAlert } from '../platform/alert';
import { apiClient } from './apiClient';
import { device } from './deviceNode';
import { valueToGraphQL } from './graphqlText';
import { searchClient } from './searchClient';

test.each([
  [null, 'null'],
  [undefined, 'null'],
  [20, '20'],
  [0.1, '0.1'],
  [true, 'true'],
  ['"\\"\n둘째 줄', '"\\"\\\\\\"\n둘째 줄"'],
  [[1, 'a', null], '[1, "a", null]'],
  [{ year: 2020, months: [3] }, '{year:2020, months:[3]}'],
])('%j is written as %s', (value, text) => {
  expect(valueToGraphQL(value)).toBe(text);
});

test('does not take a question mark inside an argument for a placeholder', () => {
  const text = 'me {updateLogin(login: ?, password: ?)}';
  void apiClient.query([text, '누구?', 'a']);
  expect(server.take('me').text).toBe('me {updateLogin(login: "누구?", password: "a")}');
  expect(showAlert).not.toHaveBeenCalled();
  void apiClient.query([text, 'a'] as never);
  expect(server.take('me').text).toBe('me {updateLogin(login: "a", password: null)}');
  expect(showAlert).toHaveBeenCalled();
});

test('sends the session and the device with each query', () => {
  device.setState({ location: { latitude: 37.5, longitude: 127 }, appBuild: '7' });
  void apiClient.query(['login {logout}'], { background: true, timeout: 0 });
  const request = server.take('login {logout}');
  expect(request.headers.map(([name]) => name).join()).toBe(
    'Session-Token,OS,OS-Version,App-Version,App-Build,Manufacturer,Model,Language-Code,Country-Code,SIM-Country-Code,Carrier-Name,Advertising-Id,Location-Status,Content-Type,Background,Geo-Position',
  );
  expect(Object.fromEntries(request.headers)).toMatchObject({
    'App-Build': '7',
    Background: '1',
    'Geo-Position': '37.5;127',
  });
  expect(request).toMatchObject({ timeout: 10_000, withCredentials: false });
});

test.each([
  [200, '{"data":{"a":1},"error":{"type":"FULL","message":"가득"}}', 'FULL', '가득'],
  [200, '<html>', 'SERVER_ERROR', ''],
  [200, 'null', 'SERVER_ERROR', ''],
  [404, '', 'SERVER_DOWN', ''],
  [503, '', 'SERVER_ERROR', ''],
])('rejects a response with status %i and %s', async (status, body, type, message) => {
  const response = apiClient.query(['login {logout}']);
  void server.take('login {logout}').respond(status, body);
  await expect(response).rejects.toMatchObject({ type, message });
});

test.each([
  ['error', 'NETWORK_ERROR'],
  ['timeout', 'NETWORK_TIMEOUT'],
] as const)('rejects after an %s without a response', async (event, type) => {
  const response = apiClient.query(['login {logout}']);
  void server.take('login {logout}').end(event);
  await expect(response).rejects.toMatchObject({ type });
});

test.each([
  ['timeline {postInfo(postEid: ?) {likesCount commentsCount}}', 0, 1],
  ['timeline {postInfo(postEid: ?) {likesCount commentsCount}}', 5000, 0],
  ['timeline {deletePost(postEid: ?)}', 0, 0],
] as const)('%s, failed after %i ms, is retried %i times', async (text, passed, times) => {
  const response = apiClient.query([text, 'a']).catch((error: unknown) => error);
  const later = Date.now() + passed;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  for (let sent = 0; sent <= times; sent += 1) {
    server.take('postEid').dispatchEvent(new Event('error'));
    await settle(); // oxlint-disable-line no-await-in-loop
  }
  expect(server.waiting()).toBe(0);
  clock.mockRestore();
  expect(await response).toMatchObject({ type: 'NETWORK_ERROR' });
});

test('an aborted search neither resolves nor rejects', async () => {
  const ended = jest.fn();
  searchClient
    .query(['users {autocompleteUsers(query: ?) {USER_DEFAULT_FIELDS followed}}', '솔'])
    .then(ended, ended);
  searchClient.lastXhr?.abort();
  await settle();
  expect(ended).not.toHaveBeenCalled();
});

test('uploads photos grouped by form field, and leaves out unknown dates and positions', async () => {
  const append = jest.spyOn(FormData.prototype, 'append') as jest.SpyInstance<
    void,
    [name: string, value: string | object]
  >;
  void apiClient.createPost(
    '맛있다',
    ['a.jpg', 'b.jpg'],
    [true, false],
    [null, '2024-05-01'],
    [
      { latitude: 37.5, longitude: 127 },
      { latitude: 0, longitude: 0 },
    ],
    'place',
    'p1',
    4.5,
  );
  await settle();
  const fields = append.mock.calls.map(([name, value]) =>
    typeof value === 'string' ? `${name}=${value}` : name,
  );
  expect(fields.join(' ')).toBe(
    'body=맛있다 type=place place_or_item_eid=p1 rating=4.5 photo_1 photo_2 is_screen_shot_1=1 is_screen_shot_2=0 photo_taken_at_2=2024-05-01 photo_latitude_1=37.5 photo_latitude_2= photo_longitude_1=127 photo_longitude_2=',
  );
  const { headers, timeout } = server.take('create_post');
  expect(timeout).toBe(70_000); // 60 seconds, and 5 for each photo
  const names = headers.map(([name]) => name);
  expect(names).not.toContain('Content-Type'); // XMLHttpRequest adds it with the multipart boundary
});
