import { settle } from './testing';
import { makePagedList } from './pagedList';
import { QueryError } from './QueryError';

interface Entry {
  eid: string;
}
const entries = (...eids: string[]): Entry[] => eids.map(eid => ({ eid }));

/** A list whose pages the test answers, and the updates that it follows. */
function open() {
  const asked: {
    after: number;
    answer: (page: Entry[]) => Promise<void>;
    fail: () => Promise<void>;
  }[] = [];
  const hearers = new Set<(update: (held: Entry[]) => Entry[]) => void>();
  const list = makePagedList<Entry>({
    id: ({ eid }) => eid,
    load: ({ length }) =>
      new Promise((resolve, reject) => {
        asked.push({
          after: length,
          answer(page) {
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
      hearers.add(change);
      return () => void hearers.delete(change);
    },
  });
  list.subscribeToUpdates();
  void list.fetch();
  const tell = (update: (held: Entry[]) => Entry[]) => {
    for (const hear of hearers) hear(update);
  };
  return { list, asked, tell, shown: () => list.state.entries.map(({ eid }) => eid).join('') };
}

test('asks for one page at a time and adds nothing twice', async () => {
  const { list, asked, shown } = open();
  list.endReached();
  await asked[0]!.answer(entries('a', 'b'));
  list.endReached();
  list.endReached();
  expect(asked.map(({ after }) => after)).toEqual([0, 2]);
  await asked[1]!.answer(entries('b', 'c'));
  expect(shown()).toBe('abc');
});

test('a first page that failed is asked for again, a further one at the next end', async () => {
  const { list, asked, shown } = open();
  await asked[0]!.fail();
  expect(list.state).toMatchObject({ loadingStatus: 'NETWORK_ERROR', isFetching: false });
  void list.fetch();
  await asked[1]!.answer(entries('a'));
  list.endReached();
  await asked[2]!.fail();
  expect(list.state).toMatchObject({ loadingStatus: 'LOADED', isFetching: false });
  list.endReached();
  await asked[3]!.answer(entries('b'));
  expect(shown()).toBe('ab');
});

test('a further page of the former list joins no other', async () => {
  const { list, asked, shown } = open();
  await asked[0]!.answer(entries('a'));
  list.endReached();
  void list.fetch();
  await asked[2]!.answer(entries('x'));
  await asked[1]!.answer(entries('b'));
  expect(shown()).toBe('x');
});

test('updates reach what is held and what is on its way', async () => {
  const { list, asked, tell, shown } = open();
  await asked[0]!.answer(entries('a', 'b'));
  list.endReached();
  tell(held => held.filter(({ eid }) => eid !== 'b' && eid !== 'c'));
  await asked[1]!.answer(entries('c', 'd'));
  expect(shown()).toBe('ad');
});
