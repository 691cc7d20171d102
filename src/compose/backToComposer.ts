import { nodeIndex } from '../core/nodeIndex';
import { whenRootIdle } from '../shell/routes/stacks';

/**
 * Call this while creating a page that opens over the composer. The returned function closes that page and
 * all pages above it. There may be other pages below the composer.
 */
export function backToComposer(): () => void {
  const { routes } = nodeIndex;
  const records = routes.state.rootNavigator?.getCurrentRoutes() ?? [];
  const composer = records.length - 2;
  // This also closes a page that a second tap has opened in the meantime.
  return () => whenRootIdle(() => routes.rootBackAll(composer));
}
