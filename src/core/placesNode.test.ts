import { server } from './testing';
import { showAlert } from '../platform/alert';
import type { PostRecord } from '../util/records';
import { postUpdated, postRemoved } from './appEvents';
import { nodeIndex } from './nodeIndex';

const { items, me, places, timeline } = nodeIndex;

const pinned = {
  eid: 'p1',
  name: '새 이름',
  userPin: { createdAt: '2024-05-01T00:00:00.500Z', ratedAt: null },
};
const post = (eid: string, place: string) =>
  ({ eid, type: 'place', place: { eid: place, name: '옛 이름', userPin: null } }) as PostRecord;

beforeEach(() => {
  const posts = [post('a', 'p1'), post('b', 'p2')];
  me.setState({ posts });
  timeline.setState({ allPosts: posts, followingsPosts: posts });
});

test('a new pin updates the place in every list, and leaves other posts unchanged', async () => {
  const [, other] = me.state.posts;
  const result = places.pin('p1');
  await server
    .take('pin(placeEid: \\"p1\\", postEid: null)')
    .respondWith({ places: { pin: pinned } });
  const place = await result;
  expect(place?.userPin).toMatchObject({ createdAtInSeconds: 1714521600.5, ratedAtInSeconds: 0 });
  for (const list of [me.state.posts, timeline.state.allPosts, timeline.state.followingsPosts]) {
    expect(list[0]!.place).toMatchObject({ name: '새 이름', userPin: place!.userPin });
    expect(list[1]).toBe(other);
  }
  expect(places.state.placesCount).toBe(1);

  places.updatePlaceStatus({ eid: 'p1', userPin: null });
  expect(timeline.state.allPosts[0]!.place).toMatchObject({ name: '새 이름', userPin: null });
});

test('likes and deleted posts update every list', () => {
  postUpdated.emit({ eid: 'a', liked: true });
  postRemoved.emit({ eid: 'b' });
  for (const list of [me.state.posts, timeline.state.allPosts, timeline.state.followingsPosts]) {
    expect(list).toEqual([expect.objectContaining({ eid: 'a', liked: true, type: 'place' })]);
  }
});

test.each([
  ['pin', () => places.pin('p1'), () => places.state.placesCount],
  ['save', () => items.save('p1'), () => items.state.itemsCount],
])("shows an alert at the server's limit: %s", async (name, keep, count) => {
  const before = [count(), me.state] as const;
  const result = keep();
  const record = { eid: 'p1', userPin: null, userSave: null };
  await server.take(name).respondWith({ places: { pin: record }, items: { save: record } });
  expect(await result).toEqual(record);
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect([count(), me.state]).toEqual(before);
  jest.mocked(showAlert).mockClear();
});
