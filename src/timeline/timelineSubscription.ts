import { itemUpdated, mergeSubscriptions, placeUpdated, userUpdated } from '../core/appEvents';
import { subscribeToFeed, subscribeToPostList } from '../core/postSubscriptions';
import { withPatch, withUserPatch } from '../core/withPatch';
import { updateEntries } from '../util/lists';
import type { PostRecord, RecentPostRecord } from '../util/records';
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

/** The latest review of a popular place or item. */
type RecentPost = RecentPostRecord & { hidden?: boolean };

/** Applies an update to the latest reviews. Those that were hidden or deleted are removed. */
function withRecentPosts<Subject extends { recentPost: RecentPost | null }>(
  subjects: Subject[],
  update: (posts: RecentPost[]) => RecentPost[],
): Subject[] {
  const updated = (post: RecentPost | null) =>
    (post && update([post]).find(({ hidden }) => !hidden)) ?? null;
  return updateEntries(
    subjects,
    ({ recentPost }) => updated(recentPost) !== recentPost,
    subject => ({ ...subject, recentPost: updated(subject.recentPost) }),
  );
}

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
    subscribeToPostList<RecentPost>(update => {
      changeList('randomRecentlyPopularPlaces', places => withRecentPosts(places, update));
      changeList('randomRecentlyPopularItems', items => withRecentPosts(items, update));
    }),
    userUpdated.subscribe(patch => {
      changeList('followingsRecommendedUsers', users => withPatch(users, patch));
      changeList('allRecommendedUsers', users => withUserPatch(users, patch));
    }),
  );
}
