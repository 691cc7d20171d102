import { apiClient } from '../core/apiClient';
import type { Coordinate, ZoneRecord } from '../util/records';

export interface LargeZoneGroup {
  name: string;
  largeZones: { eid: string; name: string }[];
}

type NearbyAnswer = { map: { cell: { nearbySmallZones: ZoneRecord[] } } };

const ZONE_FIELDS = 'eid name location {latitude longitude} searchRadius';
const SECONDS_TO_WAIT = { timeout: 20 };

/** All large zones, and the small ones nearest to a point. */
export async function loadZones({ latitude, longitude }: Coordinate) {
  const { zones, map } = await apiClient.query<
    NearbyAnswer & { zones: { largeZoneGroups: LargeZoneGroup[] } }
  >(
    [
      `zones {largeZoneGroups {name largeZones {eid name}}} map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 20) {${ZONE_FIELDS}}}}`,
      latitude,
      longitude,
    ],
    SECONDS_TO_WAIT,
  );
  return { groups: zones.largeZoneGroups, nearby: map.cell.nearbySmallZones };
}

export async function loadNearbyZones({ latitude, longitude }: Coordinate): Promise<ZoneRecord[]> {
  const { map } = await apiClient.query<NearbyAnswer>(
    [
      `map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 10) {${ZONE_FIELDS}}}}`,
      latitude,
      longitude,
    ],
    SECONDS_TO_WAIT,
  );
  return map.cell.nearbySmallZones;
}

export async function loadSmallZones(largeZoneEid: string): Promise<ZoneRecord[]> {
  const { zones } = await apiClient.query<{ zones: { zone: { smallZones: ZoneRecord[] } } }>(
    [
      `zones {zone(zoneEid: ?) {smallZones(sortOrder: ?) {${ZONE_FIELDS}}}}`,
      largeZoneEid,
      'alphabetical',
    ],
    SECONDS_TO_WAIT,
  );
  return zones.zone.smallZones;
}
