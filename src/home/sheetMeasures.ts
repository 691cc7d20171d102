import { device } from '../core/deviceNode';
import { headerHeight } from '../ui/measures';
import type { SheetMeasures } from './sheet/snapPoints';

/** The height of the sheet's header: the switch between the lists and the row of filters (points). */
const HEADER_HEIGHT = 123;
/** The visible part of the sheet under the cards of a selected pin (points). */
export const RIM = 28;
const GAP_BELOW_SEARCH_BAR = 15;

/** The height of the home tab's page. The keyboard does not change it, so that the map stays the same. */
export function homePageHeight(): number {
  const { screenHeight, tabbarHeight, bottomBarHeight } = device.state;
  return screenHeight - tabbarHeight - bottomBarHeight;
}

/** The centre of the part of the map above the half-open sheet, in points from the top. */
export function mapMiddle(): number {
  const { open, halfOpen } = homeSheetMeasures().offsets;
  return (homePageHeight() - (open - halfOpen)) / 2;
}

/** The measures of the home tab's sheet. Pulled up, it ends a little below the search bar. */
export function homeSheetMeasures(): SheetMeasures {
  const height = homePageHeight() - headerHeight - GAP_BELOW_SEARCH_BAR;
  const open = height - HEADER_HEIGHT;
  return {
    height,
    edgeHeight: HEADER_HEIGHT,
    // In whole points: iOS blurs all text of a sheet that rests between two pixels.
    offsets: { closed: 0, halfOpen: Math.round(open * 0.6), open, max: height - RIM },
    dragToss: 0.1,
  };
}
