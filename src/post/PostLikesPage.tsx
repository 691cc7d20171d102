import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makeUsersPage } from '../profile/makeUsersPage';
import type { UsersPageNode } from '../profile/makeUsersPage';
import { UsersView } from '../profile/UsersView';
import { loadLikers } from './postQueries';

interface Props {
  postEid: string;
}

const makePostLikesPage = ({ postEid }: Props) =>
  makeUsersPage(
    {
      load: () => loadLikers(postEid),
      onLoaded: ({ length }) =>
        nodeIndex.actions.log('data_loaded:liked_users', {
          post_eid: postEid,
          likes_count: length,
        }),
      isComplete: () => true, // the server sends all at once
    },
    { post_eid: postEid },
  );

const PostLikesView = ({ page }: { page: UsersPageNode }) => (
  <UsersView page={page} title="좋아요" />
);

/** The users who like a review. */
export const PostLikesPage = definePage('PostLikesPage', makePostLikesPage, PostLikesView);
