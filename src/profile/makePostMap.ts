import type { PostMapHandle } from '../core/postFilter';
import { makeMapLayer } from '../home/makeMapLayer';
import { makePinSelection } from '../home/makePinSelection';
import { makeSheet } from '../home/sheet/makeSheet';
import type { SheetMeasures } from '../home/sheet/snapPoints';
import { homePageHeight, RIM } from '../home/sheetMeasures';
import type { PostPinEvent } from '../map/NaverMapView';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { headerTop } from '../ui/measures';
import type { PostPlaceEntry } from '../util/records';
import { makeMapPosts } from './makeMapPosts';

/** How much of the map the half open sheet leaves free below the floating header. */
const FREE_MAP = 145;

/** Pulled up, the sheet ends below the clock. Its edge is as high as the clock's band. */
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

/** The map of the places that one user has written about, with the reviews in a sheet over it. */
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

    /** One step back to how the page began; false when it is there. */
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
