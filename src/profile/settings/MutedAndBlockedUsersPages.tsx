import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { os } from '../../platform/os';
import type { ListedUserRecord } from '../../util/records';
import { makeUsersPage } from '../makeUsersPage';
import type { UsersSource } from '../makeUsersPage';
import { changeRelation, confirmRelation } from '../relations';
import type { RowButton } from '../UserRow';
import { UsersView } from '../UsersView';
import { loadBlockedUsers, loadMutedUsers } from './settingsQueries';

interface Kind {
  name: string;
  mode: 'mute' | 'block';
  load: () => Promise<ListedUserRecord[]>;
  /** The name of the list in usage events. */
  list: string;
  title: string;
}

/** Users who are unmuted or unblocked stay in the list, so that an accidental press can be undone. */
function relatedUsersPage({ name, mode, load, list, title }: Kind) {
  const undoMode = `un${mode}` as const;
  const button: RowButton = {
    mode,
    start(user) {
      nodeIndex.actions.log(`user_row:${mode}_button_pressed`);
      if (os === 'ios') confirmRelation(mode, user, {});
      else void changeRelation(mode, user);
    },
    end(user) {
      nodeIndex.actions.log(`user_row:${undoMode}_button_pressed`);
      confirmRelation(undoMode, user, {});
    },
  };
  const source: UsersSource = {
    load,
    onLoaded: ({ length: count }) => nodeIndex.actions.log(`data_loaded:${list}`, { count }),
    isComplete: () => true,
  };
  return definePage(
    name,
    () => makeUsersPage(source, {}),
    ({ page }) => (
      <UsersView page={page} title={title} button={button} empty={`${title}가 없습니다.`} />
    ),
  );
}

/** The users whose reviews the viewer has muted. */
export const MutedUsersPage = relatedUsersPage({
  name: 'MutedUsersPage',
  mode: 'mute',
  load: loadMutedUsers,
  list: 'muted_users',
  title: '뮤트한 사용자',
});

/** The users who are blocked from following the viewer. */
export const BlockedUsersPage = relatedUsersPage({
  name: 'BlockedUsersPage',
  mode: 'block',
  load: loadBlockedUsers,
  list: 'blocked_users',
  title: '차단한 사용자',
});
