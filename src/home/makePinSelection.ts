import { createRef } from 'react';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import type { PinCardsHandle } from './cards/PinSlidePopup';
import type { MapLayerNode } from './makeMapLayer';
import { PinSelectPlacePopup } from './PinSelectPlacePopup';
import type { PinEntry } from './PinSelectPlacePopup';
import type { SheetNode } from './sheet/makeSheet';

interface State<E> {
  /** The places that share the selected pin. */
  selectedPin: readonly E[] | null;
  /** Null until the user has chosen one of them. */
  selectedPlace: E | null;
  /** The places that were on the map when a user's pin was tapped. Each has a card. */
  visiblePlaces: readonly E[];
}

const NO_PIN = { selectedPin: null, selectedPlace: null, visiblePlaces: [] };

/** The selected pin of a map with a sheet, and the place whose card is shown. */
export function makePinSelection<E extends PinEntry>(layer: MapLayerNode, sheet: SheetNode) {
  const { actions, map, modal } = nodeIndex;
  const state: State<E> = NO_PIN;

  return createNode({
    state,
    cards: createRef<PinCardsHandle>(),

    select(places: readonly E[], selectedPlace: E | null, visiblePlaces: readonly E[] = []): void {
      layer.stopTracking();
      sheet.isPinSelected.set(true);
      this.setState({ selectedPin: places, selectedPlace, visiblePlaces });
    },
    /** Clears the selection without moving the sheet. */
    clear(): void {
      layer.view.current?.clearPinSelectionOnMapView();
      sheet.isPinSelected.set(false);
      if (this.state.selectedPin) this.setState(NO_PIN);
    },
    clearAndOpenSheet(): void {
      this.clear();
      sheet.moveToIfNeeded('open');
    },

    /** The pin of a pinned place was tapped or, on the map of a user's posts, that of a reviewed place. */
    userPinTapped(
      places: readonly E[],
      selectedIndex: number,
      visiblePlaces: readonly E[],
      selectOnMap: (entry: E) => void,
    ): void {
      const { centerCoordinate, zoomLevel, heading } = map.state;
      actions.log('user_pin_tapped', {
        place_eid: places[0]?.place.eid,
        places_count: places.length,
        map_coordinate: centerCoordinate,
        map_zoom_level: zoomLevel,
        map_heading: heading,
      });
      sheet.moveToIfNeeded('max');
      const selectedPlace = places[selectedIndex];
      if (!selectedPlace) {
        this.openChooser(places, selectOnMap);
        return;
      }
      this.select(places, selectedPlace, visiblePlaces);
      this.cards.current?.changePlaceIndex(0); // the selected place is the first card
    },
    /** Opens a popup to choose one of the places that share a pin. */
    openChooser(places: readonly E[], selectOnMap: (entry: E) => void): void {
      this.select(places, null);
      const close = modal.openModalWithComponent(PinSelectPlacePopup<E>, {
        entries: places,
        select: selectOnMap,
        dismissed: this.clearAndOpenSheet,
      });
      modal.registerMountedComponent({
        close: () => {
          this.clearAndOpenSheet();
          close();
        },
      });
    },
    coordinateTapped(): void {
      actions.log('coordinate_tapped');
      this.clearAndOpenSheet();
    },
  });
}
