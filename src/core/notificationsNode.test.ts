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
  notifications.fetchNewNotifications({ background: true }); // with nothing held, a full load
  await server.take('newCount').answer(firstPage);
});

test('newer entries come in front and count', async () => {
  expect(setBadge).toHaveBeenLastCalledWith(3);
  const callback = jest.fn();
  notifications.fetchNewNotifications({ background: true, callback });
  notifications.fetchNewNotifications({ callback }); // one load at a time
  expect(callback).toHaveBeenCalledTimes(1);
  const request = server.take('notifications(after: \\"n2\\", last: 10)');
  expect(request.text).toContain('commentsAndMentions(after: "c1"');
  expect(Object.fromEntries(request.headers)).toMatchObject({ Background: '1' });
  await request.answer({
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

test('a notice is read at once, and the badge follows the server', async () => {
  const [held] = notifications.state.notices;
  notifications.markNoticeAsRead(held!);
  expect(notifications.state.newNoticesCount).toBe(0);
  expect(held!.read).toBe(false); // whoever compares the records must see the change
  expect(setBadge).toHaveBeenLastCalledWith(3);
  await server.take('markNoticeAsRead').answer({});
  expect(setBadge).toHaveBeenLastCalledWith(2);
});

test('what was read and seen stays so when the answer to an earlier load comes late', async () => {
  notifications.fetchNotifications();
  const load = server.take('newCount');
  notifications.markNoticeAsRead(notifications.state.notices[0]!);
  scrolledTo(0);
  await server.take('checked').answer({});
  await load.answer(firstPage);
  scrolledTo(0);
  expect(notifications.state).toMatchObject({ newNoticesCount: 0, newNotificationsCount: 0 });
});

function scrolledTo(offset: number) {
  notifications.flatListRef.current = { offset: () => offset } as never;
  notifications.resetNewNotificationsCountIfScrollOffsetIsZero();
}

test('the newest notification counts as seen near the top of the list', async () => {
  scrolledTo(20);
  expect(server.waiting()).toBe(0);
  scrolledTo(19);
  await server.take('checked(lastCheckedNotificationEid: \\"n2\\")').end('error');
  expect(notifications.state.newNotificationsCount).toBe(2);
  scrolledTo(0);
  await server.take('checked').answer({});
  expect(notifications.state.newNotificationsCount).toBe(0);
  scrolledTo(0); // the server knows
  expect(server.waiting()).toBe(0);
});
