import { mergeSubscriptions, postUpdated } from '../core/appEvents';
import { makePagedList } from '../core/pagedList';
import type { PostPatch } from '../core/postPatches';
import { subscribeToPostList } from '../core/postSubscriptions';
import type { SubscribeTo } from '../core/withMissedUpdates';
import type { MapPostRecord, PostPlaceEntry, PostRecord } from '../util/records';
import { loadMapPosts, MAP_PAGE_LENGTH } from './userQueries';

const isWhole = (subscribe: PostPatch): subscribe is PostRecord =>
  subscribe.user !== undefined && subscribe.no !== undefined && subscribe.place !== undefined;

/** All reviews of one user, newest first, for the pins on the map. */
export function makeMapPosts() {
  let userEid = '';
  let isLast = false;

  /** A review that is newer than all others joins them. Older ones come with their page. */
  function withNewPost(posts: MapPostRecord[], post: PostPatch): MapPostRecord[] {
    const newest = posts[0]?.no ?? (isLast ? 0 : Infinity);
    const isNew = isWhole(post) && post.user.eid === userEid && post.no > newest;
    return isNew ? [post, ...posts] : posts;
  }

  const subscribe: SubscribeTo<MapPostRecord[]> = change =>
    mergeSubscriptions(
      subscribeToPostList(change),
      postUpdated.subscribe(post => change(held => withNewPost(held, post))),
    );
  const posts = makePagedList<MapPostRecord>({
    id: ({ eid }) => eid,
    subscribe,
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
