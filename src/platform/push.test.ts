import type { NotificationResponse } from 'expo-notifications';
import { getLaunchNotification } from './push';

let mockResponse: unknown;
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => mockResponse as NotificationResponse | null,
}));

const opened = { type: 'post_liked', url: 'https://nuvico.kr/post/E7' };

test.each([
  [
    'an iPhone',
    { trigger: { type: 'push', payload: { aps: {}, ...opened } }, content: { data: null } },
  ],
  ['Android', { trigger: { type: 'push', remoteMessage: {} }, content: { data: opened } }],
  ['Android, started by the tap', { trigger: null, content: { data: { from: '1', ...opened } } }],
])('%s tells what a notification opens', async (_, request) => {
  mockResponse = { notification: { request } };
  expect(await getLaunchNotification()).toEqual(opened);
});

test('an app opened by hand has no notification', async () => {
  mockResponse = null;
  expect(await getLaunchNotification()).toBeNull();
});
