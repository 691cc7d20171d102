import { createRef } from 'react';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import type { PinCardsHandle } from './cards/PinSlidePopup';
import type { MapLayerNode } from './makeMapLayer';
import { PinSelectPlacePopup } from './PinSelectPlacePopup';
import type { PinEntry } from './PinSelectPlacePopup';
import type { SheetNode } from './sheet/makeSheet';

interface State<E> {
  /** The places under the selected pin. */
  selectedPin: readonly E[] | null;
  /** Null while the user has yet to choose one of them. */
  selectedPlace: E | null;
  /** The places on the map when somebody's pin was tapped: each has a card. */
  visiblePlaces: readonly E[];
}

const NO_PIN = { selectedPin: null, selectedPlace: null, visiblePlaces: [] };

/** The pin that is selected on a map with a sheet, and the place whose card shows. */
export function makePinSelection<E extends PinEntry>(layer: MapLayerNode, sheet: SheetNode) {
  const { actions, map, modal } = nodeIndex;
  const state: State<E> = NO_PIN;

  return createNode({
    state,
    cards: createRef<PinCardsHandle>(),

    select(places: readonly E[], chosen: E | null, visiblePlaces: readonly E[] = []): void {
      layer.stopTracking();
      sheet.isPinSelected.set(true);
      this.setState({ selectedPin: places, selectedPlace: chosen, visiblePlaces });
    },
    /** Moves no sheet. */
    clear(): void {
      layer.view.current?.clearPinSelectionOnMapView();
      sheet.isPinSelected.set(false);
      if (this.state.selectedPin) this.setState(NO_PIN);
    },
    clearAndOpenSheet(): void {
      this.clear();
      sheet.moveAwayTo('open');
    },

    /** One of somebody's pins was tapped. */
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
      sheet.moveAwayTo('max');
      const chosen = places[selectedIndex];
      if (!chosen) {
        this.offer(places, selectOnMap);
        return;
      }
      this.select(places, chosen, visiblePlaces);
      this.cards.current?.changePlaceIndex(0); // the new list begins with the chosen place
    },
    /** Asks which of a pin's places is meant. */
    offer(places: readonly E[], selectOnMap: (entry: E) => void): void {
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
