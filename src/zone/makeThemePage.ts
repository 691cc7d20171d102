/*
 * Sets up the shared overview page for a theme, with its queries and its subscription to app
 * events. Each event patches one list: user updates the best users, item updates the popular
 * items, and post removals the posts with photos.
 */
import { itemUpdated, mergeSubscriptions, postRemoved, userUpdated } from '../core/appEvents';
import { withoutPost } from '../core/postPatches';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { withPatch, withUserPatch } from '../core/withPatch';
import { makeOverviewPage } from './makeOverviewPage';
import { loadMoreThemePosts, loadTheme } from './themeQueries';
import type { Theme } from './themeQueries';

export interface ThemePageProps {
  /** The app opens a theme by its `eid`, a link by its `gid`. */
  themeEid?: string;
  themeGid?: string;
  /** What is already known about the theme, shown while it loads. */
  theme?: { name: string } | null;
  referrer?: object | undefined;
}

/**
 * Passes on functions instead of finished themes, so the same subscription can serve a response
 * that is still loading and a theme already on display.
 */
const subscribeToTheme: SubscribeTo<Theme> = change =>
  mergeSubscriptions(
    userUpdated.subscribe(patch =>
      change(theme => ({ ...theme, bestThemeUsers: withUserPatch(theme.bestThemeUsers, patch) })),
    ),
    itemUpdated.subscribe(patch =>
      change(theme => ({
        ...theme,
        recentlyPopularItems: withPatch(theme.recentlyPopularItems, patch),
      })),
    ),
    postRemoved.subscribe(({ eid }) =>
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
    subscribe: subscribeToTheme,
  });
}
