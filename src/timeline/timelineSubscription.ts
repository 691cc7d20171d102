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

/** The lists of the timeline that updates can change: in the node, and in an answer on its way there. */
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

/** Changes the latest review of a popular place or item. One that was reported or deleted goes. */
const withPostPatch = <Thing extends { recentPost: { eid: string } | null }>(
  things: Thing[],
  patch: PostPatch,
): Thing[] =>
  things.map(thing =>
    thing.recentPost?.eid === patch.eid
      ? { ...thing, recentPost: patch.hidden ? null : { ...thing.recentPost, ...patch } }
      : thing,
  );

/** Whatever is new about the posts, places, items and people of the timeline. */
export function subscribeToTimeline<Held extends SomeLists>(
  change: (update: (held: Held) => Held) => void,
): () => void {
  function changeList<Name extends keyof Lists>(
    name: Name,
    update: (list: Lists[Name]) => Lists[Name],
  ) {
    change(held => {
      const list = held[name] as Lists[Name] | undefined;
      return list ? { ...held, [name]: update(list) } : held;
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
