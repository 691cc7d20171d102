import { createNode } from '../core/createNode';
import { postRemoved, together, userNews } from '../core/news';
import { newsOfPostList } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { withoutPost } from '../core/postLists';
import { failureOf } from '../core/QueryError';
import type { NewsOf } from '../core/upToDate';
import { scrollToTop } from '../ui/scrollToTop';
import type { PostRecord } from '../util/records';
import { loadMoreThemePosts, loadTheme } from './themeQueries';
import type { Theme } from './themeQueries';

export interface ThemePageProps {
  /** The theme is opened by its id, or as links know it. */
  themeEid?: string;
  themeGid?: string;
  /** What the opener knows of the theme already. */
  theme?: { name: string } | null;
  referrer?: object | undefined;
}

interface State {
  theme: Theme | null;
}

const newsOfTheme: NewsOf<Theme> = change =>
  together(
    userNews.hear(news =>
      change(theme => ({
        ...theme,
        bestThemeUsers: theme.bestThemeUsers.map(entry =>
          entry.user.eid === news.eid ? { ...entry, user: { ...entry.user, ...news } } : entry,
        ),
      })),
    ),
    postRemoved.hear(({ eid }) =>
      change(theme => ({
        ...theme,
        randomPostsWithPhotos: withoutPost(theme.randomPostsWithPhotos, eid),
      })),
    ),
  );

export type ThemePageNode = ReturnType<typeof makeThemePage>;

export function makeThemePage({ themeEid = '', themeGid }: ThemePageProps) {
  const { actions } = nodeIndex;
  const state: State = { theme: null };
  const key = themeGid === undefined ? { themeEid } : { themeGid };
  const about = themeGid === undefined ? { theme_eid: themeEid } : { theme_gid: themeGid };
  /** Comes with the first posts, and shows together with them. */
  let received: Theme | null = null;

  async function loadFirst(): Promise<PostRecord[]> {
    const { theme, posts } = await loadTheme(key);
    received = theme;
    return posts;
  }

  const page = createNode({
    state,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      news: newsOfPostList,
      async load(held) {
        const last = held.at(-1);
        const isFirst = !last || !received;
        try {
          return await (isFirst ? loadFirst() : loadMoreThemePosts(received!.eid, last));
        } catch (error) {
          const event = isFirst ? 'theme' : 'theme_posts_more';
          const keys = isFirst ? about : { theme_eid: received!.eid };
          actions.log(`data_load_failed:${event}`, { ...keys, error: failureOf(error).type });
          throw error;
        }
      },
      loaded({ length: count }, held) {
        const isFirst = held.length === 0;
        if (isFirst) actions.log('data_loaded:theme', { ...about });
        else actions.log('data_loaded:theme_posts_more', { theme_eid: received!.eid, count });
        if (isFirst) page.setState({ theme: received });
      },
    }),
    stopHearing: () => {},

    componentDidMount() {
      this.stopHearing = together(
        this.posts.hearNews(),
        newsOfTheme(update => {
          const { theme } = this.state;
          if (theme) this.setState({ theme: update(theme) });
        }),
      );
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
    scrollUp(): boolean {
      return scrollToTop(this.posts.list.current);
    },
  });
  return page;
}
