import { server } from '../core/testing';
import { sampleItem } from '../../sandbox/samples';
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import type { LoginUserRecord } from '../util/records';
import { makeItemPage } from './makeItemPage';
import type { ItemPageProps } from './makeItemPage';

jest.useFakeTimers({ doNotFake: ['setImmediate'] });
const { actions, items, login } = nodeIndex;
const log = jest.spyOn(actions, 'log').mockImplementation(() => {});

const createdAt = new Date('2026-05-01');
const userSave = { memo: '', linkUrl: '', createdAt };
const userRating = { mode: 'star', rating: 4, ratingOld: null, ratedAt: createdAt } as const;

const logged = () =>
  log.mock.calls.filter(([event]) => event.startsWith('item_') || event.startsWith('data_loaded'));

function open(props: ItemPageProps) {
  const page = makeItemPage(props);
  page.componentDidMount();
  return page;
}

beforeEach(() => {
  log.mockClear();
  jest.mocked(showAlert).mockClear();
  login.setState({ user: { eid: 'u1', itemRatingsCount: 5 } as LoginUserRecord });
});

test('an item opened from a search can be saved and rated, and updates every list', async () => {
  const found = { eid: 'i1', name: '진국라면', icon: 'ramen', type: '라면' } as const;
  const page = open({ itemEid: 'i1', item: found, postEid: 'po1' });
  const updated = jest.spyOn(items, 'updateItemStatus');
  const load = server.take('itemEid: \\"i1\\", loadFriendRatingsOrSaves');

  void page.bookmark('i1');
  const save = server.take('save(itemEid: \\"i1\\", postEid: \\"po1\\")');
  await save.respondWith({ items: { save: { ...sampleItem(), userSave } } });
  await load.respondWith({ items: { item: { ...sampleItem(), posts: [] } } });
  expect(page.state.subject?.userSave).toMatchObject({ createdAt });
  expect(updated.mock.lastCall?.[0]).toMatchObject({ gid: 'Cd4', userSave: { createdAt } });
  expect(updated.mock.lastCall?.[0]).not.toHaveProperty('headerPhotos');

  page.rate(4);
  await server.take('rate(').respondWith({ items: { rate: { ...sampleItem(), userRating } } });
  expect([page.userRating()?.rating, login.state.user?.itemRatingsCount]).toEqual([4, 6]);

  const opened = { item_eid: 'i1', item_gid: undefined };
  expect(logged()).toEqual([
    ['item_page:item_saved', { ...opened, post_eid: 'po1' }],
    ['data_loaded:item', { ...opened, post_eid: 'po1' }],
    ['item_rated', { ...opened, rating: 4 }],
  ]);
});

test('an item whose name alone is known shows no preview', async () => {
  const page = open({ itemGid: 'Cd4', item: { name: '진국라면' } });
  expect(page.state.preview).toBeNull();
  await server.take('itemGid: \\"Cd4\\"').respondWith({ items: { item: null } });
  expect(page.state.loadingStatus).toBe('존재하지 않는 상품입니다');
});
