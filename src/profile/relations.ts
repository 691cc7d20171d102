/*
 * Mutes or blocks another user, or undoes that, either directly or after a choice in a popup.
 * `confirmRelation` only logs and offers the option; choosing it runs `changeRelation`, which
 * sends the request, shows the result and fetches the followings' posts after a success. Both take
 * their wording from one table keyed by the change.
 */
import type { EventParams } from '../core/actionsNode';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { beginRequest } from '../core/staleRequests';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';

type Change = 'mute' | 'unmute' | 'block' | 'unblock';
type Someone = { eid: string; name: string };

/**
 * The presence of a `warning` decides both the popup's title and `isDestructive`, so undoing a
 * mute or block has neither.
 */
const texts: Record<Change, { option: string; done: string; warning?: (name: string) => string }> =
  {
    mute: {
      option: '뮤트하기',
      done: '뮤트됐습니다.',
      warning: name => `${name}님의 게시물을 타임라인과 동네 피드에서 더 이상 볼 수 없게 됩니다.`,
    },
    unmute: { option: '뮤트 해제하기', done: '뮤트가 해제됐습니다.' },
    block: {
      option: '차단하기',
      done: '차단됐습니다.',
      warning: name =>
        `${name}님은 나를 팔로우할 수 없게 되며, ${name}님 관련 알림을 받지 않게 됩니다.`,
    },
    unblock: { option: '차단 해제하기', done: '차단이 해제됐습니다.' },
  };

/** Pending requests. Pressing the same button again sends nothing. */
const pendingChanges = new Set<string>();

/** Mutes, unmutes, blocks or unblocks a user. Lists and pages are updated by `userUpdated`. */
export async function changeRelation(change: Change, { eid }: { eid: string }): Promise<void> {
  const { login, timeline } = nodeIndex;
  // The key joins change and user, so a pending mute holds up neither an unmute of that user nor a
  // mute of another.
  const key = `${change} ${eid}`;
  if (pendingChanges.has(key)) return;
  pendingChanges.add(key);
  const isCurrent = beginRequest();
  try {
    const isDone = await login[change](eid);
    if (!isCurrent()) return;
    showMessageAlert('', isDone ? texts[change].done : '에러가 발생했습니다.');
    if (isDone) timeline.fetchFollowingsPosts();
  } catch (error) {
    if (isCurrent()) showFailureAlert(error);
  } finally {
    // Also runs after the early return for a stale request; a key left behind would make later
    // presses do nothing.
    pendingChanges.delete(key);
  }
}

/** Asks for confirmation and explains the consequences. */
export function confirmRelation(
  change: Change,
  user: Someone,
  eventParams: EventParams = { user_eid: user.eid },
): void {
  const { option: label, warning } = texts[change];
  const run = () => changeRelation(change, user);
  nodeIndex.actions.log(`action_sheet_displayed:${change}`, eventParams);
  offerChoices({
    title: warning?.(user.name),
    choices: [{ label, isDestructive: warning !== undefined, run }],
    event: change,
    eventParams,
  });
}
