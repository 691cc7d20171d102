import { itemNews, postRemoved, together, userNews } from '../core/news';
import { withoutPost } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import { withNews, withUserNews } from '../core/withNews';
import { makeOverviewPage } from './makeOverviewPage';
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

const newsOfTheme: NewsOf<Theme> = change =>
  together(
    userNews.hear(news =>
      change(theme => ({ ...theme, bestThemeUsers: withUserNews(theme.bestThemeUsers, news) })),
    ),
    itemNews.hear(news =>
      change(theme => ({
        ...theme,
        recentlyPopularItems: withNews(theme.recentlyPopularItems, news),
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
  return makeOverviewPage({
    name: 'theme',
    key: themeGid === undefined ? { eid: themeEid } : { gid: themeGid },
    load: loadTheme,
    loadMore: loadMoreThemePosts,
    news: newsOfTheme,
  });
}
