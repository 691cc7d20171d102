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

/** What the comments need of the page. What they change comes back to it as an update. */
interface Page extends NodeBase<State> {
  readonly state: State;
  eventParams: EventParams;
  commentInput: RefObject<TextInput | null>;
  list: RefObject<RowsHandle | null>;
  aboveKeyboard: CommentRecord | 'last' | null;
}

/** An answer begins with all who have talked so far, its reader's own name left out. */
export function mentionsOf({ user, body }: CommentRecord, ownLogin: string | undefined): string {
  const mentioned = lexPostBody(body).flatMap(([kind, text]) => (kind === 'user' ? [text] : []));
  const logins = new Set([user.login, ...mentioned]);
  if (ownLogin !== undefined) logins.delete(ownLogin);
  return `${[...logins].map(login => `@${login}`).join(' ')} `;
}

export function showCommentFailure(
  error: unknown,
  refusal = '댓글을 달 수 없는 리뷰입니다.',
): void {
  if ([REFUSED, UNAVAILABLE].includes(toQueryError(error).type)) showMessageAlert('', refusal);
  else showFailureAlert(error);
}

/** The conversation below a post. */
export function makeComments(page: Page) {
  const { actions, login, routes } = nodeIndex;
  const { eventParams } = page;

  /** Changes the comments that the page has by now: others may have come since the request left. */
  function tell(change: (comments: CommentRecord[]) => CommentRecord[], counts: Counts) {
    const { post } = page.state;
    if (post) postUpdated.emit({ eid: post.eid, ...counts, comments: change(post.comments) });
  }

  function reply(comment: CommentRecord) {
    if (!requireLogin()) return;
    if (!page.commentInput.current?.isFocused()) page.aboveKeyboard = comment;
    openKeyboard(page.commentInput.current);
    page.setState({ commentInputText: mentionsOf(comment, login.state.user?.login) });
  }

  async function remove({ eid }: CommentRecord) {
    const { post } = page.state;
    if (!post) return;
    const isCurrent = beginRequest();
    try {
      const counts = await deleteComment(post.eid, eid);
      if (!isCurrent()) return;
      actions.log('state_changed:comment_deleted', { ...eventParams, comment_eid: eid });
      tell(comments => comments.filter(comment => comment.eid !== eid), counts);
    } catch (error) {
      if (isCurrent()) showCommentFailure(error, '에러가 발생했습니다.');
    }
  }

  /** Texts that got no answer. One that has arrived all the same is replaced by the next text. */
  const tried = new Set<string>();

  async function send(post: PostPageRecord, text: string) {
    const isArrived = ({ eid, user, body }: CommentRecord) =>
      tried.has(body) &&
      user.eid === login.state.user?.eid &&
      !post.comments.some(known => known.eid === eid);
    const now = tried.size > 0 ? await loadPost({ postEid: post.eid }) : null;
    const arrived = now?.comments.find(isArrived);
    tried.add(text);
    const { comment, ...counts } = arrived
      ? await updateComment(post.eid, arrived.eid, text)
      : await createComment(post.eid, text);
    tried.clear();
    return { comment: { liked: false, likesCount: 0, ...arrived, ...comment }, counts };
  }

  /** Fails when the server did not take the text. */
  async function update(eid: string, body: string): Promise<void> {
    const { post } = page.state;
    if (!post) return;
    const isCurrent = beginRequest();
    const { comment, ...counts } = await pendingWrites.during(
      'comments',
      updateComment(post.eid, eid, body),
    );
    if (!isCurrent()) return;
    actions.log('state_changed:comment_updated', { ...eventParams, comment_eid: eid });
    commentUpdated.emit(comment);
    postUpdated.emit({ eid: post.eid, ...counts });
  }

  return {
    updateCommentInput(commentInputText: string): void {
      // An iPhone corrects the last word when the field loses the focus: the sent text would be back.
      const isLeft = page.commentInput.current?.isFocused() === false;
      if (isLeft && page.state.commentInputText === '') return;
      page.setState({ commentInputText });
    },

    /** Sends what was typed. */
    async comment(): Promise<void> {
      const { post, commentInputText: text, isFetching } = page.state;
      if (!post || isFetching) return;
      const { liked, commentsCount } = post;
      actions.log('post_page:commented', { ...eventParams, liked, comments_count: commentsCount });
      if (!login.state.user) dismissKeyboard();
      if (!requireLogin()) return;

      const isCurrent = beginRequest();
      page.setState({ isFetching: true });
      try {
        const { comment, counts } = await pendingWrites.during('comments', send(post, text));
        if (!isCurrent()) return;
        tell(comments => [...comments, comment], counts);
        requestAnimationFrame(() => page.list.current?.scrollToEnd());
        // Whoever has typed on meanwhile keeps what is new, and the keyboard.
        const { commentInputText: typed } = page.state;
        if (typed.startsWith(text)) {
          page.setState({ commentInputText: typed.slice(text.length).trimStart() });
        }
        if (typed === text) page.commentInput.current?.blur();
      } catch (error) {
        if (isCurrent()) showCommentFailure(error);
      } finally {
        page.setState({ isFetching: false });
      }
    },

    selectCommentReplyAction: reply,

    /** What the viewer can do with a comment depends on who wrote it, and who the post. */
    showCommentActions(comment: CommentRecord): void {
      const { post } = page.state;
      const viewer = login.state.user?.login;
      const isOwn = viewer === comment.user.login;
      const isOnOwnPost = viewer !== undefined && viewer === post?.user.login;
      const about = { ...eventParams, comment_eid: comment.eid };

      const edit = () => routes.showEditComment({ comment, update, eventParams });
      const report = () => {
        if (!post || !requireLogin()) return;
        routes.showReportComment({ report: reportOfComment(post, comment) });
      };
      const confirmRemoval = () =>
        confirmDeletion(
          '댓글 삭제',
          '정말로 이 댓글을 삭제할까요?',
          about,
          () => void remove(comment),
        );

      const choices: Choice[] = [
        { label: '답글 달기', run: () => afterPopup(() => reply(comment)) },
        isOwn ? { label: '수정', run: edit } : { label: '신고하기', run: report },
      ];
      if (isOwn || isOnOwnPost) {
        choices.push({ label: '삭제', isDestructive: true, run: confirmRemoval });
      }
      actions.log('action_sheet_displayed:comment', {
        ...about,
        options: choices.map(({ label }) => label),
      });
      offerChoices({ choices, event: 'comment', eventParams: about });
    },
  };
}
