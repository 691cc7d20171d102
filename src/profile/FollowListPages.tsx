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
  const eventParams = { user_eid: userEid };
  /**
   * The next page starts after this user. In the viewer's own list it cannot be one unfollowed since loading:
   * the server may no longer find that user, and would return an empty page.
   */
  const lastOf = (loaded: readonly { eid: string; followed: boolean }[]) => {
    const isOwn = list === 'followees' && nodeIndex.login.state.user?.eid === userEid;
    return loaded.findLast(({ followed }) => followed || !isOwn)?.eid;
  };
  return makeUsersPage(
    {
      load: loaded => loadFollowList(list, userEid, lastOf(loaded)),
      onLoaded: ({ length: count }, previous) =>
        nodeIndex.actions.log(`data_loaded:user_${list}${previous.length > 0 ? '_more' : ''}`, {
          ...eventParams,
          count,
        }),
    },
    eventParams,
  );
}

const followListPage = (name: string, list: FollowList, title: string) =>
  definePage(
    name,
    (props: Props) => makeFollowListPage(list, props),
    ({ page }: { page: UsersPageNode }) => <UsersView page={page} title={title} />,
  );

/** The users that a user follows. */
export const FolloweesPage = followListPage('FolloweesPage', 'followees', '팔로잉');
/** The users who follow a user. */
export const FollowersPage = followListPage('FollowersPage', 'followers', '팔로워');
