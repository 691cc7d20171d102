/*
 * Runs the composer pages, the drafts on the phone and the sending of reviews together, without
 * rendering anything. Tests call the page objects directly: mount, change the text, confirm, then
 * wait with `settle` for work that the page does not return a promise for. Stored drafts,
 * `nodeIndex` and `pendingWrites` are shared state, so the steps within a test depend on their
 * order. The block about lost responses keeps a small server in memory, which accepts a review and
 * then rejects the call, to check that nothing is published twice or lost.
 */
import { settle } from '../core/testing';
import { samplePlace, samplePost } from '../../sandbox/samples';
import { apiClient } from '../core/apiClient';
import { placeUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { pinnedPlaces } from '../core/pinnedPlaces';
import { resetNodes } from '../core/resetNodes';
import { pendingWrites } from '../core/pendingWrites';
import { showAlert } from '../platform/alert';
import { keyValueStore } from '../platform/keyValueStore';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { resizeImages } from '../platform/photoResizing';
import * as postQueries from '../post/postQueries';
import * as actionSheet from '../ui/popups/actionSheet';
import { convertUserPin } from '../util/convertRecords';
import { isRated } from '../util/ratings';
import type { LoginUserRecord } from '../util/records';
import {
  storeChangedReview,
  storeCurrentDraft,
  readChangedReviews,
  readCurrentDraft,
  readSavedDrafts,
  removeCurrentDraft,
  saveDraft,
} from './drafts';
import type { Draft } from './drafts';
import { makeEditPostPage } from './makeEditPostPage';
import { makeWritePostPage } from './makeWritePostPage';
import { makeSavedDraftsPage } from './SavedDraftsPage';
import { deliver } from './sendPost';
import { emitReviewUpdates } from './emitReviewUpdates';

const draft: Draft = {
  body: '국물이 진해요',
  type: 'none',
  place: null,
  item: null,
  rating: 0,
  photos: [],
  updatedAt: '2027-01-01T00:00:00.000Z',
};

beforeEach(async () => {
  // `emitReviewUpdates` returns early if nobody is logged in, so tests that expect its events need
  // a user.
  nodeIndex.login.setState({ user: { eid: 'u1' } as LoginUserRecord });
  jest.mocked(resizeImages).mockResolvedValue([]);
  await keyValueStore.clear();
  // Comes after the clearing, which would remove it. A composer opened without a place finds this
  // draft.
  await storeCurrentDraft(draft);
});

test('opening the composer for a place saves an unsent review as a draft, an empty composer restores it', async () => {
  const composer = makeWritePostPage({});
  await composer.componentDidMount();
  expect(composer.state.body).toBe(draft.body);
  composer.componentWillUnmount();

  // The stored draft has no place, so a composer for p1 must start empty instead of taking over
  // its text.
  const other = makeWritePostPage({ place: samplePlace({ eid: 'p1' }) });
  await other.componentDidMount();
  expect(other.state.body).toBe('');
  // The draft has moved: it is in the saved list and no longer the current one, so it cannot show
  // up twice.
  expect(await readCurrentDraft()).toBeNull();
  expect(await readSavedDrafts()).toMatchObject([{ body: draft.body }]);
  other.componentWillUnmount();
});

describe('sending a review', () => {
  const steps = {
    upload: jest.fn(),
    findOnServer: jest.fn(),
    onSent: jest.fn(),
    reopen: jest.fn(),
  };
  const send = () => deliver({ type: 'none', photos: [], ...steps });
  // Clears only the recorded calls. The default result of `resizeImages`, set by the outer
  // `beforeEach` that runs earlier, stays in place.
  beforeEach(() => jest.clearAllMocks());

  test('nothing is uploaded if the server cannot say whether it already has the review', async () => {
    // An earlier attempt may have arrived. Uploading without knowing that could publish the review
    // twice, so a failed lookup has to stop the sending.
    steps.findOnServer.mockRejectedValueOnce(new Error('offline'));
    await send();
    expect(steps.upload).not.toHaveBeenCalled();
    expect(steps.reopen).toHaveBeenCalled();
    expect(showAlert).toHaveBeenCalled();
    // The flag must be released after a failure too, not only after a success.
    expect(pendingWrites.isPosting()).toBe(false);
  });

  test('the composer opens again if a photo cannot be resized', async () => {
    // Takes precedence over the default empty list for one call. Resizing precedes the upload, so
    // a failure here must leave the server untouched.
    jest.mocked(resizeImages).mockRejectedValueOnce(new Error('broken'));
    await send();
    expect(steps.upload).not.toHaveBeenCalled();
    expect(steps.reopen).toHaveBeenCalled();
    expect(jest.mocked(showAlert).mock.lastCall?.[1]).toContain('help@nuvico.kr');
  });

  test.each([
    [{ eid: 'u1' }, '알 수 없는 에러가 발생했습니다'],
    [null, '앱에서 로그아웃 되었습니다.'],
  ])('user at the server: %j; a rejection without a reason shows "%s"', async (user, title) => {
    // The server's rejection is the same in both rows. Only the user found afterwards decides
    // between the general title and the one about the logout.
    jest.spyOn(nodeIndex.login, 'findUserAtServer').mockResolvedValueOnce(user as never);
    steps.upload.mockResolvedValueOnce({ status: 'error', errorCode: 'unknown' });
    await send();
    expect(steps.reopen).toHaveBeenCalled();
    // The first argument of `showAlert` is the title, the second the message.
    expect(jest.mocked(showAlert).mock.lastCall?.[0]).toBe(title);
  });

  test('after a logout nothing is sent, opened or shown', async () => {
    let resized!: (uris: string[]) => void;
    // The promise callback runs at once, so `resized` is assigned before the sending starts. The
    // test then decides when the resizing ends.
    jest.mocked(resizeImages).mockReturnValueOnce(new Promise(resolve => (resized = resolve)));
    const sent = send();
    await settle();
    // Proves that the sending is under way and waiting for the photos. Otherwise the negative
    // checks below would pass even if nothing had started.
    expect(pendingWrites.isPosting()).toBe(true);
    // The reset must come before `resized([])`, so that the sending continues in a session that
    // has already ended.
    resetNodes();
    resized([]);
    await sent;
    expect(steps.upload).not.toHaveBeenCalled();
    expect(steps.reopen).not.toHaveBeenCalled();
    expect(showAlert).not.toHaveBeenCalled();
  });
});

/** Opens the composer, which may restore a draft, enters `body` and sends it. */
async function write(body: string, about: Parameters<typeof makeWritePostPage>[0] = {}) {
  const page = makeWritePostPage(about);
  await page.componentDidMount();
  // A restored draft may have this text already. Entering it again would count as a change and
  // store the draft anew, which a test of an unchanged review must avoid.
  if (page.state.body !== body) page.postBodyUpdated(body);
  page.confirmPost();
  // `confirmPost` is not awaited, so the sending gets time to finish before the page is unmounted.
  await settle();
  page.componentWillUnmount();
}

/** Runs the action while a page slides in or out. */
async function duringTransition(action: () => unknown) {
  const { routes } = nodeIndex;
  routes.setState({ rootNavigator: {} as never, rootRouteInTransition: 'backwardAll' });
  await action();
  // Waits before the routes become idle again, so that work started by the action still meets the
  // transition.
  await settle();
  routes.setState({ rootNavigator: null, rootRouteInTransition: null });
}

test('a draft is not lost if another one is tapped while their list closes', async () => {
  await saveDraft(draft);
  await saveDraft({ ...draft, body: '여기는 조용해요' });
  const useDraftForPost = jest.fn();
  const page = makeSavedDraftsPage({ useDraftForPost, refreshSavedDraftsAvailable() {} });
  await page.componentDidMount();
  // `saveDraft` adds to the top, so `first` is '여기는 조용해요' and `second` the draft saved before it.
  const [first, second] = page.state.drafts;
  // Both taps start before either has finished; the third one comes during the transition. Of the
  // three, only the first may hand over its draft and take it off the list.
  await Promise.all([page.choose(first!), page.choose(second!)]);
  await duringTransition(() => page.choose(second!));
  expect(useDraftForPost).toHaveBeenCalledTimes(1);
  expect(await readSavedDrafts()).toEqual([second]);
});

/** Presses this button in every alert that has it. */
const press = (label: string) =>
  jest
    .mocked(showAlert)
    .mockImplementation((_, __, buttons) =>
      buttons?.find(({ text }) => text === label)?.onPress?.(),
    );

describe('when the response gets lost', () => {
  const place = samplePlace({ eid: 'p1' });
  /** The reviews on the server. */
  let published: ReturnType<typeof samplePost>[];
  const create = jest.spyOn(apiClient, 'createPost');
  const update = jest.spyOn(apiClient, 'updatePost');

  beforeEach(async () => {
    published = [];
    // Publishes first and rejects afterwards, as if the response got lost: the app sees an error
    // although the server has the review.
    create.mockReset().mockImplementation((body, ...rest) => {
      // `body` is the first argument, so `rest[5]` is the seventh, which holds the eid of the
      // place.
      const about = samplePlace({ eid: rest[5] });
      // Counts up from the list: the first review gets r0, the next r1. Tests below rely on r0.
      const eid = `r${published.length}`;
      published.push(samplePost({ eid, body, place: about, createdAt: new Date() }));
      return Promise.reject(new Error('lost'));
    });
    update.mockReset().mockImplementation((eid, body, _deleted, uris) => {
      // The uri doubles as the eid of the photo, so a test can tell which file arrived.
      const photos = uris.map(uri => ({ eid: uri, uri, width: 1, height: 1 }));
      published = published.map(post => (post.eid === eid ? { ...post, body, photos } : post));
      return Promise.reject(new Error('lost'));
    });
    jest
      .spyOn(apiClient, 'query')
      .mockImplementation(
        ([text]) =>
          Promise.resolve(
            text.startsWith('user(')
              ? { user: { posts: published } }
              : { timeline: { post: { status: 'NORMAL', post: published[0] } } },
          ) as never,
      );
    // Replaces the draft from the outer `beforeEach`, which has no place, by one about p1.
    await storeCurrentDraft({ ...draft, type: 'place', place });
  });
  afterAll(() => jest.restoreAllMocks());

  test('the review is published once, with its latest text, even if others were written in between', async () => {
    await write(draft.body);
    // Opening the composer for p2 moves the unsent draft about p1 to the saved ones. This review
    // becomes r1, and its response is lost as well.
    await write('여기는 조용해요', { place: samplePlace({ eid: 'p2' }) });
    await removeCurrentDraft();
    const [stored] = await readSavedDrafts();
    // Makes the draft about p1 the current one again, as if it had been picked from the list. Its
    // earlier attempt must have survived the move.
    await storeCurrentDraft(stored!);

    await write('국물이 아주 진해요');
    await write('국물이 아주 진해요!');
    // The text equals the one that the server got last, so the review is recognised there and
    // needs no third copy.
    await write('국물이 아주 진해요!');
    // One call for each place: r0 took the later texts as updates, while r1 kept its own.
    expect(create).toHaveBeenCalledTimes(2);
    expect(published.map(({ body }) => body)).toEqual(['국물이 아주 진해요!', '여기는 조용해요']);
  });

  test('nothing is sent while another page closes, because the composer would stay open', async () => {
    await duringTransition(() => write(draft.body));
    expect(create).not.toHaveBeenCalled();
    // The same draft goes out once the routes are idle, so the blocked press has neither sent nor
    // lost it.
    await write(draft.body);
    expect(create).toHaveBeenCalledTimes(1);
  });

  test('a new review without stars leaves the rating of its place as it was', async () => {
    const updated = jest.fn();
    const unsubscribe = placeUpdated.subscribe(updated);
    // The place has only an eid, so anything that the event adds to it would show in the
    // comparison below.
    const post = samplePost({ place: { eid: 'p1' } as typeof place });
    // Overrides the lost response for one call, as the place is updated only from a review that
    // the server returns.
    create.mockResolvedValueOnce({ status: 'okay', post: post as never });
    await storeCurrentDraft({ ...draft, type: 'place', place, rating: 'not_rated' });
    await write(draft.body);
    // A `userRating` of null would fail here. It would tell listeners that the rating was removed,
    // although the author merely gave no stars.
    expect(updated).toHaveBeenCalledWith({ eid: 'p1' });
    unsubscribe();
  });

  test('an unchanged review is not sent again', async () => {
    await write(draft.body);
    await write(draft.body);
    expect(create).toHaveBeenCalledTimes(1);
    // The second attempt finds the review with equal content on the server: there is nothing to
    // create or update, and the draft can go.
    expect(update).not.toHaveBeenCalled();
    expect(await readCurrentDraft()).toBeNull();
  });

  test('a review with the same text about the same place a day earlier is not taken for this one', async () => {
    const createdAt = new Date(Date.now() - 23 * 3_600_000);
    published = [samplePost({ eid: 'yesterday', body: draft.body, place, createdAt })];
    // Unlike the default, this failure publishes nothing. The server still has only the review
    // from 23 hours ago, so the second attempt must create one and not mistake the old one for its
    // own.
    create.mockRejectedValueOnce(new Error('offline'));
    await write(draft.body);
    await write(draft.body);
    expect(create).toHaveBeenCalledTimes(2);
  });

  test('deleting a draft deletes its published copy only if the author confirms it', async () => {
    // The first deletion resolves to false, which stands for an author who did not confirm it. The
    // draft must then stay.
    const remove = jest.spyOn(postQueries, 'deletePost').mockResolvedValueOnce(false);
    jest
      .spyOn(actionSheet, 'showActionSheetWithOptions')
      .mockImplementation((_, choose) => choose(0));
    await write(draft.body);
    // Kept for the last part, as the draft also records the attempt that ties it to r0.
    const stored = await readCurrentDraft();
    const page = makeWritePostPage({});
    await page.componentDidMount();
    press('삭제');
    page.cancelButtonPressed();
    await settle();
    expect(await readCurrentDraft()).toMatchObject({ body: draft.body });
    remove.mockResolvedValueOnce(true);
    page.cancelButtonPressed();
    await settle();
    expect(remove).toHaveBeenLastCalledWith('r0');
    expect(await readCurrentDraft()).toBeNull();

    // Brings back the draft that was just deleted, to try the other button of the alert.
    await storeCurrentDraft(stored!);
    press('남겨두기');
    page.cancelButtonPressed();
    await settle();
    // Still the two calls from above: keeping the published copy removes the draft without asking
    // the server to delete anything.
    expect(remove).toHaveBeenCalledTimes(2);
    expect(await readCurrentDraft()).toBeNull();
    page.componentWillUnmount();
  });

  test('an edited review stays on the phone until the server confirms it', async () => {
    await write(draft.body);
    // The failed update would otherwise open the editor again.
    jest.spyOn(nodeIndex.routes, 'reopenEditPost').mockReturnValue();
    const page = makeEditPostPage({ postEid: 'r0' });
    page.componentDidMount();
    // Changes are stored only once the review has loaded, so the edit has to wait for it.
    await settle();
    page.postBodyUpdated('국물이 진하고');
    await duringTransition(page.cancelButtonPressed); // the editor cannot close yet
    expect((await readChangedReviews())[0]?.unsent.review.body).toBe('국물이 진하고');
    page.postBodyUpdated('국물이 아주 진해요');
    page.update();
    await settle();
    // The server has taken the update, but its response was lost, so the phone must keep the
    // edited version.
    const [stored] = await readChangedReviews();
    expect(stored?.unsent.review.body).toBe('국물이 아주 진해요');

    await storeChangedReview({ ...stored!, postEid: 'r1' });
    page.cancelButtonPressed();
    await settle();
    expect(await readChangedReviews()).toMatchObject([{ postEid: 'r1' }]); // the change of another review

    const reopened = makeEditPostPage(stored!);
    // From here on nothing can be written to the phone, which must neither stop the sending nor
    // cause an alert.
    const fullPhone = jest.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('full'));
    // Forgets the alerts of the lost update above, so that the check below covers the restored
    // editor alone.
    jest.mocked(showAlert).mockClear();
    reopened.update();
    await settle();
    fullPhone.mockRestore();
    expect(showAlert).not.toHaveBeenCalled();
    // This is the call from before. The server already has the text, so the restored editor does
    // not send it again.
    expect(update).toHaveBeenCalledTimes(1);
    expect(await readChangedReviews()).toHaveLength(1);
    page.componentWillUnmount();
  });

  test('an editor that was closed while its review was loading opens nothing', async () => {
    // With the mode 'old' and a place, a finished load opens the rating popup, which makes a late
    // result visible.
    published = [samplePost({ eid: 'r0', place, mode: 'old' })];
    const open = jest.spyOn(nodeIndex.modal, 'openModalWithComponent');
    const page = makeEditPostPage({ postEid: 'r0' });
    page.componentDidMount();
    // Runs before the load has finished; its result must then be dropped.
    page.cancelButtonPressed();
    await settle();
    expect(open).not.toHaveBeenCalled();
    page.componentWillUnmount();
  });

  test('a photo that replaces an uploaded one is sent even after a restart of the app', async () => {
    await write(draft.body);
    jest.spyOn(nodeIndex.routes, 'reopenEditPost').mockReturnValue();
    const [one, other] = ['f1', 'f2'].map(uri => ({ image: { uri } }) as LibraryPhotoRecord);
    const page = makeEditPostPage({ postEid: 'r0' });
    page.componentDidMount();
    await settle();
    page.photosUpdated([], [one!]);
    jest.mocked(resizeImages).mockResolvedValueOnce(['f1']);
    page.update();
    await settle();
    const [stored] = await readChangedReviews();
    // A page made from the stored version stands for a restart. It counts as loaded without
    // mounting, so the change is stored right away.
    makeEditPostPage(stored!).photosUpdated([], [other!]);

    // Takes the same lock as the write that was just started, and so reads the list with f2.
    const [edited] = await readChangedReviews();
    jest.mocked(resizeImages).mockResolvedValueOnce(['f2']);
    makeEditPostPage(edited!).update();
    await settle();
    // The arrays must have equal length, so f1 has to be gone, not just joined by f2.
    expect(published[0]?.photos).toMatchObject([{ eid: 'f2' }]);
    page.componentWillUnmount();
  });

  test("a review that does not fit into the phone's storage is sent nevertheless, and reopens complete", async () => {
    const reopen = jest.spyOn(nodeIndex.routes, 'reopenWritePost').mockReturnValue();
    // The draft was stored before this, so the composer still restores it; only later writes fail.
    const keep = jest.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('full'));
    await write('국물이 아주 진해요');
    keep.mockRestore();
    expect(published.map(({ body }) => body)).toEqual(['국물이 아주 진해요']);
    // The phone has no copy of this text, so the reopened composer must get it from memory,
    // together with the attempt. Without `tries`, sending again could publish a second review.
    expect(reopen.mock.lastCall?.[0].unsent).toMatchObject({
      body: '국물이 아주 진해요',
      tries: [{ content: { body: '국물이 아주 진해요' } }],
    });
  });
});

test('a pinned place gets the rating of a review, and keeps its own if the review has none', () => {
  const pin = { memo: '', linkUrl: '', createdAt: '2026-01-01' };
  const rating = { mode: 'star', rating: 4, ratedAt: '2026-05-01' };
  const withPin = (userPin: typeof pin) =>
    samplePlace({ eid: 'p1', userPin: convertUserPin(userPin) });
  // Puts p1 on the list with 4 stars. The review below carries a pin without a rating, as the
  // server sends it.
  placeUpdated.emit(withPin({ ...pin, ...rating }));
  const review = samplePost({ place: withPin(pin) });
  emitReviewUpdates(review, 0);
  // The 3 is ignored for the mode 'old', just as the 0 above means no rating, so the 4 and its
  // date survive both calls.
  emitReviewUpdates({ ...review, mode: 'old' }, 3);
  expect(pinnedPlaces.find('p1')).toMatchObject({ rating: 4, ratedAt: new Date('2026-05-01') });
  emitReviewUpdates(review, 2.5);
  expect(pinnedPlaces.find('p1')).toMatchObject({ rating: 2.5, ratedAt: expect.any(Date) });
  // Here the rating is taken back: the pin gets the rating 0, which counts as unrated.
  emitReviewUpdates(review, 'not_rated');
  expect(isRated(pinnedPlaces.find('p1'))).toBe(false);
});

test('a photo stays on the phone while a draft needs it', async () => {
  const photo = { image: { uri: 'copy.jpg' } } as LibraryPhotoRecord;
  // `deleteUnusedCopies` runs once per loaded module, and composers in the tests above have used
  // that up. A fresh copy of the module starts over.
  await jest.isolateModulesAsync(async () => {
    // Imported inside the isolated registry, so that this is the very mock that the fresh `drafts`
    // module calls.
    const { deleteOtherCopies } = await import('../platform/photoCopies');
    const { deleteUnusedCopies, storeSavedDrafts } = await import('./drafts');
    await storeSavedDrafts([{ ...draft, photos: [photo] }]);
    await deleteUnusedCopies();
    // The argument lists the photos to keep, not the ones to delete.
    expect(deleteOtherCopies).toHaveBeenCalledWith(['copy.jpg']);
  });
});
