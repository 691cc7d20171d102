/*
 * Tests makeSuggestions against a fake server and a fake clock: the delay while typing, the cache,
 * outdated answers, stopping and errors. Each test types through a helper that also moves the
 * clock, then answers the waiting requests by hand and checks the state.
 */
import { server } from '../core/testing';
import { searchClient } from '../core/searchClient';
import { makeSuggestions } from './makeSuggestions';

const load = (query: string) =>
  searchClient.query(['users {autocompleteUsers(query: ?) {USER_DEFAULT_FIELDS followed}}', query]);
const DEBOUNCE = 200;

beforeEach(() => {
  // The real setImmediate keeps running while the other timers stand still until a test advances
  // them.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  // Empties the shared array in place, so requests of one test are not counted in the next.
  server.requests.length = 0;
});
afterEach(() => jest.useRealTimers());

function start() {
  const suggestions = makeSuggestions(load);
  // By default the full 200 ms pass, enough for the request to go out.
  const type = (text: string, time = DEBOUNCE) => {
    suggestions.suggest(text);
    jest.advanceTimersByTime(time);
  };
  return { suggestions, type };
}

test('fast typing sends one request, and cached suggestions are shown at once', async () => {
  const { suggestions, type } = start();
  // Each text gets 199 ms, one too few, so neither is requested and just "국밥" is waiting.
  for (const text of ['국', '국바']) type(text, DEBOUNCE - 1);
  type('국밥');
  expect(server.waiting()).toBe(1);
  await server.take('국밥').respondWith({ found: 1 });
  expect(suggestions.state).toMatchObject({ query: '국밥', result: { found: 1 } });

  type('국밥집');
  // The rows for the previous text stay until the new answer arrives.
  expect(suggestions.state).toMatchObject({ query: '국밥', result: { found: 1 } });
  await server.take('국밥집').respondWith({ found: 2 });
  type('국밥');
  expect(suggestions.state).toMatchObject({ query: '국밥', result: { found: 1 } });
  expect(server.waiting()).toBe(0);
});

test('suggestions for an older text are never shown', async () => {
  const { suggestions, type } = start();
  type('국');
  const older = server.take('국');
  // The clock does not move here: the new text alone, before its own request, makes the older
  // answer obsolete.
  suggestions.suggest('국밥');
  await older.respondWith({ found: 1 });
  expect(suggestions.state.result).toBeNull();
});

test('stopping the suggestions does not abort the search that a suggestion has started', async () => {
  const { suggestions, type } = start();
  type('국');
  const ended = jest.fn();
  server.take('국').addEventListener('abort', ended);
  // Started by calling load directly, so it does not belong to the suggestions and survives their
  // stop.
  const search = load('국밥');
  suggestions.stop();
  expect(ended).toHaveBeenCalled();
  await server.take('국밥').respondWith({ places: 3 });
  expect(await search).toEqual({ places: 3 });
});

test('an error is shown until the text changes, and the same text can be requested again', async () => {
  const { suggestions, type } = start();
  type('국');
  await server.take('국').end('error');
  expect(suggestions.state.failure).toBe('NETWORK_ERROR');
  // A failure is not cached, so the same text sends a second request.
  type('국');
  await server.take('국').respondWith({ found: 1 });
  expect(suggestions.state).toMatchObject({ result: { found: 1 }, failure: null });
});
