import { nodeIndex } from '../core/nodeIndex';
import { whenRootRests } from '../shell/routes/stacks';

/**
 * Called while a page is built over the composer. The result takes that page off again, with all that has
 * come over it. The composer itself may lie above other pages.
 */
export function backToComposer(): () => void {
  const { routes } = nodeIndex;
  const records = routes.state.rootNavigator?.getCurrentRoutes() ?? [];
  const composer = records.length - 2;
  // A page that a second tap has opened meanwhile goes, too.
  return () => whenRootRests(() => routes.rootBackAll(composer));
}
