import { mergeSubscriptions, postUpdated } from '../core/appEvents';
import { makePagedList } from '../core/pagedList';
import type { PostPatch } from '../core/postPatches';
import { subscribeToPostList } from '../core/postSubscriptions';
import type { SubscribeTo } from '../core/withMissedUpdates';
import type { MapPostRecord, PostPlaceEntry, PostRecord } from '../util/records';
import { loadMapPosts } from './userQueries';

const isPostRecord = (patch: PostPatch): patch is PostRecord =>
  patch.user !== undefined && patch.no !== undefined && patch.place !== undefined;

/** All reviews of a user for the pins on the map, newest first. */
export function makeMapPosts() {
  let userEid = '';
  let isComplete = false;

  /** Adds a review that is newer than all others. Older ones are loaded with their page. */
  function withNewPost(posts: MapPostRecord[], post: PostPatch): MapPostRecord[] {
    const newest = posts[0]?.no ?? (isComplete ? 0 : Infinity);
    const isNew = isPostRecord(post) && post.user.eid === userEid && post.no > newest;
    return isNew ? [post, ...posts] : posts;
  }

  const subscribe: SubscribeTo<MapPostRecord[]> = change =>
    mergeSubscriptions(
      subscribeToPostList(change),
      postUpdated.subscribe(post => change(loaded => withNewPost(loaded, post))),
    );
  const posts = makePagedList<MapPostRecord>({
    id: ({ eid }) => eid,
    subscribe,
    async load(loaded) {
      const page = await loadMapPosts(userEid, loaded.at(-1)?.no);
      isComplete = page.length === 0; // the server may send shorter pages than requested
      return page;
    },
  });

  return Object.assign(posts, {
    showUser(eid: string): void {
      if (eid === userEid) return;
      userEid = eid;
      void this.loadRest();
    },

    /** Loads all remaining pages. After an error, the next call continues. */
    async loadRest(): Promise<void> {
      if (userEid === '' || isComplete || posts.state.isFetching) return;
      const { length } = posts.state.entries;
      await posts.loadPage(posts.state.entries);
      if (posts.state.entries.length > length) await this.loadRest();
    },
  });
}

/** Lists each place once, with its latest review. */
export function placesOf(posts: readonly MapPostRecord[]): PostPlaceEntry[] {
  const places = new Map<string, PostPlaceEntry>();
  for (const post of posts) {
    const { place } = post;
    if (place && !places.has(place.eid)) places.set(place.eid, { place, post });
  }
  return [...places.values()];
}
