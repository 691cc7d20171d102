import { createNode } from '../core/createNode';
import { together } from '../core/news';
import { newsOfFeed } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { failureOf } from '../core/QueryError';
import { upToDate } from '../core/upToDate';
import type { NewsOf } from '../core/upToDate';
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
  news: NewsOf<Subject>;
}

/** The page of a zone or a theme: what it is known for, and below it the newest reviews. */
export function makeOverviewPage<Subject extends { eid: string }>(source: Source<Subject>) {
  const { name, key, load, loadMore, news } = source;
  const { actions } = nodeIndex;
  const about = 'gid' in key ? { [`${name}_gid`]: key.gid } : { [`${name}_eid`]: key.eid };
  const state: { subject: Subject | null } = { subject: null };
  /** Loaded with the first posts, and shown when they are. News that come until then change it here. */
  let received: Subject | null = null;

  async function loadFirst(): Promise<PostRecord[]> {
    const { subject, posts } = await upToDate(load(key), change =>
      news(update => change(answer => ({ ...answer, subject: update(answer.subject) }))),
    );
    received = subject;
    return posts;
  }

  const page = createNode({
    state,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      news: newsOfFeed,
      async load(held): Promise<PostRecord[]> {
        const last = held.at(-1);
        const { subject } = page.state;
        try {
          return await (subject && last ? loadMore(subject.eid, last) : loadFirst());
        } catch (error) {
          const [event, keys] = last ? [`${name}_posts_more`, ofSubject()] : [name, about];
          actions.log(`data_load_failed:${event}`, { ...keys, error: failureOf(error).type });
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
    stopHearing: () => {},

    componentDidMount() {
      this.stopHearing = together(this.posts.hearNews(), news(this.update));
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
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
