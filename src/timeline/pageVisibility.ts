import { nodeIndex } from '../core/nodeIndex';
import { getAppState } from '../platform/appState';

/** For the node of a tab's first page, whose news count as seen once somebody has them before their eyes. */
export const pageVisibility = {
  isShown: false,

  componentDidFocus(): void {
    this.isShown = true;
    this.look();
  },
  componentDidUnfocus(): void {
    this.isShown = false;
  },
  isLookedAt(): boolean {
    return this.isShown && getAppState() !== 'background';
  },
  /** Each page says what its reader has seen by now. */
  look(): void {},

  /** Unseen, a list may take its end for near after each load, and would ask for everything. */
  endReached(fetchMore: () => void): void {
    if (this.isShown) nodeIndex.actions.do(fetchMore, 'page_scroll:end_reached');
  },
};
