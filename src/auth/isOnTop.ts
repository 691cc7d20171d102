import type { PageHooks } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';

/**
 * Whether the page lies above all others and is not on its way out. What was asked on a page is then
 * never answered over another.
 */
export function isOnTop(page: PageHooks): boolean {
  const { rootNavigator, rootRouteInTransition } = nodeIndex.routes.state;
  const isLeaving = rootRouteInTransition !== null && rootRouteInTransition !== 'forward';
  return rootNavigator?.getCurrentComponent() === page && !isLeaving;
}
