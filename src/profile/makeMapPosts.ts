import { postNews, together } from '../core/news';
import { newsOfPostList } from '../core/newsOfPosts';
import { makePagedList } from '../core/pagedList';
import type { PostNews } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import type { MapPostRecord, PostPlaceEntry, PostRecord } from '../util/records';
import { loadMapPosts, MAP_PAGE_LENGTH } from './userQueries';

const isWhole = (news: PostNews): news is PostRecord =>
  news.user !== undefined && news.no !== undefined && news.place !== undefined;

/** All reviews of one user, newest first, for the pins on the map. */
export function makeMapPosts() {
  let userEid = '';
  let isLast = false;

  /** A review that is newer than all others joins them. Older ones come with their page. */
  function withNewPost(posts: MapPostRecord[], post: PostNews): MapPostRecord[] {
    const newest = posts[0]?.no ?? (isLast ? 0 : Infinity);
    const isNew = isWhole(post) && post.user.eid === userEid && post.no > newest;
    return isNew ? [post, ...posts] : posts;
  }

  const news: NewsOf<MapPostRecord[]> = change =>
    together(
      newsOfPostList(change),
      postNews.hear(post => change(held => withNewPost(held, post))),
    );
  const posts = makePagedList<MapPostRecord>({
    id: ({ eid }) => eid,
    news,
    async load(held) {
      const page = await loadMapPosts(userEid, held.at(-1)?.no);
      isLast = page.length < MAP_PAGE_LENGTH;
      return page;
    },
  });

  return Object.assign(posts, {
    showUser(eid: string): void {
      if (eid === userEid) return;
      userEid = eid;
      void this.loadRest();
    },

    /** Page after page. One that fails is asked for by the next call. */
    async loadRest(): Promise<void> {
      if (userEid === '' || isLast || posts.state.isFetching) return;
      const { length } = posts.state.entries;
      await posts.ask(posts.state.entries);
      if (posts.state.entries.length > length) await this.loadRest();
    },
  });
}

/** Each place once, with the newest review of it. */
export function placesOf(posts: readonly MapPostRecord[]): PostPlaceEntry[] {
  const places = new Map<string, PostPlaceEntry>();
  for (const post of posts) {
    const { place } = post;
    if (place && !places.has(place.eid)) places.set(place.eid, { place, post });
  }
  return [...places.values()];
}
