/*
 * Builds the node shared by the zone and theme pages from their queries and a subscription.
 * Mounting subscribes to updates and then fetches the first page, which brings the subject
 * together with its first posts; later pages continue from the last loaded post. The subject waits
 * in `loadedSubject` until `onLoaded` puts it into the state. From then on `update` keeps both
 * copies in step.
 */
import { mergeSubscriptions } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { subscribeToFeed } from '../core/postSubscriptions';
import { toQueryError } from '../core/QueryError';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { scrollToTop } from '../ui/lists/scrollToTop';
import type { PostRecord } from '../util/records';

/** Links identify a zone or theme by `gid`, the rest of the app by `eid`. */
export type Key = { eid: string } | { gid: string };

/** The content above the reviews, and the first page of reviews. */
export interface Overview<Subject> {
  subject: Subject;
  posts: PostRecord[];
}

interface Options<Subject> {
  /** The name in usage events. */
  name: 'zone' | 'theme';
  key: Key;
  load: (key: Key) => Promise<Overview<Subject>>;
  loadMore: (eid: string, last: PostRecord) => Promise<PostRecord[]>;
  subscribe: SubscribeTo<Subject>;
}

/** The state of the page of a zone or theme: an overview, and below it the newest reviews. */
export function makeOverviewPage<Subject extends { eid: string }>(options: Options<Subject>) {
  const { name, key, load, loadMore, subscribe } = options;
  const { actions } = nodeIndex;
  // Until the subject is loaded, the key is all that identifies it, so the events of a first load
  // use it: a zone opened by the gid Z1 logs `{ zone_gid: 'Z1' }`.
  const keyParams = 'gid' in key ? { [`${name}_gid`]: key.gid } : { [`${name}_eid`]: key.eid };
  const state: { subject: Subject | null } = { subject: null };
  /** Loaded and shown together with the first posts. Updates that arrive before that are applied here. */
  let loadedSubject: Subject | null = null;

  async function loadFirstPage(): Promise<PostRecord[]> {
    // Updates can arrive while the request is under way and would be missing from its response.
    // The inner function turns a change of the subject into a change of the whole overview, and
    // leaves the posts as they are.
    const { subject, posts } = await withMissedUpdates(load(key), change =>
      subscribe(update => change(overview => ({ ...overview, subject: update(overview.subject) }))),
    );
    loadedSubject = subject;
    return posts;
  }

  const page = createNode({
    state,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      subscribe: subscribeToFeed,
      async load(loadedPosts): Promise<PostRecord[]> {
        const last = loadedPosts.at(-1);
        const { subject } = page.state;
        try {
          // A next page needs both the subject's eid and a last post to continue from. With no
          // posts loaded, the whole overview is loaded, even if a subject is already shown.
          return await (subject && last ? loadMore(subject.eid, last) : loadFirstPage());
        } catch (error) {
          const [event, eventParams] = last
            ? [`${name}_posts_more`, subjectParams()]
            : [name, keyParams];
          actions.log(`data_load_failed:${event}`, {
            ...eventParams,
            error: toQueryError(error).type,
          });
          // Thrown again after logging, so that the paged list also learns of the failure.
          throw error;
        }
      },
      onLoaded({ length: count }, loadedPosts) {
        // `loadedPosts` are those from before this page, so an empty list means that the first
        // page has just arrived. `count` covers the new posts alone.
        if (loadedPosts.length > 0) {
          actions.log(`data_loaded:${name}_posts_more`, { ...subjectParams(), count });
        } else {
          actions.log(`data_loaded:${name}`, keyParams);
          page.setState({ subject: loadedSubject });
        }
      },
    }),
    // Does nothing until mounting replaces it, so unmounting can call it in either case.
    unsubscribe: () => {},

    componentDidMount() {
      // Subscribed before the fetch, so no update falls between the two.
      this.unsubscribe = mergeSubscriptions(
        this.posts.subscribeToUpdates(),
        subscribe(this.update),
      );
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
    scrollUp(): boolean {
      return scrollToTop(this.posts.list.current);
    },

    update(change: (subject: Subject) => Subject): void {
      // Stays null if nothing is loaded yet. The state is touched only when a subject is already
      // shown; otherwise an update could reveal the header ahead of its posts.
      loadedSubject &&= change(loadedSubject);
      if (this.state.subject) this.setState({ subject: loadedSubject });
    },
  });

  // Defined after the node because it reads `page`. The eid is null as long as no subject is in
  // the state.
  const subjectParams = () => ({ [`${name}_eid`]: page.state.subject?.eid ?? null });
  return page;
}
