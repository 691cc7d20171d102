import type { PageHooks } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';

/**
 * Whether the page lies above all others and is not on its way out. What was asked on a page is then
 * never answered over another.
 */
export function isOnTop(page: PageHooks): boolean {
  const { rootNavigator, navigators, selectedTab, ...state } = nodeIndex.routes.state;
  if (rootNavigator?.getCurrentComponent() === page) return stays(state.rootRouteInTransition);
  const isTabFree = rootNavigator?.getCurrentRoutes().length === 1;
  const isTopOfTab = navigators?.[selectedTab].getCurrentComponent() === page;
  return isTabFree && isTopOfTab && stays(state.routeInTransition);
}

const stays = (direction: string | null) => direction === null || direction === 'forward';
