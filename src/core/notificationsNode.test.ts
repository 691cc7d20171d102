import { server } from './testing';
import { setBadge } from '../platform/push';
import { notifications } from './notificationsNode';

const entries = (...eids: string[]) => eids.map(eid => ({ eid, createdAt: '2024-05-01' }));
const notice = (eid: string, read: boolean) => ({ type: 'announcement', eid, read });
const firstPage = {
  notifications: {
    newCount: 2,
    notices: [notice('a1', false), notice('a2', true)],
    notifications: entries('n2', 'n1'),
    commentsAndMentions: entries('c1'),
  },
};

beforeEach(async () => {
  server.requests = [];
  notifications.resetData();
  notifications.fetchNewNotifications({ background: true }); // a full load, as the list is empty
  await server.take('newCount').respondWith(firstPage);
});

test('prepends newer notifications and counts them', async () => {
  expect(setBadge).toHaveBeenLastCalledWith(3);
  const callback = jest.fn();
  notifications.fetchNewNotifications({ background: true, callback });
  notifications.fetchNewNotifications({ callback }); // one load at a time
  expect(callback).toHaveBeenCalledTimes(1);
  const request = server.take('notifications(after: \\"n2\\", last: 10)');
  expect(request.text).toContain('commentsAndMentions(after: "c1"');
  expect(Object.fromEntries(request.headers)).toMatchObject({ Background: '1' });
  await request.respondWith({
    notifications: {
      notices: [notice('a1', true)],
      notifications: entries('n3'),
      commentsAndMentions: entries('c2'),
    },
  });
  expect(callback).toHaveBeenCalledTimes(2);
  expect(notifications.state.notifications.map(({ eid }) => eid)).toEqual(['n3', 'n2', 'n1']);
  expect(notifications.state).toMatchObject({ newNotificationsCount: 3, newNoticesCount: 0 });
  expect(setBadge).toHaveBeenLastCalledWith(3);
});

test('marks a notice as read immediately, and updates the badge after the response', async () => {
  const [unread] = notifications.state.notices;
  notifications.markNoticeAsRead(unread!);
  expect(notifications.state.newNoticesCount).toBe(0);
  expect(unread!.read).toBe(false); // the record is replaced, not mutated
  expect(setBadge).toHaveBeenLastCalledWith(3);
  await server.take('markNoticeAsRead').respondWith({});
  expect(setBadge).toHaveBeenLastCalledWith(2);
});

test('keeps the read and seen state when the response to an earlier load arrives', async () => {
  notifications.fetchNotifications();
  const load = server.take('newCount');
  notifications.markNoticeAsRead(notifications.state.notices[0]!);
  scrolledTo(0);
  await server.take('checked').respondWith({});
  await load.respondWith(firstPage);
  scrolledTo(0);
  expect(notifications.state).toMatchObject({ newNoticesCount: 0, newNotificationsCount: 0 });
});

function scrolledTo(offset: number) {
  notifications.flatListRef.current = { offset: () => offset } as never;
  notifications.resetNewNotificationsCountIfScrollOffsetIsZero();
}

test('the newest notification counts as seen when the list is scrolled near its top', async () => {
  scrolledTo(20);
  expect(server.waiting()).toBe(0);
  scrolledTo(19);
  await server.take('checked(lastCheckedNotificationEid: \\"n2\\")').end('error');
  expect(notifications.state.newNotificationsCount).toBe(2);
  scrolledTo(0);
  await server.take('checked').respondWith({});
  expect(notifications.state.newNotificationsCount).toBe(0);
  scrolledTo(0); // already reported to the server
  expect(server.waiting()).toBe(0);
});
