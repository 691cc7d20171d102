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
  /** As usage events name the list. */
  list: string;
  title: string;
}

/** Whoever is let go stays in the list, to be muted or blocked again after a slip of the thumb. */
function relatedUsersPage({ name, mode, load, list, title }: Kind) {
  const release = `un${mode}` as const;
  const button: RowButton = {
    mode,
    start(user) {
      nodeIndex.actions.log(`user_row:${mode}_button_pressed`);
      if (os === 'ios') confirmRelation(mode, user, {});
      else void changeRelation(mode, user);
    },
    end(user) {
      nodeIndex.actions.log(`user_row:${release}_button_pressed`);
      confirmRelation(release, user, {});
    },
  };
  const source: UsersSource = {
    load,
    loaded: ({ length: count }) => nodeIndex.actions.log(`data_loaded:${list}`, { count }),
    isWhole: () => true,
  };
  return definePage(
    name,
    () => makeUsersPage(source, {}),
    ({ page }) => (
      <UsersView page={page} title={title} button={button} empty={`${title}가 없습니다.`} />
    ),
  );
}

/** Those whose reviews the viewer does not want to see. */
export const MutedUsersPage = relatedUsersPage({
  name: 'MutedUsersPage',
  mode: 'mute',
  load: loadMutedUsers,
  list: 'muted_users',
  title: '뮤트한 사용자',
});

/** Those who may not follow the viewer. */
export const BlockedUsersPage = relatedUsersPage({
  name: 'BlockedUsersPage',
  mode: 'block',
  load: loadBlockedUsers,
  list: 'blocked_users',
  title: '차단한 사용자',
});
