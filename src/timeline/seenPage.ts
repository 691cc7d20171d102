import { getAppState } from '../platform/appState';

/** For the node of a page whose news count as seen once somebody has them before their eyes. */
export const seenPage = {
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
};
