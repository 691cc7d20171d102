import { itemNews, placeNews, postNews, postRemoved, together, userNews } from '../core/news';
import {
  updateItemInPosts,
  updatePlaceInPosts,
  updatePostInPosts,
  withoutPost,
} from '../core/postLists';
import type { PostRecord } from '../util/records';
import type { TimelineState } from './timelineNode';

/** The lists of the timeline that news can change: in the node, and in an answer on its way there. */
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
type Changes = { [Name in keyof Lists]?: (list: Lists[Name]) => Lists[Name] };

function changeLists<Held extends SomeLists>(held: Held, changes: Changes): Held {
  const changed = Object.entries(changes).flatMap(([name, change]) => {
    const list = held[name as keyof Lists];
    return list ? [[name, (change as (list: unknown) => unknown)(list)] as const] : [];
  });
  return { ...held, ...(Object.fromEntries(changed) as SomeLists) };
}

/** Changes the one that the news is about. All others stay the same records. */
const lay =
  (news: { eid: string }) =>
  <T extends { eid: string }>(things: T[]): T[] =>
    things.map(thing => (thing.eid === news.eid ? { ...thing, ...news } : thing));

type WithRecentPost = { recentPost: { eid: string } | null };

/** Changes the latest review of a popular place or item; without `news` the review is gone. */
const layOnRecentPost =
  (eid: string, news?: object) =>
  <T extends WithRecentPost>(things: T[]): T[] =>
    things.map(thing =>
      thing.recentPost?.eid === eid
        ? { ...thing, recentPost: news ? { ...thing.recentPost, ...news } : null }
        : thing,
    );

const inBothFeeds = (change: (posts: PostRecord[]) => PostRecord[]): Changes => ({
  allPosts: change,
  followingsPosts: change,
});

/** Whatever is new about the posts, places, items and people of the timeline. */
export function newsOfTimeline<Held extends SomeLists>(
  change: (update: (held: Held) => Held) => void,
): () => void {
  const tell = (changes: Changes) => change(held => changeLists(held, changes));
  return together(
    placeNews.hear(news =>
      tell({
        ...inBothFeeds(posts => updatePlaceInPosts(posts, news)),
        randomRecentlyPopularPlaces: lay(news),
      }),
    ),
    itemNews.hear(news =>
      tell({
        ...inBothFeeds(posts => updateItemInPosts(posts, news)),
        randomRecentlyPopularItems: lay(news),
      }),
    ),
    postNews.hear(news =>
      tell({
        ...inBothFeeds(posts => updatePostInPosts(posts, news)),
        randomRecentlyPopularPlaces: layOnRecentPost(news.eid, news),
        randomRecentlyPopularItems: layOnRecentPost(news.eid, news),
      }),
    ),
    postRemoved.hear(({ eid }) =>
      tell({
        ...inBothFeeds(posts => withoutPost(posts, eid)),
        randomRecentlyPopularPlaces: layOnRecentPost(eid),
        randomRecentlyPopularItems: layOnRecentPost(eid),
      }),
    ),
    userNews.hear(news =>
      tell({
        followingsRecommendedUsers: lay(news),
        allRecommendedUsers: entries =>
          entries.map(entry =>
            entry.user.eid === news.eid ? { ...entry, user: { ...entry.user, ...news } } : entry,
          ),
      }),
    ),
  );
}
