import { settle } from './testing';
import { makePagedList } from './pagedList';
import { QueryError } from './QueryError';
import { withPatch } from './withPatch';

interface Entry {
  eid: string;
}
const entries = (...eids: string[]): Entry[] => eids.map(eid => ({ eid }));

/** A list to whose requests the test responds, and which receives the updates that the test emits. */
function open() {
  const requests: {
    after: number;
    respondWith: (page: Entry[]) => Promise<void>;
    fail: () => Promise<void>;
  }[] = [];
  const listeners = new Set<(update: (current: Entry[]) => Entry[]) => void>();
  const list = makePagedList<Entry>({
    id: ({ eid }) => eid,
    load: ({ length }) =>
      new Promise((resolve, reject) => {
        requests.push({
          after: length,
          respondWith(page) {
            resolve(page);
            return settle();
          },
          fail() {
            reject(new QueryError('NETWORK_ERROR'));
            return settle();
          },
        });
      }),
    subscribe(change) {
      listeners.add(change);
      return () => void listeners.delete(change);
    },
  });
  list.subscribeToUpdates();
  void list.fetch();
  const emit = (update: (current: Entry[]) => Entry[]) => {
    for (const listener of listeners) listener(update);
  };
  return {
    list,
    requests,
    emit,
    shown: () => list.state.entries.map(({ eid }) => eid).join(''),
  };
}

test('loads one page at a time and adds no entry twice', async () => {
  const { list, requests, shown } = open();
  list.endReached();
  await requests[0]!.respondWith(entries('a', 'b'));
  list.endReached();
  list.endReached();
  expect(requests.map(({ after }) => after)).toEqual([0, 2]);
  await requests[1]!.respondWith(entries('b', 'c'));
  expect(shown()).toBe('abc');
});

test('a failed first page is loaded again by fetch, a further one when the end is reached again', async () => {
  const { list, requests, shown } = open();
  await requests[0]!.fail();
  expect(list.state).toMatchObject({ loadingStatus: 'NETWORK_ERROR', isFetching: false });
  void list.fetch();
  await requests[1]!.respondWith(entries('a'));
  list.endReached();
  await requests[2]!.fail();
  expect(list.state).toMatchObject({ loadingStatus: 'LOADED', isFetching: false });
  list.endReached();
  await requests[3]!.respondWith(entries('b'));
  expect(shown()).toBe('ab');
});

test('ignores a further page that was requested before a reload', async () => {
  const { list, requests, shown } = open();
  await requests[0]!.respondWith(entries('a'));
  list.endReached();
  void list.fetch();
  await requests[2]!.respondWith(entries('x'));
  await requests[1]!.respondWith(entries('b'));
  expect(shown()).toBe('x');
});

test('applies updates to the entries and to the page that is loading', async () => {
  const { list, requests, emit, shown } = open();
  await requests[0]!.respondWith(entries('a', 'b'));
  list.endReached();
  emit(current => current.filter(({ eid }) => eid !== 'b' && eid !== 'c'));
  await requests[1]!.respondWith(entries('c', 'd'));
  expect(shown()).toBe('ad');
});

test('notifies nobody of an update to an entry that it does not contain', async () => {
  const { list, requests, emit } = open();
  await requests[0]!.respondWith(entries('a', 'b'));
  const listener = jest.fn();
  list.subscribe(listener);
  emit(current => withPatch(current, { eid: 'c' }));
  expect(listener).not.toHaveBeenCalled();
  emit(current => withPatch(current, { eid: 'b' }));
  expect(listener).toHaveBeenCalledTimes(1);
});
