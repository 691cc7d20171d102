/*
 * Opens a map around a coordinate to pick a building or a point when no buildings are known
 * beforehand. The loader follows the mode: nearby buildings for 'space', the address at the centre
 * for 'location'. Both answers also bring the country, which the spot map needs for its alerts on
 * a mode change.
 */
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { formatAddressWithSpaceName } from '../../util/addressTexts';
import type { AddressRecord, Coordinate, FoundSpaceRecord } from '../../util/records';
import { loadNearbySpaces, lookUpCountryAndAddress } from './addressQueries';
import { makeSpotMap } from './makeSpotMap';
import type { SpotMapNode, SpotMode } from './makeSpotMap';
import { SpotMapView } from './SpotMapView';

interface Props {
  /** By default, depends on the country of the home map: in Korea it is the building. */
  mode?: SpotMode;
  centerCoordinate: Coordinate;
  spaceSelectionDone: (space: FoundSpaceRecord) => void;
  locationSelectionDone: (address: AddressRecord) => void;
}

export function makeSelectSpaceOrLocationOnMapPage(props: Props) {
  const { centerCoordinate, spaceSelectionDone, locationSelectionDone } = props;
  // Read once, when the page is made, to choose the first mode. Later checks use the country that
  // was loaded.
  const isInKorea = nodeIndex.map.state.countryNid === 'korea';
  return makeSpotMap({
    mode: props.mode ?? (isInKorea ? 'space' : 'location'),
    center: centerCoordinate,
    // The answer is merged into the node's state, so in 'space' mode the address stays null and in
    // 'location' mode the list of buildings stays empty.
    load: (center, mode) => (mode === 'space' ? loadSpaces(center) : lookUpCenter(center)),
    eventParams: { location: centerCoordinate },
    onSpaceChosen: spaceSelectionDone,
    onLocationChosen: locationSelectionDone,
  });
}

/**
 * A failed request skips the log and rejects, which the spot map turns into its loading status.
 */
async function loadSpaces(center: Coordinate) {
  const found = await loadNearbySpaces(center);
  const eventParams = { country_nid: found.countryNid, spaces_count: found.spaces.length };
  nodeIndex.actions.log('data_loaded:spaces_by_location', eventParams);
  return found;
}

/**
 * A null address still counts as a successful load and is logged like the others.
 */
async function lookUpCenter(center: Coordinate) {
  const found = await lookUpCountryAndAddress(center);
  const eventParams = { country_nid: found.countryNid, address: found.address };
  nodeIndex.actions.log('data_loaded:address_by_location', eventParams);
  return found;
}

const SelectSpaceOrLocationOnMapView = ({
  page,
  centerCoordinate,
}: Props & { page: SpotMapNode }) => (
  <SpotMapView
    page={page}
    center={centerCoordinate}
    zoomLevel={18}
    cancelText="취소"
    next={{ text: '다음', event: 'button_pressed:next' }}
    showsUserLocation
    addressOf={({ countryNid, addressText = '', name }) =>
      formatAddressWithSpaceName(countryNid, addressText, name)
    }
  />
);

/** Selects the building or location of a place on the map. */
export const SelectSpaceOrLocationOnMapPage = definePage(
  'SelectSpaceOrLocationOnMapPage',
  makeSelectSpaceOrLocationOnMapPage,
  SelectSpaceOrLocationOnMapView,
  { swipeBackDisabled: true },
);
