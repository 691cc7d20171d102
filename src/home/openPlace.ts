import { nodeIndex } from '../core/nodeIndex';
import { saveRecentlyUsedPlace } from '../core/recentlyUsed';
import type { MapPlaceRecord } from '../util/records';

/**
 * Opens the page of a place from a row or card. Changes made there reach every list through `placeUpdated`.
 */
export function openPlace(place: MapPlaceRecord, from: 'search_place_row' | 'search_place_card') {
  const { actions, routes } = nodeIndex;
  const open = () => {
    routes.showPlacePage(place.eid, place);
    saveRecentlyUsedPlace(place);
  };
  actions.do(open, `${from}:place_pressed`, { place_eid: place.eid });
}
