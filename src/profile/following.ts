/*
 * Follows and unfollows users on behalf of buttons, and reloads the followings feed when its
 * content may have changed. `follow` acts at once after a login check, whereas `confirmUnfollow`
 * first offers a choice and acts when that is picked. Both hand their request to `runAction`,
 * which shows the progress and turns errors into an alert.
 */
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { whileProcessing } from '../core/whileProcessing';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';

// What the buttons of user lists do. The lists are updated by `userUpdated`.

async function runAction(action: () => Promise<void>): Promise<void> {
  // Taken before the action starts, so that `isCurrent` can tell whether the request is outdated
  // by the time it fails.
  const isCurrent = beginRequest();
  try {
    await whileProcessing(action());
  } catch (error) {
    // An outdated failure is dropped silently. No error of the action is rethrown, so callers can
    // ignore the promise.
    if (isCurrent()) showFailureAlert(error);
  }
}

interface FollowOptions {
  /** True if called from another feed. The followings feed then reloads only if it has no posts of others. */
  isFromOtherFeed?: boolean;
  /** Shown if the server does not accept it. */
  rejection?: string;
}

export async function follow(
  user_eid: string,
  {
    isFromOtherFeed = false,
    rejection = '팔로우는 최대 1,500명까지만 가능합니다.',
  }: FollowOptions = {},
): Promise<void> {
  const { actions, login, timeline } = nodeIndex;
  if (!requireLogin()) return;
  await runAction(async () => {
    // A refusal is a false result, not an error, so it leads to the message below instead of the
    // failure alert.
    if (await login.follow(user_eid)) {
      actions.log('user_followed', { user_eid });
      const viewer = login.state.user?.eid;
      // `every` is true for an empty array, so a feed without posts is reloaded as well.
      const hasOnlyOwnPosts = timeline.state.followingsPosts.every(
        ({ user }) => user.eid === viewer,
      );
      if (hasOnlyOwnPosts || !isFromOtherFeed) timeline.fetchFollowingsPosts();
    } else {
      actions.log('user_follow_failed', { user_eid });
      showMessageAlert('', rejection);
    }
  });
}

export function confirmUnfollow(
  { eid: user_eid, name }: { eid: string; name: string },
  onConfirm = () => {},
): void {
  const { actions, login, timeline } = nodeIndex;
  const eventParams = { user_eid };
  function unfollow() {
    // Runs as soon as the choice is confirmed, before the server has answered, and therefore also
    // if the request then fails.
    onConfirm();
    void runAction(async () => {
      await login.unfollow(user_eid);
      actions.log('user_unfollowed', eventParams);
      timeline.fetchFollowingsPosts();
    });
  }
  actions.log('action_sheet_displayed:unfollow', eventParams);
  const choices = [{ label: '팔로우 취소', isDestructive: true, run: unfollow }];
  offerChoices({ title: name, choices, event: 'unfollow', eventParams });
}
