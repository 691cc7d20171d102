import { nodeIndex } from '../core/nodeIndex';

/** Tells the analysts which pin of somebody's places was tapped, and how the map stood. */
export function logUserPin(entries: readonly { place: { eid: string } }[]): void {
  const { actions, map } = nodeIndex;
  const { centerCoordinate, zoomLevel, heading } = map.state;
  actions.log('user_pin_tapped', {
    place_eid: entries[0]?.place.eid,
    places_count: entries.length,
    map_coordinate: centerCoordinate,
    map_zoom_level: zoomLevel,
    map_heading: heading,
  });
}
