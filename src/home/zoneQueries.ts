/*
 * Queries the API for large zones, for the small zones of one of them and for the small zones near
 * a point. Each function sends one request, in which the values after the query text fill its `?`
 * marks in order, and unwraps the reply. Errors are not caught here, so they reach the caller.
 */
import { apiClient } from '../core/apiClient';
import type { Coordinate, ZoneRecord } from '../util/records';

export interface LargeZoneGroup {
  name: string;
  largeZones: { eid: string; name: string }[];
}

const REQUEST_OPTIONS = { timeout: 20 };

/** Loads all large zones, and the small zones nearest to a point. */
export async function loadZones({
  latitude,
  longitude,
}: Coordinate): Promise<{ groups: LargeZoneGroup[]; nearby: ZoneRecord[] }> {
  // One request fetches both parts, so the caller waits only once.
  const { zones, map } = await apiClient.query(
    [
      'zones {largeZoneGroups {name largeZones {eid name}}} map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 20) {eid name location {latitude longitude} searchRadius}}}',
      latitude,
      longitude,
    ],
    REQUEST_OPTIONS,
  );
  return { groups: zones.largeZoneGroups, nearby: map.cell.nearbySmallZones };
}

/**
 * Asks for up to 10 zones, where `loadZones` asks for 20.
 */
export async function loadNearbyZones({ latitude, longitude }: Coordinate): Promise<ZoneRecord[]> {
  const { map } = await apiClient.query(
    [
      'map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 10) {eid name location {latitude longitude} searchRadius}}}',
      latitude,
      longitude,
    ],
    REQUEST_OPTIONS,
  );
  return map.cell.nearbySmallZones;
}

/** Returns an empty list if the zone no longer exists. */
export async function loadSmallZones(largeZoneEid: string): Promise<ZoneRecord[]> {
  const { zones } = await apiClient.query(
    [
      'zones {zone(zoneEid: ?) {smallZones(sortOrder: ?) {eid name location {latitude longitude} searchRadius}}}',
      largeZoneEid,
      'alphabetical',
    ],
    REQUEST_OPTIONS,
  );
  // Only a missing `zone` gives the empty list; `zones` itself must be there, or this line throws.
  return zones.zone?.smallZones ?? [];
}
