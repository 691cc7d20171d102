import type { PageHooks } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';

/**
 * Whether the page is above all others and is not being closed. Check this before showing the result of a request,
 * so that it never appears over another page.
 */
export function isOnTop(page: PageHooks): boolean {
  const { rootNavigator, navigators, selectedTab, ...state } = nodeIndex.routes.state;
  if (rootNavigator?.getCurrentComponent() === page) return isStaying(state.rootRouteInTransition);
  const isTabFree = rootNavigator?.getCurrentRoutes().length === 1;
  const isTopOfTab = navigators?.[selectedTab].getCurrentComponent() === page;
  return isTabFree && isTopOfTab && isStaying(state.routeInTransition);
}

const isStaying = (direction: string | null) => direction === null || direction === 'forward';
