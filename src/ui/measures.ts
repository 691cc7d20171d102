import { screen } from '../platform/screen';
import { size } from './theme';

/** One physical pixel. */
export const hairline = 1 / screen.pixelRatio;

/** The width of the left screen edge from which a back swipe can start on iOS. */
export const backSwipeEdge = 24;

/** The top of a header's buttons. The app draws behind the status bar. */
export const headerTop = screen.statusBarHeight + 8;

/** The height of a page's header, including the status bar. Page content starts below it. */
export const headerHeight = headerTop + 44;

/** The width of a page without its horizontal padding. */
export const contentWidth = screen.width - 2 * size.pageHorizontalPadding;

/** The side of a photo in a grid of three columns, without its hairline margins. */
export const photoCellSize = screen.width / 3 - 2 * hairline;
