import { nodeIndex } from '../core/nodeIndex';
import { getAppState } from '../platform/appState';

/** Shared by the first pages of tabs whose new entries count as seen once they are visible. */
export const pageVisibility = {
  isFocused: false,

  componentDidFocus(): void {
    this.isFocused = true;
    this.markSeen();
  },
  componentDidUnfocus(): void {
    this.isFocused = false;
  },
  isVisible(): boolean {
    return this.isFocused && getAppState() !== 'background';
  },
  /** Marks the visible entries as seen. Each page has its own version. */
  markSeen(): void {},

  /** A hidden list may report its end after each load, and would then load all pages. */
  endReached(fetchMore: () => void): void {
    if (this.isFocused) nodeIndex.actions.do(fetchMore, 'page_scroll:end_reached');
  },
};
