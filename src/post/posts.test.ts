/*
 * Tests likes, comments, deletion, reports and the loading of a post page against a fake server. A
 * test starts an action, takes the waiting request by a part of its query, and answers it or lets
 * it fail, which gives full control over the order of events. Login state, app events and the
 * alert mock are shared between tests, so tests set the user they need, clear what they count and
 * unmount their pages.
 */
import { server } from '../core/testing';
import { sampleComment, samplePost, sampleUser } from '../../sandbox/samples';
import { postUpdated, userUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { showAlert } from '../platform/alert';
import type { CommentRecord, LoginUserRecord } from '../util/records';
import { mentionsOf } from './comments';
import { postLikes } from './likes';
import { makePostPage } from './makePostPage';
import { deleteComment, deletePost } from './postQueries';
import { reportOfComment, reportOfPost } from './reports';
import type { Report } from './reports';

const comment = (login: string, body: string) =>
  sampleComment({ eid: `c-${login}`, user: sampleUser({ login }), body });

test.each([
  ['lee', '맛있겠다', 'kim', '@lee '],
  ['lee', '@park @kim 같이 가요 @park', 'kim', '@lee @park '],
  ['kim', '혼잣말', 'kim', ' '],
  ['lee', '@kim 어때요', undefined, '@lee @kim '],
])('a reply to %s, who wrote "%s", starts for %s with "%s"', (login, body, viewer, text) => {
  expect(mentionsOf(comment(login, body), viewer)).toBe(text);
});

/** What the server receives. */
const sent = ({ about }: Report) => JSON.parse(JSON.stringify(about)) as object;

test("a report contains the post, and its comments if it was sent from the post's page", () => {
  const post = samplePost({ type: 'none', place: null, comments: [comment('lee', '별로')] });
  const { comments: _, ...listed } = post;
  // A post from a list has no `comments` field, and the report then contains an empty object, not
  // an empty array.
  expect(sent(reportOfPost(listed))).toEqual(
    expect.objectContaining({ postSourceEid: '', postPhotoUris: [], postComments: {} }),
  );
  // The creation time is compared as text because `sent` passes the report through JSON, which
  // turns dates into ISO strings.
  expect(sent(reportOfComment(post, comment('park', '왜요')))).toMatchObject({
    postCreatedAt: '2024-03-07T12:00:00.000Z',
    postComments: [{ userLogin: 'lee' }],
    commentBody: '왜요',
  });
  expect(reportOfPost(post).reasons.map(({ type }) => type)).toEqual(['spam', 'harmful', 'other']);
});

/**
 * `liked` has to match the request, or `checkLikes` would treat the response as a rejection.
 */
const respond = (name: string, likesCount: number) =>
  server.take(name).respondWith({
    timeline: { [name]: { liked: name === 'likePost', likesCount, commentsCount: 0 } },
  });

describe('likes', () => {
  const post = samplePost({ eid: 'a', liked: false, likesCount: 3 });
  // `post` keeps its 3 likes throughout, so a different count here comes from the stored presses.
  const shown = () => postLikes.choices.of('a', post);
  const updates: unknown[] = [];
  postUpdated.subscribe(patch => updates.push(patch));
  beforeEach(() => {
    // Empties the array in place, because the subscription above keeps pushing to this same one.
    updates.length = 0;
    nodeIndex.login.setState({ user: { eid: 'u1' } as LoginUserRecord });
  });

  test('three quick presses send two requests, one after the other', async () => {
    // The presses like, unlike and like again, starting from 3.
    for (const likesCount of [4, 3, 4]) {
      void postLikes.toggle(post);
      expect(shown()).toEqual({ liked: likesCount === 4, likesCount });
    }
    // Only the first press has been sent. The unlike is replaced by the third press before its
    // turn comes, so it never reaches the server.
    expect(server.waiting()).toBe(1);
    await respond('likePost', 9);
    expect(shown().likesCount).toBe(4); // the last press has no response yet
    await respond('likePost', 10);
    expect(updates.at(-1)).toEqual({ eid: 'a', liked: true, likesCount: 10 });
    expect(server.waiting()).toBe(0);
  });

  // Answers a like with `liked: false`, which `checkLikes` turns into the error REFUSED.
  const refused = { timeline: { likePost: { liked: false, likesCount: 3 } } };
  test.each([
    [
      'refused',
      () => server.take('likePost').respondWith(refused),
      '좋아요를 할 수 없는 리뷰입니다.',
    ],
    ['lost', () => server.take('likePost').end('error'), '에러가 발생했습니다.'],
  ])('a like that is %s is reverted and shows an error', async (_, end, message) => {
    void postLikes.toggle(post);
    await end();
    expect(shown()).toMatchObject({ liked: false, likesCount: 3 });
    // The message is the second argument of `showAlert`, after the title.
    expect(jest.mocked(showAlert).mock.lastCall?.[1]).toBe(message);
  });

  test('a logout discards a pending like', async () => {
    void postLikes.toggle(post);
    // Resets the nodes while the request is still waiting, so its response is no longer current
    // and publishes nothing.
    resetNodes();
    await respond('likePost', 4);
    expect(updates).toEqual([]);
  });
});

/** Responds to the query for the post "a". */
const respondWithPost = (...comments: CommentRecord[]) =>
  server.take('post(postEid').respondWith({
    timeline: { post: { status: 'NORMAL', post: samplePost({ eid: 'a', comments }) } },
  });

// In both halves the server says that it deleted nothing, and the post is loaded to find out why.
// A post that is not found counts as deleted, and so does a comment that the loaded post no longer
// contains.
test('deleting again succeeds if the first response got lost', async () => {
  const isGone = deletePost('a');
  await server.take('deletePost').respondWith({ timeline: { deletePost: false } });
  await server
    .take('post(postEid')
    .respondWith({ timeline: { post: { status: 'NOT_FOUND', post: null } } });
  expect(await isGone).toBe(true);

  const counts = deleteComment('a', 'c1');
  const left = { commentsCount: 0, likesCount: 3 };
  await server.take('deleteComment').respondWith({
    timeline: { deleteComment: { deleted: false, ...left } },
  });
  await respondWithPost();
  // The counts come from the response to the deletion, not from the post loaded after it.
  expect(await counts).toEqual(left);
});

test('a comment whose response got lost is published once, with its latest text', async () => {
  const user = sampleUser({ eid: 'u1', login: 'kim' });
  nodeIndex.login.setState({ user: user as unknown as LoginUserRecord });
  const page = makePostPage({ postEid: 'a' });
  page.componentDidMount();
  // An older comment by the same user with the same text, so the text alone cannot tell which one
  // was sent last.
  const earlier = sampleComment({ eid: 'c1', user, body: '맛있겠다' });
  await respondWithPost(earlier);
  page.updateCommentInput('맛있겠다');
  void page.comment();
  await server.take('createComment').end('error');

  page.updateCommentInput('맛있겠다!');
  void page.comment();
  // Before sending again, the page loads the post. The comment c2 was not there before, so it must
  // be the one whose response got lost, and it is updated instead of creating a third.
  await respondWithPost(earlier, { ...earlier, eid: 'c2' });
  const request = server.take('updateComment');
  expect(request.text).toContain('c2');
  page.updateCommentInput('맛있겠다! 같이 가요'); // typed while it was being sent
  const last = { ...earlier, eid: 'c2', body: '맛있겠다!' };
  await request.respondWith({
    timeline: { updateComment: { comment: last, commentsCount: 2, likesCount: 0 } },
  });
  expect(page.state.post?.comments.map(({ body }) => body)).toEqual(['맛있겠다', '맛있겠다!']);
  // Only the sent text "맛있겠다!" is taken out of the input; what was typed after it stays.
  expect(page.state.commentInputText).toBe('같이 가요');
  page.componentWillUnmount();
});

test('a late autocorrection does not bring back a comment that was already sent', async () => {
  nodeIndex.login.setState({ user: { eid: 'u1' } as LoginUserRecord });
  const page = makePostPage({ postEid: 'a' });
  page.componentDidMount();
  await respondWithPost();
  const blur = jest.fn();
  // Stands in for the text input: it has the focus until `blur` is called for the first time.
  page.commentInput.current = { blur, isFocused: () => blur.mock.calls.length === 0 } as never;
  page.updateCommentInput('맛잇겠다');
  void page.comment();
  await server.take('createComment').respondWith({
    timeline: { createComment: { comment: comment('kim', '맛잇겠다'), commentsCount: 1 } },
  });
  // The keyboard delivers its correction of "맛잇겠다" only after the comment was sent and the input
  // cleared.
  page.updateCommentInput('맛있겠다');
  expect(page.state.commentInputText).toBe('');
  page.componentWillUnmount();
});

test('changes made while a post page loads are kept', async () => {
  const page = makePostPage({ postEid: 'a' });
  page.componentDidMount();
  page.updateCommentInput('맛있겠다');
  const request = server.take('post(postEid');
  // Arrives after the request was sent but before its response. The response still says 7 likes,
  // and the newer 8 has to win.
  postUpdated.emit({ eid: 'a', likesCount: 8 });
  userUpdated.emit({ eid: 'u2', name: '새 이름' });
  const post = samplePost({ eid: 'a', likesCount: 7, comments: [comment('some.one', '저도요')] });
  await request.respondWith({ timeline: { post: { status: 'NORMAL', post } } });
  expect(page.state).toMatchObject({
    loadingStatus: 'LOADED',
    post: { likesCount: 8, comments: [{ user: { name: '새 이름' } }] },
    commentInputText: '맛있겠다',
  });
  page.componentWillUnmount();
});

test('a deleted review shows no alert over another page', async () => {
  // Forgets the alerts of earlier tests, which would otherwise fail the check below.
  jest.mocked(showAlert).mockClear();
  const page = makePostPage({ postEid: 'a' });
  page.componentDidMount();
  await server
    .take('post(postEid')
    .respondWith({ timeline: { post: { status: 'NOT_FOUND', post: null } } });
  expect(showAlert).not.toHaveBeenCalled();
  // The page was never opened through the routes, so it is not on top and keeps the error as its
  // status instead.
  expect(page.state.loadingStatus).toBe('UNAVAILABLE');
  page.componentWillUnmount();
});
