import { createNode } from '../core/createNode';
import type { PostMapNode } from './makePostMap';

/** The number of user pages whose maps are rendered at the same time, besides the home tab's map. */
const LIMIT = 3;

/**
 * People go from one user page to the next, each with a map, and a rendered map takes a lot of memory on phones. So
 * only the maps of the last pages are rendered. On the way back, a map is rendered again before its page is visible or,
 * after visits to user pages in other tabs, once its page has opened. It shows the same area and selected pin.
 */
export const recentMaps = createNode({
  /** The most recent one is the last. */
  state: { maps: [] as PostMapNode[] },

  isRendered(map: PostMapNode): boolean {
    return this.state.maps.slice(-LIMIT).includes(map);
  },
  opened(map: PostMapNode): void {
    this.setState({ maps: [...this.state.maps.filter(other => other !== map), map] });
  },
  closed(map: PostMapNode): void {
    this.setState({ maps: this.state.maps.filter(other => other !== map) });
  },
});
