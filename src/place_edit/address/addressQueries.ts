/*
 * Asks the server for directory places, addresses and buildings, and turns the answers into
 * records for the pages. A query text has `?` placeholders, which the values after it fill in
 * order, so both must be changed together. The functions keep no state and catch no errors: a
 * failed request rejects, and the caller has to deal with it. Places in a building come from
 * `apiClient`, everything else from `searchClient`.
 */
import { apiClient } from '../../core/apiClient';
import { searchClient } from '../../core/searchClient';
import { convertPlace } from '../../util/convertRecords';
import { wgs84Distance } from '../../util/mapMath';
import type { AddressRecord, Coordinate, FoundSpaceRecord, PlaceRecord } from '../../util/records';

/** An address found by a search. */
export interface FoundAddressRecord extends AddressRecord {
  /** The zoom level to show it at. */
  zoomLevel: number;
  /** The buildings at this address. There are none abroad. */
  spaces?: FoundSpaceRecord[];
}

/** A place in Naver's directory. */
export interface NaverPlaceRecord {
  name: string;
  addressText: string;
  location: Coordinate;
  /**
   * Unlike in a found address, the list of buildings is required here, though it may be empty.
   */
  address: AddressRecord & { spaces: FoundSpaceRecord[] };
}

/** A place in Google's directory. */
export interface GooglePlaceRecord {
  /**
   * The key with which `loadGooglePlace` gets the details.
   */
  googleId: string;
  name: string;
  addressText: string;
  location: Coordinate;
  /** The same place, if it has already been added. */
  place: PlaceRecord | null;
}

/** The initial values of a new place from Google's directory. */
export interface GooglePlaceDetailRecord {
  googleId: string;
  name: string;
  nameEnglish: string;
  phoneNumber: string;
  address: AddressRecord;
}

/** In seconds. The server searches other directories in the meantime. */
const TIMEOUT = { timeout: 60 };

/**
 * Sorts a copy, because `sort` works in place and would reorder the answer itself. Distances of
 * 300, 100 and 200 become 100, 200 and 300; equal ones keep the server's order.
 */
const nearestFirst = <Found extends { location: Coordinate }>(found: Found[], from: Coordinate) =>
  [...found].sort((a, b) => wgs84Distance(from, a.location) - wgs84Distance(from, b.location));

/**
 * The centre is used twice: the server gets it with the query, and the answer is sorted by
 * distance from it.
 */
export async function findNaverPlaces(
  query: string,
  center: Coordinate,
): Promise<NaverPlaceRecord[]> {
  const { map } = await searchClient.query(
    [
      'map {searchNaverPlaces(query: ?, latitude: ?, longitude: ?) {name addressText location {latitude longitude} address {type countryNid data text spaces {type id countryNid name location {longitude latitude} addressText placesCount points {longitude latitude}} location {longitude latitude}}}}',
      query,
      center.latitude,
      center.longitude,
    ],
    TIMEOUT,
  );
  return nearestFirst(map.searchNaverPlaces, center);
}

export async function findGooglePlaces(
  countryNid: string,
  query: string,
  center: Coordinate,
): Promise<GooglePlaceRecord[]> {
  const { map } = await searchClient.query(
    [
      'map {searchGooglePlaces(countryNid: ?, query: ?, latitude: ?, longitude: ?) {googleId name addressText location {latitude longitude} place {PLACE_ROW_FIELDS}}}',
      countryNid,
      query,
      center.latitude,
      center.longitude,
    ],
    TIMEOUT,
  );
  // A null `place` stays null and is not converted; the other fields are passed on as they came.
  const found = map.searchGooglePlaces.map(({ place, ...rest }) => ({
    ...rest,
    place: place && convertPlace(place),
  }));
  return nearestFirst(found, center);
}

/**
 * Gives up after 20 seconds instead of the 60 of the searches.
 */
export async function loadGooglePlace(googleId: string): Promise<GooglePlaceDetailRecord> {
  const { map } = await searchClient.query(
    [
      'map {fetchGooglePlaceDetail(googleId: ?) {googleId name nameEnglish phoneNumber address {type countryNid data text location {longitude latitude}}}}',
      googleId,
    ],
    { timeout: 20 },
  );
  return map.fetchGooglePlaceDetail;
}

/**
 * Results stay in the server's order, since there is no centre to sort by.
 */
export async function findAddresses(
  countryNid: string,
  query: string,
): Promise<FoundAddressRecord[]> {
  // The Korean query takes no country and also matches buildings. Results for other countries have
  // no `spaces` field at all, so callers must be ready for undefined.
  if (countryNid === 'korea') {
    const { map } = await searchClient.query([
      'map {lookUpAddressAndMatchSpacesKorea(query: ?) {type countryNid spaces {type id countryNid name area location {longitude latitude} placesCount points {longitude latitude}} location {longitude latitude} zoomLevel text}}',
      query,
    ]);
    return map.lookUpAddressAndMatchSpacesKorea;
  }
  const { map } = await searchClient.query([
    'map {lookUpAddressAndLocation(countryNid: ?, query: ?) {type countryNid location {longitude latitude} zoomLevel text}}',
    countryNid,
    query,
  ]);
  return map.lookUpAddressAndLocation;
}

/** Null if there is no address, such as at sea. */
export async function lookUpAddress({
  latitude,
  longitude,
}: Coordinate): Promise<AddressRecord | null> {
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {lookupAddressByLocation {type countryNid data text location {longitude latitude}}}}',
    latitude,
    longitude,
  ]);
  return map.cell.lookupAddressByLocation;
}

export async function lookUpCountryAndAddress({
  latitude,
  longitude,
}: Coordinate): Promise<{ countryNid: string | null; address: AddressRecord | null }> {
  // The query has four placeholders, two for the cell and two for the address lookup inside it, so
  // the same coordinate is passed twice. `lookUpAddress` leaves out the inner pair.
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {info {countryNid} lookupAddressByLocation(latitude: ?, longitude: ?) {type countryNid data text location {longitude latitude}}}}',
    latitude,
    longitude,
    latitude,
    longitude,
  ]);
  const { info, lookupAddressByLocation } = map.cell;
  // A cell without `info` gives a null country, which does not keep its address from being
  // returned.
  return { countryNid: info?.countryNid ?? null, address: lookupAddressByLocation };
}

/**
 * The buildings keep the server's order and, unlike directory places, are not sorted by distance.
 */
export async function loadNearbySpaces({
  latitude,
  longitude,
}: Coordinate): Promise<{ countryNid: string | null; spaces: FoundSpaceRecord[] }> {
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {info {countryNid} nearbySpaces {type id countryNid name location {longitude latitude} addressText placesCount points {longitude latitude}}}}',
    latitude,
    longitude,
  ]);
  const { info, nearbySpaces } = map.cell;
  return { countryNid: info?.countryNid ?? null, spaces: nearbySpaces };
}

/**
 * Compares by character code, not by language rules, so 'B' comes before 'a'. Equal names give
 * `Number(false)`, which is 0, and keep their order.
 */
const byName = (a: PlaceRecord, b: PlaceRecord) => (a.name < b.name ? -1 : Number(a.name > b.name));

/** The places in a building, sorted by name. Those that are open come first. */
export async function loadPlacesInSpace(spaceId: number): Promise<PlaceRecord[]> {
  const { places } = await apiClient.query([
    'places {placesInSpace(spaceId: ?) {PLACE_ROW_FIELDS}}',
    spaceId,
  ]);
  // `map` has already made a new array, so sorting in place leaves the answer alone. Both filters
  // below keep this order: with C open, A closed and B open, the sorted A, B, C becomes B, C, A.
  const sorted = places.placesInSpace.map(convertPlace).sort(byName);
  return [
    ...sorted.filter(({ status }) => status === 'open'),
    ...sorted.filter(({ status }) => status !== 'open'),
  ];
}
