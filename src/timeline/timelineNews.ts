import { itemNews, placeNews, postNews, postRemoved, together, userNews } from '../core/news';
import { newsOfFeed } from '../core/newsOfPosts';
import type { PostNews } from '../core/postLists';
import type { TimelineState } from './timelineNode';
import type { PostRecord } from '../util/records';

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

/** Changes the latest review of a popular place or item. One that was reported or deleted goes. */
function ofRecentPost(news: PostNews): Changes {
  const layOn = <T extends { recentPost: { eid: string } | null }>(things: T[]): T[] =>
    things.map(thing =>
      thing.recentPost?.eid === news.eid
        ? { ...thing, recentPost: news.hidden ? null : { ...thing.recentPost, ...news } }
        : thing,
    );
  return { randomRecentlyPopularPlaces: layOn, randomRecentlyPopularItems: layOn };
}

/** Whatever is new about the posts, places, items and people of the timeline. */
export function newsOfTimeline<Held extends SomeLists>(
  change: (update: (held: Held) => Held) => void,
): () => void {
  const tell = (changes: Changes) => change(held => changeLists(held, changes));
  return together(
    newsOfFeed<PostRecord>(update => tell({ allPosts: update, followingsPosts: update })),
    placeNews.hear(news => tell({ randomRecentlyPopularPlaces: lay(news) })),
    itemNews.hear(news => tell({ randomRecentlyPopularItems: lay(news) })),
    postNews.hear(news => tell(ofRecentPost(news))),
    postRemoved.hear(post => tell(ofRecentPost({ ...post, hidden: true }))),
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
