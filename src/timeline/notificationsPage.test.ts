import { server } from '../core/testing';
import { notifications } from '../core/notificationsNode';
import { routes } from '../shell/routes/routesNode';
import { startStacks } from '../shell/routes/testStacks';
import { makeNotificationsPage } from './makeNotificationsPage';
import type { NotificationsPageNode } from './makeNotificationsPage';

let page: NotificationsPageNode;

const entries = (...eids: string[]) => eids.map(eid => ({ eid, createdAt: '2024-05-01' }));
const response = (...eids: string[]) => ({
  notifications: {
    newCount: eids.length,
    notices: [],
    notifications: entries(...eids),
    commentsAndMentions: [],
  },
});
const scrollTo = (offset: number) => {
  notifications.flatListRef.current = { offset: () => offset } as never;
};

beforeEach(async () => {
  const stacks = await startStacks();
  notifications.resetData();
  notifications.flatListRef.current = null;
  page = makeNotificationsPage();
  stacks.NOTIFICATIONS.page = page;
  page.componentDidMount();
  server.requests = [];
  notifications.fetchNotifications();
  await server.take('newCount').respondWith(response('n2', 'n1'));
});
afterEach(() => page.componentWillUnmount());

test('only visible notifications count as seen', async () => {
  expect(server.waiting()).toBe(0);
  routes.selectNotifications();
  const seen = server.take('checked(lastCheckedNotificationEid: \\"n2\\")');

  // A notification that arrives during this request is reported afterwards.
  notifications.fetchNewNotifications();
  await server.take('last: 10').respondWith(response('n3'));
  expect(server.waiting()).toBe(0);
  await seen.respondWith({});
  expect(notifications.state.newNotificationsCount).toBe(1);
  await server.take('checked(lastCheckedNotificationEid: \\"n3\\")').respondWith({});
  expect(notifications.state.newNotificationsCount).toBe(0);

  for (const hideList of [
    () => scrollTo(500),
    () => page.updateSelectedIndex(1),
    () => routes.selectHome(),
  ]) {
    hideList();
    notifications.fetchNewNotifications();
    await server
      .take('last: 10')
      .respondWith(response(`n${notifications.state.notifications.length + 1}`));
    expect(server.waiting()).toBe(0);
    scrollTo(0);
  }
  expect(notifications.state.newNotificationsCount).toBe(3);
});
