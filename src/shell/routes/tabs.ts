import { actions } from '../../core/actionsNode';
import { login } from '../../core/loginNode';
import { home } from '../../home/homeNode';
import { keyValueStore } from '../../platform/keyValueStore';
import { timeline } from '../../timeline/timelineNode';
import { routes } from './routesNode';
import { applyPageTraits, topRoute } from './topPage';

export type TabName = 'HOME' | 'TIMELINE' | 'NOTIFICATIONS' | 'ME';

const FEED_MAX_AGE = 300_000;

function selectTab(tab: TabName) {
  const { selectedTab, navigators } = routes.state;
  if (tab === selectedTab) {
    selectedTabPressed(tab);
    return;
  }

  const from = navigators?.[selectedTab];
  const to = navigators?.[tab];
  from?.componentWillUnfocus();
  to?.componentWillFocus();
  routes.setState({ selectedTab: tab });
  from?.componentDidUnfocus();
  to?.componentDidFocus();
  applyPageTraits();

  if (tab === 'HOME') void keyValueStore.remove('default_tab');
  if (tab === 'TIMELINE') void keyValueStore.set('default_tab', 'TIMELINE');
  actions.log('page_focused');
  if (tab === 'TIMELINE') refreshTimeline();
}

function refreshTimeline() {
  const { mode, allPostsLoadingStatus, allPostsLoadedAt, allPostsType, allPostsZone } =
    timeline.state;
  if (mode === 'followings') {
    timeline.shuffleFollowingsRecommendedUsers();
  } else if (
    allPostsLoadingStatus === 'LOADED' &&
    allPostsLoadedAt &&
    Date.now() - allPostsLoadedAt.getTime() >= FEED_MAX_AGE
  ) {
    timeline.fetchAllPosts(allPostsType, allPostsZone);
  }
}

/** Handles a press on the selected tab: scrolls up, or closes all pages but the first. The home page does more. */
function selectedTabPressed(tab: TabName) {
  const navigator = routes.state.navigators?.[tab];
  if (!navigator || (tab === 'ME' && !login.state.user)) return;
  const isFirstPage = navigator.getCurrentRoutes().length === 1;
  if (isFirstPage && tab === 'HOME') {
    if (home.state.mode === 'search_autocomplete') home.quitSearchMode();
    else home.mapAndSheetRef.current?.homeTabPressed();
  } else if (!navigator.getCurrentComponent()?.scrollUp?.()) {
    routes.backAll();
  }
}

/** The actions of the tab bar's buttons. */
export const tabs = {
  selectHome(): void {
    selectTab('HOME');
  },
  selectTimeline(): void {
    selectTab('TIMELINE');
  },
  selectNotifications(): void {
    selectTab('NOTIFICATIONS');
  },
  selectMe(): void {
    selectTab('ME');
  },

  /** Called when a tab's first page has been rendered. If the page is on top, it only now gets its focus event. */
  firstPageRendered(tab: TabName): void {
    const navigator = routes.state.navigators?.[tab];
    if (!navigator || topRoute() !== navigator.getCurrentRoutes()[0]) return;
    navigator.componentDidFocus();
  },

  /** Opens the composer. On the page of a place or item, it starts a review of that. */
  writeButtonPressed(): void {
    const { navigators, selectedTab } = routes.state;
    const page = navigators?.[selectedTab].getCurrentComponent();
    if (page?.showWritePage) page.showWritePage();
    else routes.showWritePost();
  },
};
