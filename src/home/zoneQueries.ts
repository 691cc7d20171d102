import { apiClient } from '../core/apiClient';
import type { Coordinate, ZoneRecord } from '../util/records';

export interface LargeZoneGroup {
  name: string;
  largeZones: { eid: string; name: string }[];
}

const SECONDS_TO_WAIT = { timeout: 20 };

/** All large zones, and the small ones nearest to a point. */
export async function loadZones({
  latitude,
  longitude,
}: Coordinate): Promise<{ groups: LargeZoneGroup[]; nearby: ZoneRecord[] }> {
  const { zones, map } = await apiClient.query(
    [
      'zones {largeZoneGroups {name largeZones {eid name}}} map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 20) {eid name location {latitude longitude} searchRadius}}}',
      latitude,
      longitude,
    ],
    SECONDS_TO_WAIT,
  );
  return { groups: zones.largeZoneGroups, nearby: map.cell.nearbySmallZones };
}

export async function loadNearbyZones({ latitude, longitude }: Coordinate): Promise<ZoneRecord[]> {
  const { map } = await apiClient.query(
    [
      'map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 10) {eid name location {latitude longitude} searchRadius}}}',
      latitude,
      longitude,
    ],
    SECONDS_TO_WAIT,
  );
  return map.cell.nearbySmallZones;
}

/** None for a zone that is gone. */
export async function loadSmallZones(largeZoneEid: string): Promise<ZoneRecord[]> {
  const { zones } = await apiClient.query(
    [
      'zones {zone(zoneEid: ?) {smallZones(sortOrder: ?) {eid name location {latitude longitude} searchRadius}}}',
      largeZoneEid,
      'alphabetical',
    ],
    SECONDS_TO_WAIT,
  );
  return zones.zone?.smallZones ?? [];
}
