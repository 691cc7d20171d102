import type { PostMapHandle } from '../core/postFilter';
import { makeMapLayer } from '../home/makeMapLayer';
import { makePinSelection } from '../home/makePinSelection';
import { makeSheet } from '../home/sheet/makeSheet';
import type { SheetMeasures } from '../home/sheet/snapPoints';
import { homePageHeight, RIM } from '../home/sheetMeasures';
import type { PostPinEvent } from '../map/MapProperties';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { headerTop } from '../ui/measures';
import type { PostPlaceEntry } from '../util/records';
import { makeMapPosts } from './makeMapPosts';

/** Height of the visible map above the half-open sheet, without the floating header. */
const FREE_MAP = 145;

/** When fully open, the sheet ends below the status bar. Its edge has the height of the status bar. */
function measures(): SheetMeasures {
  const height = homePageHeight() - headerTop;
  return {
    height,
    edgeHeight: headerTop,
    offsets: {
      closed: 0,
      halfOpen: headerTop + FREE_MAP,
      open: height - headerTop,
      max: height - RIM,
    },
    dragToss: 0.2,
  };
}

export type PostMapNode = ReturnType<typeof makePostMap>;

/** A map of the places that a user has reviewed, with the reviews in a sheet over it. */
export function makePostMap() {
  const sheet = makeSheet(measures(), {
    clearSelection() {
      selection.clear();
    },
  });
  const layer = makeMapLayer();
  const selection = makePinSelection<PostPlaceEntry>(layer, sheet);

  const map = {
    sheet,
    layer,
    selection,
    posts: makeMapPosts(),
    goToLocationAndZoom: layer.goToLocationAndZoom,

    postPinTapped({ selectedPostPin, selectedIndex, visiblePostPlaces }: PostPinEvent): void {
      const { postPlaces } = selectedPostPin;
      selection.userPinTapped(postPlaces, selectedIndex, visiblePostPlaces, entry =>
        layer.view.current?.selectPostPlaceOnMapView(entry),
      );
    },

    /** Goes one step back towards the initial state. Returns false if that is reached. */
    scrollUp(): boolean {
      const { snapPoint } = sheet.state;
      if (snapPoint === 'halfOpen') return false;
      if (snapPoint === 'closed' && scrollToTop(sheet.list.current)) return true;
      sheet.moveTo(snapPoint === 'max' ? 'open' : 'halfOpen');
      return true;
    },
  };
  return map satisfies PostMapHandle;
}
