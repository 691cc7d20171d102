import { screen } from '../platform/screen';
import { size } from './theme';

/** One physical pixel. */
export const hairline = 1 / screen.pixelRatio;

/** On an iPhone a finger that comes from so near the left edge takes the page away. */
export const backSwipeEdge = 24;

/** The app draws beneath the status bar: here a header's row begins. */
export const headerTop = screen.statusBarHeight + 8;

/** The height of a page's header bar; pages keep this much free above their content. */
export const headerHeight = headerTop + 44;

/** The width between the margins of a page. */
export const contentWidth = screen.width - 2 * size.pageHorizontalPadding;

/** The side of a cell when three photos and their hairline margins fill the screen's width. */
export const photoCellSize = screen.width / 3 - 2 * hairline;
