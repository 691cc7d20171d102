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

/** Links know a zone or theme by its `gid`, all else by its `eid`. */
export type Key = { eid: string } | { gid: string };

/** What stands above the reviews, and the first of them. */
export interface Overview<Subject> {
  subject: Subject;
  posts: PostRecord[];
}

interface Source<Subject> {
  /** As usage events name it. */
  name: 'zone' | 'theme';
  key: Key;
  load: (key: Key) => Promise<Overview<Subject>>;
  loadMore: (eid: string, last: PostRecord) => Promise<PostRecord[]>;
  subscribe: SubscribeTo<Subject>;
}

/** The page of a zone or a theme: what it is known for, and below it the newest reviews. */
export function makeOverviewPage<Subject extends { eid: string }>(source: Source<Subject>) {
  const { name, key, load, loadMore, subscribe } = source;
  const { actions } = nodeIndex;
  const about = 'gid' in key ? { [`${name}_gid`]: key.gid } : { [`${name}_eid`]: key.eid };
  const state: { subject: Subject | null } = { subject: null };
  /** Loaded with the first posts, and shown when they are. News that come until then change it here. */
  let received: Subject | null = null;

  async function loadFirst(): Promise<PostRecord[]> {
    const { subject, posts } = await withMissedUpdates(load(key), change =>
      subscribe(update => change(answer => ({ ...answer, subject: update(answer.subject) }))),
    );
    received = subject;
    return posts;
  }

  const page = createNode({
    state,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      subscribe: subscribeToFeed,
      async load(held): Promise<PostRecord[]> {
        const last = held.at(-1);
        const { subject } = page.state;
        try {
          return await (subject && last ? loadMore(subject.eid, last) : loadFirst());
        } catch (error) {
          const [event, eventParams] = last ? [`${name}_posts_more`, ofSubject()] : [name, about];
          actions.log(`data_load_failed:${event}`, {
            ...eventParams,
            error: toQueryError(error).type,
          });
          throw error;
        }
      },
      loaded({ length: count }, held) {
        if (held.length > 0) {
          actions.log(`data_loaded:${name}_posts_more`, { ...ofSubject(), count });
        } else {
          actions.log(`data_loaded:${name}`, about);
          page.setState({ subject: received });
        }
      },
    }),
    unsubscribe: () => {},

    componentDidMount() {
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
      received &&= change(received);
      if (this.state.subject) this.setState({ subject: received });
    },
  });

  const ofSubject = () => ({ [`${name}_eid`]: page.state.subject?.eid ?? null });
  return page;
}
