import { radiusHorizontalToZoomLevel } from '../util/mapMath';
import type { Coordinate, ZoneOrThemeFilter } from '../util/records';
import { actions } from './actionsNode';
import { device } from './deviceNode';
import { map } from './mapNode';

// The filter by zone or theme for the viewer's own reviews and those of other users.

/** The map that shows the filtered reviews. */
export interface PostMapHandle {
  goToLocationAndZoom(coordinate: Coordinate, zoomLevel: number): void;
  /** False when there was nothing to scroll. */
  scrollUp(): boolean;
}

export const isSameFilter = (a: ZoneOrThemeFilter | null, b: ZoneOrThemeFilter | null): boolean =>
  a?.type === b?.type && a?.eid === b?.eid;

/** The additional argument for the query of the reviews. */
export function filterArguments(selected: ZoneOrThemeFilter | null): {
  filter: '' | `${ZoneOrThemeFilter['type']}Eid: ?, `;
  filterEid: [] | [string];
} {
  if (!selected) return { filter: '', filterEid: [] };
  return { filter: `${selected.type}Eid: ?, `, filterEid: [selected.eid] };
}

/** Moves the map to the selected zone or, when the filter was removed, to the centre of the home map. */
export function showFilterOnMap(handle: PostMapHandle | null, filter: ZoneOrThemeFilter | null) {
  const { centerCoordinate } = map.state;
  if (filter?.type === 'zone' && filter.location && typeof filter.zoomLevel === 'number') {
    handle?.goToLocationAndZoom(filter.location, filter.zoomLevel);
  } else if (!filter && centerCoordinate) {
    const { latitude } = centerCoordinate;
    const zoomLevel = radiusHorizontalToZoomLevel(500, latitude, device.state.screenWidth);
    handle?.goToLocationAndZoom(centerCoordinate, zoomLevel);
  }
}

export function logFilter(
  how: 'toggled' | 'selected',
  { type, eid, name }: ZoneOrThemeFilter,
): void {
  const zone_ot_theme_name = name; // the analytics event is spelled this way
  actions.log(`zone_or_theme_${how}`, { type, zone_or_theme_eid: eid, zone_ot_theme_name });
}
