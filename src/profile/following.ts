import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { whileProcessing } from '../core/whileProcessing';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';

// What the buttons of a list of users do. The lists get it as an update.

async function change(act: () => Promise<void>): Promise<void> {
  const isCurrent = beginRequest();
  try {
    await whileProcessing(act());
  } catch (error) {
    if (isCurrent()) showFailureAlert(error);
  }
}

interface FollowOptions {
  /** The viewer reads another feed: that of the followings loads anew only while it shows no one else. */
  isReading?: boolean;
  /** What the viewer is told when the server does not do it. */
  refusal?: string;
}

export async function follow(
  user_eid: string,
  { isReading = false, refusal = '팔로우는 최대 1,500명까지만 가능합니다.' }: FollowOptions = {},
): Promise<void> {
  const { actions, login, timeline } = nodeIndex;
  if (!requireLogin()) return;
  await change(async () => {
    if (await login.follow(user_eid)) {
      actions.log('user_followed', { user_eid });
      const viewer = login.state.user?.eid;
      const isAlone = timeline.state.followingsPosts.every(({ user }) => user.eid === viewer);
      if (isAlone || !isReading) timeline.fetchFollowingsPosts();
    } else {
      actions.log('user_follow_failed', { user_eid });
      showMessageAlert('', refusal);
    }
  });
}

export function confirmUnfollow(
  { eid: user_eid, name }: { eid: string; name: string },
  confirmed = () => {},
): void {
  const { actions, login, timeline } = nodeIndex;
  const eventParams = { user_eid };
  function unfollow() {
    confirmed();
    void change(async () => {
      await login.unfollow(user_eid);
      actions.log('user_unfollowed', eventParams);
      timeline.fetchFollowingsPosts();
    });
  }
  actions.log('action_sheet_displayed:unfollow', eventParams);
  const choices = [{ label: '팔로우 취소', isDestructive: true, run: unfollow }];
  offerChoices({ title: name, choices, event: 'unfollow', eventParams });
}
