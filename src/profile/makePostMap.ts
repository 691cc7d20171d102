import { createRef } from 'react';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import type { PostMapHandle } from '../core/postFilter';
import type { PinCardsHandle } from '../home/cards/PinSlidePopup';
import { logUserPin } from '../home/logUserPin';
import { makeMapLayer } from '../home/makeMapLayer';
import { PinSelectPlacePopup } from '../home/PinSelectPlacePopup';
import { makeSheet } from '../home/sheet/makeSheet';
import type { SheetMeasures } from '../home/sheet/snapPoints';
import { homePageHeight, RIM } from '../home/sheetMeasures';
import type { MapPostPin, PostPinEvent } from '../map/NaverMapView';
import { headerTop } from '../ui/measures';
import { scrollToTop } from '../ui/scrollToTop';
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

interface State {
  selectedPostPin: MapPostPin | null;
  /** Null while the viewer has yet to choose one of the pin's places. */
  selectedPostPlace: PostPlaceEntry | null;
  /** The places on the map when one of them was tapped: each has a card. */
  visiblePostPlaces: PostPlaceEntry[];
}

const NO_PIN = { selectedPostPin: null, selectedPostPlace: null };
const state: State = { ...NO_PIN, visiblePostPlaces: [] };

export type PostMapNode = ReturnType<typeof makePostMap>;

/** The map of the places that one user has written about, with the reviews in a sheet over it. */
export function makePostMap() {
  const { actions, modal } = nodeIndex;
  const sheet = makeSheet(measures(), {
    clearSelection() {
      node.clear();
    },
  });
  const layer = makeMapLayer();

  const node = createNode({
    state,
    sheet,
    layer,
    posts: makeMapPosts(),
    cards: createRef<PinCardsHandle>(),
    goToLocationAndZoom: layer.goToLocationAndZoom,

    select(pin: Partial<State>): void {
      layer.stopTracking();
      sheet.isPinSelected.set(true);
      this.setState({ ...NO_PIN, ...pin });
    },
    /** Moves no sheet. */
    clear(): void {
      layer.view.current?.clearPinSelectionOnMapView();
      sheet.isPinSelected.set(false);
      if (this.state.selectedPostPin) this.setState(NO_PIN);
    },
    clearAndOpenSheet(): void {
      this.clear();
      sheet.moveAwayTo('open');
    },

    pinTapped({ selectedPostPin: pin, selectedIndex, visiblePostPlaces }: PostPinEvent): void {
      logUserPin(pin.postPlaces);
      sheet.moveAwayTo('max');
      const chosen = pin.postPlaces[selectedIndex];
      if (!chosen) {
        this.offerPlaces(pin);
        return;
      }
      this.select({ selectedPostPin: pin, selectedPostPlace: chosen, visiblePostPlaces });
      this.cards.current?.changePlaceIndex(0); // the new list begins with the chosen place
    },
    offerPlaces(pin: MapPostPin): void {
      this.select({ selectedPostPin: pin });
      modal.openModalWithComponent(PinSelectPlacePopup<PostPlaceEntry>, {
        entries: pin.postPlaces,
        select: entry => layer.view.current?.selectPostPlaceOnMapView(entry), // as if it were tapped
        dismissed: this.clearAndOpenSheet,
      });
    },
    coordinateTapped(): void {
      actions.log('coordinate_tapped');
      this.clearAndOpenSheet();
    },

    /** One step back to how the page began; false when it is there. */
    scrollUp(): boolean {
      const { snapPoint } = sheet.state;
      if (snapPoint === 'halfOpen') return false;
      if (snapPoint === 'closed' && scrollToTop(sheet.list.current)) return true;
      sheet.moveTo(snapPoint === 'max' ? 'open' : 'halfOpen');
      return true;
    },
  });
  return node satisfies PostMapHandle;
}
