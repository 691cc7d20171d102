import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makeUsersPage } from './makeUsersPage';
import type { UsersPageNode } from './makeUsersPage';
import { loadFollowList } from './userQueries';
import type { FollowList } from './userQueries';
import { UsersView } from './UsersView';

interface Props {
  userEid: string;
}

function makeFollowListPage(list: FollowList, { userEid }: Props) {
  const about = { user_eid: userEid };
  /**
   * The next people come behind this one. Somebody whom the viewer has just unfollowed here the server may
   * no longer find, and the list would end too early.
   */
  const lastOf = (held: readonly { eid: string; followed: boolean }[]) => {
    const isOwn = list === 'followees' && nodeIndex.login.state.user?.eid === userEid;
    return held.findLast(({ followed }) => followed || !isOwn)?.eid;
  };
  return makeUsersPage(
    {
      load: held => loadFollowList(list, userEid, lastOf(held)),
      loaded: ({ length: count }, held) =>
        nodeIndex.actions.log(`data_loaded:user_${list}${held.length > 0 ? '_more' : ''}`, {
          ...about,
          count,
        }),
    },
    about,
  );
}

const followListPage = (name: string, list: FollowList, title: string) =>
  definePage(
    name,
    (props: Props) => makeFollowListPage(list, props),
    ({ page }: { page: UsersPageNode }) => <UsersView page={page} title={title} />,
  );

/** The people whom a user follows. */
export const FolloweesPage = followListPage('FolloweesPage', 'followees', '팔로잉');
/** The people who follow a user. */
export const FollowersPage = followListPage('FollowersPage', 'followers', '팔로워');
