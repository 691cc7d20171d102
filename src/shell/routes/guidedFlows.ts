import { countryNidLanguageCodeMappings } from '../../util/countryMappings';
import type {
  GooglePlaceDetailRecord,
  NaverPlaceRecord,
} from '../../place_edit/address/addressQueries';
import type { PlaceDrafts } from '../../place_edit/info/AddNewPlacePage';
import type {
  AddressRecord,
  Coordinate,
  FoundSpaceRecord,
  PlaceRecord,
  SpaceRecord,
} from '../../util/records';
import { routes } from './routesNode';
import { openOverTabs } from './stacks';

/** Called with the new place, or with an existing one that the user has chosen instead. */
type PlaceChosen = (place: PlaceRecord) => void;
type Cancelled = () => void;

/** If the building already has places, they are listed first, as the new place may be one of them. */
function spaceChosen(
  address: AddressRecord | null,
  space: FoundSpaceRecord,
  placeName: string,
  callback: PlaceChosen,
  cancelCallback: Cancelled,
  drafts: PlaceDrafts,
) {
  if (space.placesCount > 0) {
    const props = { address, space, placeName, callback, cancelCallback, drafts };
    openOverTabs('ListPlacesInSpacePage', 'PushFromRight', props);
  } else {
    const { countryNid } = address ?? space;
    routes.showAddNewPlace(countryNid, address, space, placeName, callback, cancelCallback, drafts);
  }
}

const locationChosen =
  (placeName: string, callback: PlaceChosen, cancelCallback: Cancelled, drafts: PlaceDrafts) =>
  (address: AddressRecord) => {
    const rest = [placeName, callback, cancelCallback, drafts] as const;
    routes.showAddNewPlaceWithLocation(address.countryNid, address, ...rest);
  };

/** Flows of several pages that end with a new place, or with a new address for an existing one. */
export const guidedFlows = {
  showAddNewPlace(
    countryNid: string,
    address: AddressRecord | null,
    space: SpaceRecord | null,
    placeName: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
    drafts?: PlaceDrafts,
  ): void {
    const props = { countryNid, address, space, placeName, callback, cancelCallback, drafts };
    openOverTabs('AddNewPlacePage', 'PushFromRight', props);
  },
  showAddNewPlaceWithLocation(
    countryNid: string,
    address: AddressRecord,
    placeName: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
    drafts?: PlaceDrafts,
  ): void {
    routes.showAddNewPlace(countryNid, address, null, placeName, callback, cancelCallback, drafts);
  },
  showAddNewPlaceWithNaverPlace(
    { name, address }: NaverPlaceRecord,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
    drafts?: PlaceDrafts,
  ): void {
    openOverTabs('AddNewPlacePage', 'PushFromRight', {
      countryNid: address.countryNid,
      address,
      space: address.type === 'space' ? (address.spaces[0] ?? null) : null,
      placeName: name,
      placeNameTranslationData: {},
      placePhoneNumber: '',
      callback,
      cancelCallback,
      drafts,
    });
  },
  showAddNewPlaceWithGooglePlace(
    { googleId, name, nameEnglish, phoneNumber, address }: GooglePlaceDetailRecord,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
    drafts?: PlaceDrafts,
  ): void {
    const { countryNid } = address;
    const isEnglish = countryNidLanguageCodeMappings[countryNid] === 'en';
    openOverTabs('AddNewPlacePage', 'PushFromRight', {
      countryNid,
      address,
      space: null,
      placeName: name,
      placeNameTranslationData: isEnglish ? {} : { en: nameEnglish },
      placePhoneNumber: phoneNumber,
      googleId,
      callback,
      cancelCallback,
      drafts,
    });
  },

  startCreatingNewPlaceWithAddress(
    placeName: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
  ): void {
    const drafts = {};
    openOverTabs('FindAddressPage', 'FloatFromBottom', {
      type: 'NewPlace',
      spaceSelectionDone(address, space) {
        spaceChosen(address, space, placeName, callback, cancelCallback, drafts);
      },
      locationSelectionDone: locationChosen(placeName, callback, cancelCallback, drafts),
    });
  },
  startCreatingNewPlaceWithSpaceOrLocationSelection(
    centerCoordinate: Coordinate,
    placeName: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
  ): void {
    const drafts = {};
    openOverTabs('SelectSpaceOrLocationOnMapPage', 'FloatFromBottom', {
      centerCoordinate,
      spaceSelectionDone(space) {
        spaceChosen(null, space, placeName, callback, cancelCallback, drafts);
      },
      locationSelectionDone: locationChosen(placeName, callback, cancelCallback, drafts),
    });
  },
  startCreatingNewPlaceWithNaverPlaceSearch(
    centerCoordinate: Coordinate,
    query: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
  ): void {
    const drafts = {};
    openOverTabs('FindNaverPlacePage', 'FloatFromBottom', {
      centerCoordinate,
      query,
      naverPlaceSelected(place: NaverPlaceRecord) {
        routes.showAddNewPlaceWithNaverPlace(place, callback, cancelCallback, drafts);
      },
    });
  },
  startCreatingNewPlaceWithGooglePlaceSearch(
    centerCoordinate: Coordinate,
    query: string,
    callback: PlaceChosen,
    cancelCallback: Cancelled,
  ): void {
    const drafts = {};
    openOverTabs('FindGooglePlacePage', 'FloatFromBottom', {
      centerCoordinate,
      query,
      selectPlaceSingle: callback,
      googlePlaceSelected(place: GooglePlaceDetailRecord) {
        routes.showAddNewPlaceWithGooglePlace(place, callback, cancelCallback, drafts);
      },
    });
  },

  startUpdatingSpaceOrLocationForPlaceWithAddress(
    countryNid: string,
    done: (address: AddressRecord, space: SpaceRecord | null) => void,
  ): void {
    openOverTabs('FindAddressPage', 'FloatFromBottom', {
      countryNid,
      type: 'PlaceMoved',
      spaceSelectionDone: done,
      locationSelectionDone: address => done(address, null),
    });
  },
  startUpdatingSpaceOrLocationForPlaceWithSpaceOrLocationSelection(
    mode: 'space' | 'location',
    centerCoordinate: Coordinate,
    done: (address: AddressRecord | null, space: SpaceRecord | null) => void,
  ): void {
    openOverTabs('SelectSpaceOrLocationOnMapPage', 'FloatFromBottom', {
      mode,
      centerCoordinate,
      spaceSelectionDone: space => done(null, space),
      locationSelectionDone: address => done(address, null),
    });
  },
};
