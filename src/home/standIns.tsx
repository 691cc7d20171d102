// Plain parts with the names of the real ones, which take their place as they are built.
import type { Ref } from 'react';
import { Pressable, Text, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { Coordinate, MapPlaceRecord, PlaceRecord } from '../util/records';
import type { PinnedPlaceEntry, SearchPlaceEntry } from './placeEntries';

export interface PinCardsHandle {
  changePlace(eid: string): void;
  changePlaceIndex(index: number): void;
}
interface PinCardsProps<Entry> {
  places: readonly Entry[];
  selectedEid: string;
  cardChanged: (entry: Entry, index: number) => void;
  ref?: Ref<PinCardsHandle>;
}
/**
 * Shows the name of the entry whose place has `selectedEid`. If none matches, `selected` is
 * undefined and the text stays empty; nothing throws.
 */
function Cards<Entry extends { place: MapPlaceRecord }>({
  places,
  selectedEid,
}: PinCardsProps<Entry>) {
  const selected = places.find(({ place }) => place.eid === selectedEid);
  return <Text style={{ backgroundColor: 'white', padding: 40 }}>{selected?.place.name}</Text>;
}
/**
 * Both names refer to the same function and differ only in the entry type, so a change to `Cards`
 * affects both.
 */
export const SearchPinSlidePopup = Cards<SearchPlaceEntry>;
export const UserPinSlidePopup = Cards<PinnedPlaceEntry>;

/**
 * Lists the entries as buttons with the places' names. `place.eid` is the React key, so no two
 * entries may have the same place.
 */
export function PinSelectPlacePopup<Entry extends { place: MapPlaceRecord }>({
  entries,
  select,
  close,
}: {
  entries: readonly Entry[];
  select: (entry: Entry) => void;
  dismissed: () => void;
  close: () => void;
}) {
  return (
    <View style={{ position: 'absolute', bottom: 0, backgroundColor: 'white' }}>
      {entries.map(entry => (
        <Pressable
          key={entry.place.eid}
          onPress={() => {
            // The choice is passed on first, so `close` runs only after `select` has returned.
            select(entry);
            close();
          }}
        >
          <Text>{entry.place.name}</Text>
        </Pressable>
      ))}
    </View>
  );
}

export { HeaderView } from './HeaderView';

/**
 * Both kinds of row share this style. The height of 120 includes the padding and the border, so a
 * row stays that high however long its text is.
 */
const row = { padding: 16, height: 120, borderBottomWidth: 1, borderBottomColor: '#eee' } as const;
/**
 * A press opens the place's page by its eid and also hands over the record that the row already
 * has.
 */
export function SearchPlaceRow({
  searchPlace: { no, place },
}: {
  searchPlace: SearchPlaceEntry;
  centerCoordinate: Coordinate | null;
}) {
  return (
    <Pressable style={row} onPress={() => nodeIndex.routes.showPlacePage(place.eid, place)}>
      <Text>
        {no}. {place.name}
      </Text>
      <Text>{place.shortAddressText}</Text>
    </Pressable>
  );
}
export function PinnedPlaceRow({
  pinnedPlace: { place },
}: {
  pinnedPlace: PinnedPlaceEntry;
  centerCoordinate: Coordinate | null;
}) {
  return (
    <View style={row}>
      <Text>{place.name}</Text>
    </View>
  );
}

/**
 * Both overlays below take the same props, and each picks out what it needs. `query` may be left
 * out; `AutocompletePlaces` then renders an empty text.
 */
interface OverlayProps {
  query?: string;
  searchPlaces: (text: string) => void;
  selectPinnedPlace: (place: PlaceRecord) => void;
  selectPlaceSingle: (place: PlaceRecord) => void;
}
export const SearchHistoryPlaces = ({ searchPlaces }: OverlayProps) => (
  <Text onPress={() => searchPlaces('국밥')}>최근 검색</Text>
);
export const AutocompletePlaces = ({ query }: OverlayProps) => <Text>{query}</Text>;
