import { device } from '../core/deviceNode';
import { headerHeight } from '../ui/measures';
import type { SheetMeasures } from './sheet/snapPoints';

/** The sheet's header: the switch between the lists and the row of filters. */
const EDGE = 123;
/** What shows of the sheet under the cards of a selected pin. */
export const RIM = 28;
const GAP_BELOW_SEARCH_BAR = 15;

/** The home tab's page keeps its height while the keyboard is open: the map stays as it is. */
export function homePageHeight(): number {
  const { screenHeight, tabbarHeight, bottomBarHeight } = device.state;
  return screenHeight - tabbarHeight - bottomBarHeight;
}

/** Where the middle of the map shows above the half open sheet, in points from the top. */
export function mapMiddle(): number {
  const { open, halfOpen } = homeSheetMeasures().offsets;
  return (homePageHeight() - (open - halfOpen)) / 2;
}

/** Pulled up, the home tab's sheet ends a little below the search bar. */
export function homeSheetMeasures(): SheetMeasures {
  const height = homePageHeight() - headerHeight - GAP_BELOW_SEARCH_BAR;
  const open = height - EDGE;
  return {
    height,
    edgeHeight: EDGE,
    // In whole points: an iPhone blurs all texts of a sheet that rests between two pixels.
    offsets: { closed: 0, halfOpen: Math.round(open * 0.6), open, max: height - RIM },
    dragToss: 0.1,
  };
}
