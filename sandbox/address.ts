import { wgs84Distance } from '../src/util/mapMath';
import type { Coordinate } from '../src/util/records';
import type { Context, Resolvers } from './context';
import { move, type Building } from './data/buildings';
import { countryAt, streetAddressAt } from './data/countries';
import { placeKinds } from './data/kinds';
import { keystrokes } from './lists';

/** Addresses, buildings and external directories, for locating places that users add or correct. */

type Address = {
  type: 'space' | 'location';
  countryNid: string;
  text: string;
  location: Coordinate;
  spaces: Building[];
};

/** The app sends `data` back unchanged when it creates a place at this address. */
function addressRecord({ countryNid, text, location, ...address }: Address) {
  const { latitude, longitude } = location;
  const data = { country_nid: countryNid, location: `POINT (${longitude} ${latitude})`, text };
  return { ...address, countryNid, text, location, data: JSON.stringify(data), zoomLevel: 17 };
}

const addressOfBuilding = (building: Building) =>
  addressRecord({
    type: 'space',
    countryNid: building.countryNid,
    text: building.addressText,
    location: building.location,
    spaces: [building],
  });

function addressAt({ world }: Context, location: Coordinate) {
  const countryNid = countryAt(location);
  if (countryNid === null) return null;
  const [building] = world.buildings.near(location);
  const distance = building ? wgs84Distance(location, building.location) : Infinity;
  if (building && distance < 25) return addressOfBuilding(building);
  const lotAddress = distance < 400 ? building?.lotAddressText : '';
  const text =
    countryNid === 'korea'
      ? lotAddress || streetAddressAt(location)
      : foreignAddress(countryNid, location);
  return addressRecord({ type: 'location', countryNid, text, location, spaces: [] });
}

/** Addresses that belong to several buildings, or to none. */
const knownAddresses: [text: string, latitude: number, longitude: number, buildings: number][] = [
  ['서울 중구 남대문시장4길 21', 37.5592, 126.9777, 4],
  ['서울 중구 세종대로 110 서울광장', 37.5656, 126.978, 0],
];

const towns: Record<string, [town: string, street: string, latitude: number, longitude: number]> = {
  japan: ['Tokyo', 'Marunouchi', 35.6812, 139.7671],
  taiwan: ['Taipei', 'Yongkang Street', 25.0339, 121.5299],
  hongkong: ['Hong Kong', 'Hollywood Road', 22.2824, 114.1527],
  thailand: ['Bangkok', 'Sukhumvit Road', 13.7367, 100.5611],
  vietnam: ['Hanoi', 'Hang Bac', 21.0338, 105.8525],
  singapore: ['Singapore', 'Ann Siang Road', 1.2812, 103.8461],
  italy: ['Roma', 'Via dei Coronari', 41.8997, 12.4716],
  france: ['Paris', 'Rue Oberkampf', 48.8649, 2.3757],
  us: ['New York', 'Bedford Avenue', 40.7171, -73.9569],
};

function townOf(countryNid: string) {
  const [town, street, latitude, longitude] = towns[countryNid] ?? [
    'Central',
    'Main Street',
    48,
    11,
  ];
  return { town, street, location: { latitude, longitude } };
}

function foreignAddress(countryNid: string, { latitude }: Coordinate): string {
  const { town, street } = townOf(countryNid);
  return `${1 + (Math.abs(Math.round(latitude * 1e4)) % 200)} ${street}, ${town}`;
}

const directoryNames = ['Corner', 'Little', 'Old Town', 'Riverside', 'Night Market', 'Station'];

/** An entry of Google's directory for places abroad. Its id holds the country and the index: "gjapan3". */
function googlePlace(countryNid: string, index: number, query: string) {
  const { town, street, location } = townOf(countryNid);
  const kind = query === '' ? 'Kitchen' : query;
  return {
    googleId: `g${countryNid}${index}`,
    name: `${directoryNames[index] ?? 'The'} ${kind}`,
    addressText: `${(index + 1) * 17} ${street}, ${town}`,
    location: move(location, (index % 3) * 140 - 140, Math.floor(index / 3) * 180 - 90),
  };
}

type Query = { query: string };

export const addressResolvers: Resolvers = {
  MapArea: {
    searchNaverPlaces(_: unknown, { query, ...centre }: Query & Coordinate, { world }: Context) {
      const searchText = query.trim();
      const signs = placeKinds
        .filter(
          ({ sign, keywords, type }) =>
            searchText === '' || [sign, type, ...keywords].some(word => word.includes(searchText)),
        )
        .map(({ sign }) => sign);
      const names = signs.length > 0 ? signs : [searchText];
      return world.buildings
        .near(centre)
        .slice(0, 8)
        .map((building, index) => ({
          name: `${['새로연', '우리동네', '원조', '행복한'][index % 4] ?? ''} ${names[index % names.length] ?? ''}`,
          addressText: building.addressText,
          location: building.location,
          address: addressOfBuilding(building),
        }));
    },

    searchGooglePlaces: (
      _: unknown,
      { countryNid, query }: Query & { countryNid: string },
      { world }: Context,
    ) =>
      directoryNames.map((__, index) => {
        const entry = googlePlace(countryNid, index, query.trim());
        const existing = [...world.places.values()].find(
          ({ googleId }) => googleId === entry.googleId,
        );
        world.googleNames.set(entry.googleId, entry.name);
        if (existing === undefined) return { ...entry, place: null };
        const { name, addressText, location } = existing;
        return { ...entry, name, addressText, location, place: existing };
      }),
    fetchGooglePlaceDetail(_: unknown, { googleId }: { googleId: string }, { world }: Context) {
      const [, countryNid = 'us', index = '0'] = /^g([a-z_]*)(\d+)$/.exec(googleId) ?? [];
      const entry = googlePlace(countryNid, Number(index), '');
      const name = world.googleNames.get(googleId) ?? entry.name;
      return {
        googleId,
        name,
        nameEnglish: name,
        phoneNumber: '0312345678',
        address: addressRecord({
          type: 'location',
          countryNid,
          text: entry.addressText,
          location: entry.location,
          spaces: [],
        }),
      };
    },

    lookUpAddressAndMatchSpacesKorea(_: unknown, { query }: Query, { world }: Context) {
      const words = query.trim().split(/\s+/).filter(Boolean).map(keystrokes);
      if (words.length === 0) return [];
      const matches = (address: string) => words.every(word => keystrokes(address).includes(word));
      const matchingAddresses = knownAddresses
        .filter(([text]) => matches(text))
        .map(([text, latitude, longitude, buildings]) => {
          const location = { latitude, longitude };
          const spaces = world.buildings.near(location).slice(0, buildings);
          const type = buildings > 0 ? 'space' : 'location';
          return addressRecord({ type, countryNid: 'korea', text, location, spaces });
        });
      // The app shows street addresses, so those that match come first.
      const streetMatches = ({ addressText }: Building) => Number(matches(addressText));
      const buildingAddresses = world.buildings
        .requested()
        .filter(({ addressText, lotAddressText, name }) =>
          matches(`${addressText} ${lotAddressText} ${name}`),
        )
        .toSorted((one, other) => streetMatches(other) - streetMatches(one))
        .map(addressOfBuilding);
      return [...matchingAddresses, ...buildingAddresses].slice(0, 20);
    },
    lookUpAddressAndLocation(_: unknown, { countryNid, query }: Query & { countryNid: string }) {
      if (query.trim() === '') return [];
      const { town, location } = townOf(countryNid);
      const text = `${query.trim()}, ${town}`;
      return [addressRecord({ type: 'location', countryNid, text, location, spaces: [] })];
    },
  },

  MapCell: {
    lookupAddressByLocation: (
      cell: Coordinate,
      { latitude, longitude }: Partial<Coordinate>,
      context: Context,
    ) =>
      addressAt(context, {
        latitude: latitude ?? cell.latitude,
        longitude: longitude ?? cell.longitude,
      }),
    nearbySpaces: (cell: Coordinate, _: unknown, { world }: Context) => world.buildings.near(cell),
  },
};
