/*
 * Settles the exact spot of an address that was found by a search: one of its buildings, or a
 * point the user moves the map to. The page function configures a spot map node with the address's
 * buildings and location, and the view hands that node to SpotMapView.
 */
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { formatAddressWithSpaceName } from '../../util/addressTexts';
import type { AddressRecord, FoundSpaceRecord } from '../../util/records';
import { lookUpAddress } from './addressQueries';
import type { FoundAddressRecord } from './addressQueries';
import { makeSpotMap } from './makeSpotMap';
import type { SpotMapNode } from './makeSpotMap';
import { SpotMapView } from './SpotMapView';

/** The callbacks of the address search. */
export interface SpotCallbacks {
  /**
   * Selects the text and the event of the next button from NEXT.
   */
  type: 'NewPlace' | 'PlaceMoved';
  spaceSelectionDone: (address: AddressRecord, space: FoundSpaceRecord) => void;
  locationSelectionDone: (address: AddressRecord) => void;
}

interface Props extends SpotCallbacks {
  address: FoundAddressRecord;
}

function makeSelectSpaceOrLocationByAddressOnMapPage(props: Props) {
  const { address, spaceSelectionDone, locationSelectionDone } = props;
  // An address without buildings gets an empty list and so starts in 'location' mode; one with two
  // buildings starts in 'space' mode.
  const { spaces = [], countryNid, location } = address;
  return makeSpotMap({
    mode: spaces.length > 0 ? 'space' : 'location',
    center: location,
    fixedSurroundings: { countryNid, spaces },
    // Ignores the mode and looks up the address in both. With fixed surroundings a mode change
    // does not load again, so the address must already be there when the user switches to
    // 'location'.
    async load(center) {
      const found = await lookUpAddress(center);
      nodeIndex.actions.log('data_loaded:address_by_location', { address: found });
      return { address: found };
    },
    // The building belongs to the address that was searched, so that one is passed on, not the one
    // at the centre.
    onSpaceChosen: space => spaceSelectionDone(address, space),
    onLocationChosen: locationSelectionDone,
  });
}

const NEXT = {
  NewPlace: { text: '다음', event: 'button_pressed:next' },
  PlaceMoved: { text: '확인', event: 'button_pressed:confirm' },
};

function SelectSpaceOrLocationByAddressOnMapView(props: Props & { page: SpotMapNode }) {
  const { page, type, address } = props;
  const { mode } = useNode(page);
  return (
    <SpotMapView
      page={page}
      center={address.location}
      zoomLevel={address.zoomLevel}
      next={NEXT[type]}
      showsUserLocation={mode === 'space'}
      addressOf={({ name }) => formatAddressWithSpaceName(address.countryNid, address.text, name)}
    />
  );
}

/** Selects a building of an address on the map, or a location near it. */
export const SelectSpaceOrLocationByAddressOnMapPage = definePage(
  'SelectSpaceOrLocationByAddressOnMapPage',
  makeSelectSpaceOrLocationByAddressOnMapPage,
  SelectSpaceOrLocationByAddressOnMapView,
  { swipeBackDisabled: true },
);
