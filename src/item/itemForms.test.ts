/*
 * Tests the forms for items and makers against a fake server and test navigation stacks. A typical
 * test opens a form, submits it, takes the waiting request by name and decides how it ends; then
 * it checks the alerts, the callback or the open pages. The cases cover double sending, failures,
 * late responses and pages that were left or covered in the meantime.
 */
import { server, settle } from '../core/testing';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { showAlert } from '../platform/alert';
import { alertTexts, cover, open } from '../shell/routes/testPages';
import { page as route, startStacks } from '../shell/routes/testStacks';
import { makeAddNewItemPage } from './AddNewItemPage';
import { makeAddNewMakerPage } from './AddNewMakerPage';
import { checkUrl } from './itemFields';
import { makeSelectMakerPage } from './SelectMakerPage';

let stacks: Awaited<ReturnType<typeof startStacks>>;

beforeEach(async () => {
  resetNodes();
  stacks = await startStacks();
  // The recorded requests and alerts outlive a test, so without clearing them the next test would
  // find those of the previous one.
  server.requests = [];
  jest.mocked(showAlert).mockClear();
});

test.each([
  ['', true],
  ['   ', true],
  ['http://', true],
  ['https://shop.example.com/1', true],
  ['shop.example.com', false],
  [' https://shop.example.com', false],
  ['HTTPS://shop.example.com', false],
  ['javascript:alert(1)', false],
])('the URL "%s" is valid: %s', (url, isSound) => {
  expect(checkUrl(url)).toBe(isSound);
  expect(alertTexts()).toBe(isSound ? undefined : 'URL 형식이 올바르지 않습니다. / ');
});

describe('a new maker', () => {
  const callback = jest.fn();
  const maker = { eid: 'm9', name: '새벽제분' };
  beforeEach(() => callback.mockClear());

  // Puts the pages below the form that a user would have come through. They matter because a
  // success closes the form and the maker search, which leaves 'AddNewItemPage' on top.
  function openForm() {
    for (const name of ['AddNewItemPage', 'SelectMakerPage', 'AddNewMakerPage']) {
      nodeIndex.routes.rootRoute(route(name), 'PushFromRight', {});
      stacks.root.slide();
    }
    return open(stacks, makeAddNewMakerPage({ makerName: '새벽제분', callback }));
  }

  test('is not rejected after a network error', async () => {
    void openForm().submit();
    await server.take('createMaker').end('error');
    expect(alertTexts()).toContain('네트워크 에러가 발생했습니다.');
  });

  test('is sent once, can be sent again after an error, and closes its two pages', async () => {
    const form = openForm();
    void form.submit();
    // Comes while the first request is still open, so it must send nothing: once that request is
    // taken, none is waiting.
    void form.submit();
    await server.take('createMaker').refuse('UNKNOWN');
    expect(server.waiting()).toBe(0);
    expect(alertTexts()).toBe(' / 등록할 수 없는 메이커입니다');

    // The refusal must have released the form, otherwise no second `createMaker` would be there to
    // take.
    void form.submit();
    await server.take('createMaker').respondWith({ items: { createMaker: maker } });
    expect(callback).toHaveBeenCalledWith(maker);
    stacks.root.slide();
    expect(stacks.root.names()).toEqual(['TabBarPage', 'AddNewItemPage']);
  });

  test('is searched for before another form sends it again, as it may exist after a timeout', async () => {
    void openForm().submit();
    await server.take('createMaker').end('timeout');
    // This is a new form, so the knowledge that the name timed out has to outlive the first one.
    // It searches for the name, finds 'm9' and uses it, and no second `createMaker` is left
    // waiting.
    void openForm().submit();
    await server.take('searchMakers').respondWith({ catalog: { searchMakers: [maker] } });
    expect(server.waiting()).toBe(0);
    expect(callback).toHaveBeenCalledWith(maker);
  });

  test('is ignored if the user has left the page', async () => {
    const form = openForm();
    void form.submit();
    // Leaves the form while its request is open. The late success must then neither call back nor
    // close a further page, so 'SelectMakerPage' stays in the stack.
    nodeIndex.routes.rootBack();
    stacks.root.slide();
    cover(stacks);
    await server.take('createMaker').respondWith({ items: { createMaker: maker } });
    expect(callback).not.toHaveBeenCalled();
    expect(stacks.root.names()).toEqual(['TabBarPage', 'AddNewItemPage', 'SelectMakerPage']);
  });
});

test('a new item starts with the search text, and a late response is ignored', async () => {
  const callback = jest.fn();
  const props = { itemName: ' 쑥라면 ', callback, cancelCallback: jest.fn() };
  const form = open(stacks, makeAddNewItemPage(props));
  void form.submit();
  // The name is sent trimmed: ' 쑥라면 ' becomes '쑥라면'. The other values are the form's initial ones,
  // with '' as `makerEid` because no maker is chosen.
  const request = server.take('createItem');
  expect(request.text).toContain(
    'createItem(name: "쑥라면", altName: "", icon: "confectionery", type: "과자", makerEid: "", url: "")',
  );
  // The page is covered before the response arrives, so the created item must not reach the
  // callback.
  cover(stacks);
  await request.respondWith({ items: { createItem: { eid: 'i9' } } });
  expect(callback).not.toHaveBeenCalled();
});

test('a new item is handled after a cancelled swipe', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const callback = jest.fn();
  const props = { itemName: '쑥라면', callback, cancelCallback: jest.fn() };
  const form = open(stacks, makeAddNewItemPage(props));
  void form.submit();
  // During a swipe it is still open whether the page will close, so the result must be held back
  // rather than delivered or dropped.
  stacks.root.respondingToSwipe = true;
  await server.take('createItem').respondWith({ items: { createItem: { eid: 'i9' } } });
  expect(callback).not.toHaveBeenCalled();
  stacks.root.respondingToSwipe = false;
  // The swipe has ended with the page still open. The held result is delivered by a timer, which
  // has to be run by hand under fake timers.
  jest.runOnlyPendingTimers();
  expect(callback).toHaveBeenCalledWith({ eid: 'i9' });
  // `beforeEach` does not restore the timers, so without this the following tests would run on
  // fake time.
  jest.useRealTimers();
});

test('the makers belong to the latest text', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const page = open(stacks, makeSelectMakerPage({ updateMaker: jest.fn() }));
  // Mounting requests the popular makers. They are answered first so that they do not count as
  // waiting below.
  await server.take('popularMakers').respondWith({ catalog: { popularMakers: [] } });
  // The changes are 100 ms apart, less than the delay of 200 ms, so the second restarts the timer:
  // nothing is waiting at 200 ms, and the search for '새벽' is sent at 300 ms.
  for (const text of ['새', '새벽']) {
    page.searchQueryChanged(text);
    jest.advanceTimersByTime(100);
  }
  expect(server.waiting()).toBe(0);
  jest.advanceTimersByTime(100);
  // Held back and answered after the newer search, to check that its empty list does not replace
  // the newer makers.
  const older = server.take('searchMakers');
  page.searchQueryChanged(' 새벽제분 ');
  jest.advanceTimersByTime(200);
  const makers = [{ eid: 'm9', name: '새벽제분', profileImageUrl: null }];
  await server.take('searchMakers').respondWith({ catalog: { searchMakers: makers } });
  await older.respondWith({ catalog: { searchMakers: [] } });
  await settle();
  expect(page.state).toMatchObject({ query: '새벽제분', searchedMakers: makers });

  // A maker can be added even if its search failed.
  void page.refresh('한밤제분');
  // The failed search still moves `query` to the new text, which is what `add` passes on as the
  // maker's name.
  await server.take('searchMakers').refuse('UNKNOWN');
  expect(page.state).toMatchObject({ query: '한밤제분', failure: 'UNKNOWN' });
  jest.useRealTimers();
});
