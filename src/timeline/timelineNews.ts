import { itemNews, placeNews, postNews, postRemoved, together, userNews } from '../core/news';
import { newsOfFeed } from '../core/newsOfPosts';
import type { PostNews } from '../core/postLists';
import { withNews, withUserNews } from '../core/withNews';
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

/** Changes the latest review of a popular place or item. One that was reported or deleted goes. */
const withPostNews = <Thing extends { recentPost: { eid: string } | null }>(
  things: Thing[],
  news: PostNews,
): Thing[] =>
  things.map(thing =>
    thing.recentPost?.eid === news.eid
      ? { ...thing, recentPost: news.hidden ? null : { ...thing.recentPost, ...news } }
      : thing,
  );

/** Whatever is new about the posts, places, items and people of the timeline. */
export function newsOfTimeline<Held extends SomeLists>(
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
  function changeRecentPosts(news: PostNews) {
    changeList('randomRecentlyPopularPlaces', places => withPostNews(places, news));
    changeList('randomRecentlyPopularItems', items => withPostNews(items, news));
  }
  return together(
    newsOfFeed<PostRecord>(update => {
      changeList('allPosts', update);
      changeList('followingsPosts', update);
    }),
    placeNews.hear(news =>
      changeList('randomRecentlyPopularPlaces', places => withNews(places, news)),
    ),
    itemNews.hear(news => changeList('randomRecentlyPopularItems', items => withNews(items, news))),
    postNews.hear(changeRecentPosts),
    postRemoved.hear(({ eid }) => changeRecentPosts({ eid, hidden: true })),
    userNews.hear(news => {
      changeList('followingsRecommendedUsers', users => withNews(users, news));
      changeList('allRecommendedUsers', users => withUserNews(users, news));
    }),
  );
}
