import { actions } from '../../core/actionsNode';
import { login } from '../../core/loginNode';
import { home } from '../../home/homeNode';
import { keyValueStore } from '../../platform/keyValueStore';
import { timeline } from '../../timeline/timelineNode';
import { routes } from './routesNode';
import { pageCameOnTop, topRoute } from './topPage';

export type TabName = 'HOME' | 'TIMELINE' | 'NOTIFICATIONS' | 'ME';

const FEED_MAX_AGE = 300_000;

function selectTab(tab: TabName) {
  const { selectedTab, navigators } = routes.state;
  if (tab === selectedTab) {
    pressAgain(tab);
    return;
  }

  const from = navigators?.[selectedTab];
  const to = navigators?.[tab];
  from?.componentWillUnfocus();
  to?.componentWillFocus();
  routes.setState({ selectedTab: tab });
  from?.componentDidUnfocus();
  to?.componentDidFocus();
  pageCameOnTop();

  if (tab === 'HOME') void keyValueStore.remove('default_tab');
  if (tab === 'TIMELINE') void keyValueStore.set('default_tab', 'TIMELINE');
  actions.log('page_focused');
  if (tab === 'TIMELINE') freshenTimeline();
}

function freshenTimeline() {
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

/** A second press goes back up: within the page, then within the stack, then as the tab likes it. */
function pressAgain(tab: TabName) {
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

/** What the tab bar's buttons do. */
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

  /** A tab's first page stands now, some time after its stack: the tab may have been chosen before. */
  firstPageBuilt(tab: TabName): void {
    const navigator = routes.state.navigators?.[tab];
    if (!navigator || topRoute() !== navigator.getCurrentRoutes()[0]) return;
    navigator.componentDidFocus();
  },

  /** On the page of a place or item it begins a review of that. */
  writeButtonPressed(): void {
    const { navigators, selectedTab } = routes.state;
    const page = navigators?.[selectedTab].getCurrentComponent();
    if (page?.showWritePage) page.showWritePage();
    else routes.showWritePost();
  },
};
