/*
 * Implements writing, editing, deleting and reporting comments for a post's page. `makeComments`
 * closes over the page node, reads its current state, and returns the handlers the page exposes.
 * Results do not go into `page.state.post` directly: they are emitted as `postUpdated`, and an
 * edited comment as `commentUpdated`. After each wait for the server, `isCurrent` decides whether
 * the answer still counts. Texts whose sending failed are remembered, so that a retry does not
 * publish a duplicate.
 */
import type { RefObject } from 'react';
import type { TextInput } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { commentUpdated, postUpdated } from '../core/appEvents';
import type { NodeBase } from '../core/createNode';
import { showFailureAlert } from '../core/failureAlert';
import type { RowsHandle } from '../core/ListHandle';
import { afterPopup } from '../core/modalNode';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { toQueryError } from '../core/QueryError';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { dismissKeyboard, openKeyboard } from '../platform/keyboard';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';
import type { Choice } from '../ui/popups/offerChoices';
import { lexPostBody } from '../util/postBody';
import type { CommentRecord, PostPageRecord } from '../util/records';
import { confirmDeletion } from './postActions';
import {
  createComment,
  deleteComment,
  loadPost,
  REFUSED,
  UNAVAILABLE,
  updateComment,
} from './postQueries';
import type { Counts } from './postQueries';
import { reportOfComment } from './reports';

interface State {
  post: PostPageRecord | null;
  commentInputText: string;
  isFetching: boolean;
}

/** The parts of the page that the comments use. Changes to comments reach the page through `postUpdated`. */
interface Page extends NodeBase<State> {
  readonly state: State;
  eventParams: EventParams;
  commentInput: RefObject<TextInput | null>;
  list: RefObject<RowsHandle | null>;
  scrollTarget: CommentRecord | 'last' | null;
}

/**
 * The start of a reply: mentions of the comment's author and everybody mentioned there, except the viewer.
 */
export function mentionsOf({ user, body }: CommentRecord, ownLogin: string | undefined): string {
  const mentioned = lexPostBody(body).flatMap(([kind, text]) => (kind === 'user' ? [text] : []));
  const logins = new Set([user.login, ...mentioned]);
  if (ownLogin !== undefined) logins.delete(ownLogin);
  return `${[...logins].map(login => `@${login}`).join(' ')} `;
}

export function showCommentFailure(
  error: unknown,
  rejection = '댓글을 달 수 없는 리뷰입니다.',
): void {
  // These two error types mean that the comment is not possible here, so they get the specific
  // message. Others go to the general failure alert.
  if ([REFUSED, UNAVAILABLE].includes(toQueryError(error).type)) showMessageAlert('', rejection);
  else showFailureAlert(error);
}

/** The comments below a post, and their actions. */
export function makeComments(page: Page) {
  const { actions, login, routes } = nodeIndex;
  // Read once, so the page needs its `eventParams` before it calls `makeComments`. State, in
  // contrast, is read from `page` whenever it is needed.
  const { eventParams } = page;

  /** Applies the change to the current comments, which may have changed since the request was sent. */
  function emitUpdate(change: (comments: CommentRecord[]) => CommentRecord[], counts: Counts) {
    // If `a` is deleted from `[a, b]` while `c` arrives, the change is applied to `[a, b, c]` and
    // gives `[b, c]`. A list captured before the request would lose `c`.
    const { post } = page.state;
    if (post) postUpdated.emit({ eid: post.eid, ...counts, comments: change(post.comments) });
  }

  function reply(comment: CommentRecord) {
    if (!requireLogin()) return;
    // The target is set before the keyboard is opened, so it is in place when the page reacts to
    // that. If the field already has focus, no target is set. The mentions then replace whatever
    // was in the field.
    if (!page.commentInput.current?.isFocused()) page.scrollTarget = comment;
    openKeyboard(page.commentInput.current);
    page.setState({ commentInputText: mentionsOf(comment, login.state.user?.login) });
  }

  async function remove({ eid }: CommentRecord) {
    const { post } = page.state;
    if (!post) return;
    const isCurrent = beginRequest();
    try {
      const counts = await deleteComment(post.eid, eid);
      // A stale request ends silently, here and in the error branch: no log entry, no update and
      // no alert.
      if (!isCurrent()) return;
      actions.log('state_changed:comment_deleted', { ...eventParams, comment_eid: eid });
      emitUpdate(comments => comments.filter(comment => comment.eid !== eid), counts);
    } catch (error) {
      if (isCurrent()) showCommentFailure(error, '에러가 발생했습니다.');
    }
  }

  /**
   * Texts that were sent without a response. If one was published nevertheless, the next text replaces it.
   */
  const unconfirmed = new Set<string>();

  async function send(post: PostPageRecord, text: string) {
    // Three conditions identify a comment that was published without an answer: its text is one
    // that was left unconfirmed, the viewer wrote it, and the page does not know its id. The last
    // one protects an older comment with the same text from being overwritten.
    const isPublished = ({ eid, user, body }: CommentRecord) =>
      unconfirmed.has(body) &&
      user.eid === login.state.user?.eid &&
      !post.comments.some(known => known.eid === eid);
    // The extra request is made only after a failed attempt. Suppose `Hi` was published but the
    // answer got lost, and the user now sends `Hi all`: the fresh post contains the unknown `Hi`,
    // which is updated to `Hi all`. If it is not found there, a new comment is created.
    const current = unconfirmed.size > 0 ? await loadPost({ postEid: post.eid }) : null;
    const published = current?.comments.find(isPublished);
    // Added after the lookup and before the request. If the request throws, the text stays in the
    // set for the next attempt; a success clears the whole set.
    unconfirmed.add(text);
    const { comment, ...counts } = published
      ? await updateComment(post.eid, published.eid, text)
      : await createComment(post.eid, text);
    unconfirmed.clear();
    // Later spreads win: the defaults fill in like fields that a response lacks, a found comment
    // supplies its own values, and the server's answer overrides both.
    return { comment: { liked: false, likesCount: 0, ...published, ...comment }, counts };
  }

  /** Rejects if the server does not accept the text. */
  async function update(eid: string, body: string): Promise<void> {
    const { post } = page.state;
    if (!post) return;
    const isCurrent = beginRequest();
    // There is no `catch`, so a failure reaches the caller, the edit page that receives this
    // function from `showCommentActions`. A stale success resolves without emitting.
    const { comment, ...counts } = await pendingWrites.track(
      'comments',
      updateComment(post.eid, eid, body),
    );
    if (!isCurrent()) return;
    actions.log('state_changed:comment_updated', { ...eventParams, comment_eid: eid });
    commentUpdated.emit(comment);
    // Carries the new counts but no `comments`, since the changed comment itself was emitted just
    // before.
    postUpdated.emit({ eid: post.eid, ...counts });
  }

  return {
    updateCommentInput(commentInputText: string): void {
      // On iPhones, autocorrection changes the last word after blur. That would restore the sent text.
      const isBlurred = page.commentInput.current?.isFocused() === false;
      // Only an empty field is protected, so a late correction to an unsent draft is still
      // accepted. Without a mounted input `isBlurred` is false, because `undefined` is not
      // `false`.
      if (isBlurred && page.state.commentInputText === '') return;
      page.setState({ commentInputText });
    },

    /** Sends the comment. */
    async comment(): Promise<void> {
      const { post, commentInputText: text, isFetching } = page.state;
      // `isFetching` keeps a second press from sending the same text twice.
      if (!post || isFetching) return;
      const { liked, commentsCount } = post;
      actions.log('post_page:commented', { ...eventParams, liked, comments_count: commentsCount });
      if (!login.state.user) dismissKeyboard();
      // Nothing has been changed in the state yet, so the draft is still there after a login.
      if (!requireLogin()) return;

      const isCurrent = beginRequest();
      page.setState({ isFetching: true });
      try {
        const { comment, counts } = await pendingWrites.track('comments', send(post, text));
        if (!isCurrent()) return;
        emitUpdate(comments => [...comments, comment], counts);
        // Waits a frame, so that the new comment can be rendered before the list scrolls to its
        // end.
        requestAnimationFrame(() => page.list.current?.scrollToEnd());
        // Text typed since then stays in the field, with the keyboard open.
        const { commentInputText: typed } = page.state;
        // With `Hi` sent, `Hi there` in the field becomes `there`, and an unchanged `Hi` becomes
        // empty. If the beginning was edited meanwhile, the field is left alone.
        if (typed.startsWith(text)) {
          page.setState({ commentInputText: typed.slice(text.length).trimStart() });
        }
        // Comes after the field was cleared, so that `updateCommentInput` finds an empty text when
        // the blur causes a late correction.
        if (typed === text) page.commentInput.current?.blur();
      } catch (error) {
        if (isCurrent()) showCommentFailure(error);
      } finally {
        // Runs for stale and failed requests too; otherwise the early return above would block
        // further comments.
        page.setState({ isFetching: false });
      }
    },

    selectCommentReplyAction: reply,

    /** Shows the actions for a comment. They depend on whether the viewer wrote the comment or the post. */
    showCommentActions(comment: CommentRecord): void {
      const { post } = page.state;
      const viewer = login.state.user?.login;
      const isOwn = viewer === comment.user.login;
      // The check for `undefined` matters: without a login and before the post is loaded, both
      // sides would be undefined and count as equal.
      const isOnOwnPost = viewer !== undefined && viewer === post?.user.login;
      const commentParams = { ...eventParams, comment_eid: comment.eid };

      const edit = () => routes.showEditComment({ comment, update, eventParams });
      const report = () => {
        if (!post || !requireLogin()) return;
        routes.showReportComment({ report: reportOfComment(post, comment) });
      };
      const confirmRemoval = () =>
        confirmDeletion(
          '댓글 삭제',
          '정말로 이 댓글을 삭제할까요?',
          commentParams,
          () => void remove(comment),
        );

      // The viewer's own comment offers reply, edit and delete. Somebody else's offers reply and
      // report, plus delete if it is below the viewer's post. Replying waits until the popup is
      // gone, because it opens the keyboard.
      const choices: Choice[] = [
        { label: '답글 달기', run: () => afterPopup(() => reply(comment)) },
        isOwn ? { label: '수정', run: edit } : { label: '신고하기', run: report },
      ];
      if (isOwn || isOnOwnPost) {
        choices.push({ label: '삭제', isDestructive: true, run: confirmRemoval });
      }
      // Logged after the optional delete choice was added, so `options` matches what is offered.
      actions.log('action_sheet_displayed:comment', {
        ...commentParams,
        options: choices.map(({ label }) => label),
      });
      offerChoices({ choices, event: 'comment', eventParams: commentParams });
    },
  };
}
