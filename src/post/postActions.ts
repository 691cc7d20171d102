/*
 * Runs what a user can do with a post from a list row or its page: share, edit, delete or report
 * it. The choices depend on whether the logged-in user wrote the post. Deleting goes through a
 * confirmation, then the request, then the caller's callback, and last an event that takes the
 * post out of the lists. The caller's event parameters are passed along the whole way for logging.
 */
import type { EventParams } from '../core/actionsNode';
import { postRemoved } from '../core/appEvents';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { whileProcessing } from '../core/whileProcessing';
import { showAlert } from '../platform/alert';
import { settings } from '../platform/settings';
import { share } from '../platform/share';
import { Navigator } from '../ui/navigation/Navigator';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';
import type { PostPreviewRecord } from '../util/records';
import { deletePost as removePost } from './postQueries';
import { reportOfPost } from './reports';

/** Where an action on a post was started, for usage events. */
export interface From {
  name: 'post_row' | 'post_page';
  eventParams: EventParams;
}

export function sharePost({ user, no }: PostPreviewRecord, { eventParams }: From): void {
  nodeIndex.actions.log('share_sheet_displayed:share_post', eventParams);
  // The address consists of the author's login and the post's number, not its `eid`: login kim and
  // number 12 give the path /kim/posts/12.
  void share({ url: `https://${settings.siteDomain}/${user.login}/posts/${no}` });
}

/** Asks for confirmation before deleting something. */
export function confirmDeletion(
  title: string,
  question: string,
  eventParams: EventParams,
  remove: () => void,
): void {
  const { actions } = nodeIndex;
  // Returns a handler, so that the event is logged on the press and not while the buttons are
  // built.
  const log = (button: string) => () => actions.log(`alert_button_pressed:${button}`, eventParams);
  const buttons = [
    { text: '취소', style: 'cancel', onPress: log('cancel') } as const,
    {
      text: '삭제',
      style: 'destructive',
      onPress: () => actions.do(remove, 'alert_button_pressed:delete', eventParams),
    } as const,
  ];
  showAlert(title, question, buttons, { cancelable: true });
}

/** Shows the actions for a post: edit or delete one's own, report that of another user. */
export function showPostActions(post: PostPreviewRecord, from: From, onDeleted?: () => void): void {
  const { actions, login, routes } = nodeIndex;
  const { name, eventParams } = from;
  const own = [
    {
      label: '리뷰 수정',
      // On the post's page the parameters already identify the post. Those of a row come from the
      // list around it, so the post's id is logged instead.
      run: () =>
        actions.do(
          () => routes.showEditPost(post.eid),
          `${name}:edit_option_selected`,
          name === 'post_row' ? { post_eid: post.eid } : eventParams,
        ),
    },
    {
      label: '리뷰 삭제',
      isDestructive: true,
      run: () =>
        confirmDeletion('리뷰 삭제', '정말로 이 리뷰를 삭제할까요?', eventParams, () => {
          void deletePost(post, eventParams, onDeleted);
        }),
    },
  ];
  const others = [
    {
      label: '신고하기',
      // Without a login, `requireLogin` returns false and the report page does not open.
      run: () => requireLogin() && routes.showReportPost({ report: reportOfPost(post) }),
    },
  ];
  // Without a login the left side is undefined, which equals no author's login, so the choice to
  // report is offered.
  const isOwn = login.state.user?.login === post.user.login;
  const choices = isOwn ? own : others;
  actions.log('button_pressed:action', eventParams);
  actions.log('action_sheet_displayed:action', {
    ...eventParams,
    options: choices.map(({ label }) => label),
  });
  offerChoices({ choices, event: 'action', eventParams });
}

async function deletePost(
  post: PostPreviewRecord,
  eventParams: EventParams,
  onDeleted?: () => void,
): Promise<void> {
  const { actions } = nodeIndex;
  const { eid, place, item, createdAt } = post;
  const isCurrent = beginRequest();
  try {
    const isDeleted = await whileProcessing(pendingWrites.track('posts', removePost(eid)));
    if (!isCurrent()) return;
    // False means that the server did not delete the post and a second query did not find it gone
    // either.
    if (!isDeleted) {
      showMessageAlert('리뷰 삭제', '에러가 발생했습니다.');
      return;
    }
    actions.log('post_page:post_deleted', { post_eid: eid });
    actions.log('post_deleted', eventParams);
    // Comes before the removal event, so that a page showing the post can close first.
    onDeleted?.();
    const deletedFrom = place?.eid ?? item?.eid;
    // Removes the post after the page transition, so that the list below does not jump during it.
    Navigator.runAfterAnimations(() => postRemoved.emit({ eid, deletedFrom, createdAt }));
  } catch (error) {
    // A failure that arrives after the request has become outdated is dropped without an alert.
    if (isCurrent()) showFailureAlert(error);
  }
}
