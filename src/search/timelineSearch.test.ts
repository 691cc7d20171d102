import { server, settle } from '../core/testing';
import { samplePost } from '../../sandbox/samples';
import { itemUpdated, placeUpdated, postRemoved } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import {
  getRecentlyUsedPostQueries,
  removeRecentlyUsedPostQuery,
  saveRecentlyUsedPostQuery,
} from '../core/recentlyUsed';
import { makeItemResults } from './itemResults';
import { makePostResults } from './makePostResults';
import { contentOf, makeTimelineSearchPage } from './makeTimelineSearchPage';
import { findItems } from './searchQueries';

jest.spyOn(nodeIndex.actions, 'log').mockImplementation(() => {});

const page = makeTimelineSearchPage();
const { fieldFocused: touch, submit } = page;
const type = (text: string) => () => page.type(text);
const users = () => page.select('user');
const posts = () => page.select('post');
const items = () => page.select('item');

test.each<[steps: (() => void)[], shown: string]>([
  [[], 'user history'],
  [[type('하')], 'user suggestions 하'],
  [[submit], 'user suggestions 하'],
  [[posts], 'post suggestions 하'],
  [[type(' 맛 '), submit], 'post results 맛'],
  [[items], 'item results 맛'],
  [[users], 'user suggestions 맛'],
  [[posts], 'post results 맛'],
  [[touch], 'post suggestions 맛'],
  [[type('  '), submit], 'post history'],
  [[() => page.searchPosts('국밥')], 'post results 국밥'],
  [[touch, type('')], 'post history'],
  [[items], 'item history'],
  [[type('라면')], 'item suggestions 라면'],
  [[() => page.searchItems('컵라면')], 'item results 컵라면'],
])('the content after each of these steps: %#', (steps, shown) => {
  for (const step of steps) step();
  const { query, step } = contentOf(page.state);
  expect(`${page.state.mode} ${step} ${query}`.trim()).toBe(shown);
});

const recent = async () => (await getRecentlyUsedPostQueries()).map(({ text }) => text);
const found = (...eids: string[]) => ({
  posts: { searchPosts: { count: 25, posts: eids.map(eid => samplePost({ eid })) } },
});

test('found reviews receive updates, and a list that was unmounted saves no search', async () => {
  for (const text of await recent()) removeRecentlyUsedPostQuery({ eid: text });
  const results = makePostResults('국밥');
  const unsubscribe = results.start();
  await server.take('searchPosts').respondWith(found('po1', 'po2'));
  await settle();
  expect(await recent()).toEqual(['국밥']);

  const { eid } = results.posts.state.entries[0]!.place!;
  placeUpdated.emit({ eid, name: '새 이름' });
  postRemoved.emit({ eid: 'po1' });
  expect(results.posts.state.entries).toMatchObject([{ eid: 'po2', place: { name: '새 이름' } }]);
  expect(results.state.count).toBe(25);
  unsubscribe();

  const unmounted = makePostResults('냉면');
  unmounted.start()();
  saveRecentlyUsedPostQuery({ eid: '카페', text: '카페' });
  await server.take('searchPosts').respondWith(found('po3'));
  await settle();
  expect(await recent()).toEqual(['카페', '국밥']);
});

test('items in another order are never shown under the name of the selected one', async () => {
  const results = makeItemResults('라면', findItems);
  results.list.subscribeToUpdates();
  void results.list.fetch();
  const response = { catalog: { searchItems: { items: [{ eid: 'i1', postsCount: 2 }] } } };
  await server.take('searchItems').respondWith(response);
  await settle();
  itemUpdated.emit({ eid: 'i1', name: '새 라면' });
  postRemoved.emit({ eid: 'po1', deletedFrom: 'i1' });
  expect(results.list.state.entries).toEqual([{ eid: 'i1', name: '새 라면', postsCount: 1 }]);

  results.sort('newest');
  await server.take('newest').end('error');
  await settle();
  expect(results.list.state).toMatchObject({ loadingStatus: 'NETWORK_ERROR', entries: [] });
  void results.list.fetch();
  await server.take('newest').end('error');
  results.sort('newest');
  expect(server.waiting()).toBe(0);
});
