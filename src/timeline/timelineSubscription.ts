import {
  itemUpdated,
  mergeSubscriptions,
  placeUpdated,
  postRemoved,
  postUpdated,
  userUpdated,
} from '../core/appEvents';
import type { PostPatch } from '../core/postPatches';
import { subscribeToFeed } from '../core/postSubscriptions';
import { withPatch, withUserPatch } from '../core/withPatch';
import type { PostRecord } from '../util/records';
import type { TimelineState } from './timelineNode';

/** The lists that receive updates, both in the timeline's state and in a response that is still loading. */
type Lists = Pick<
  TimelineState,
  | 'allPosts'
  | 'followingsPosts'
  | 'randomRecentlyPopularPlaces'
  | 'randomRecentlyPopularItems'
  | 'allRecommendedUsers'
  | 'followingsRecommendedUsers'
>;
export type SomeLists = Partial<Lists>;

/** Applies a patch to the latest review of a popular place or item. A hidden or deleted review is removed. */
const withPostPatch = <Subject extends { recentPost: { eid: string } | null }>(
  subjects: Subject[],
  patch: PostPatch,
): Subject[] =>
  subjects.map(subject =>
    subject.recentPost?.eid === patch.eid
      ? { ...subject, recentPost: patch.hidden ? null : { ...subject.recentPost, ...patch } }
      : subject,
  );

/** Subscribes the lists of the timeline to updates of posts, places, items and users. */
export function subscribeToTimeline<State extends SomeLists>(
  change: (update: (state: State) => State) => void,
): () => void {
  function changeList<Name extends keyof Lists>(
    name: Name,
    update: (list: Lists[Name]) => Lists[Name],
  ) {
    change(state => {
      const list = state[name] as Lists[Name] | undefined;
      return list ? { ...state, [name]: update(list) } : state;
    });
  }
  function changeRecentPosts(patch: PostPatch) {
    changeList('randomRecentlyPopularPlaces', places => withPostPatch(places, patch));
    changeList('randomRecentlyPopularItems', items => withPostPatch(items, patch));
  }
  return mergeSubscriptions(
    subscribeToFeed<PostRecord>(update => {
      changeList('allPosts', update);
      changeList('followingsPosts', update);
    }),
    placeUpdated.subscribe(patch =>
      changeList('randomRecentlyPopularPlaces', places => withPatch(places, patch)),
    ),
    itemUpdated.subscribe(patch =>
      changeList('randomRecentlyPopularItems', items => withPatch(items, patch)),
    ),
    postUpdated.subscribe(changeRecentPosts),
    postRemoved.subscribe(({ eid }) => changeRecentPosts({ eid, hidden: true })),
    userUpdated.subscribe(patch => {
      changeList('followingsRecommendedUsers', users => withPatch(users, patch));
      changeList('allRecommendedUsers', users => withUserPatch(users, patch));
    }),
  );
}
