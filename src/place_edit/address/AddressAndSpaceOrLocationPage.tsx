/*
 * Page for replacing the location of a place, working on a draft. The state starts as the given
 * spot; address search or map selection replaces address and building together through `move`, and
 * the building name can also be typed. The pin and the highlighted building follow the state,
 * while the map's position is moved through a ref. Nothing reaches the caller until `submit`
 * passes the state to `update` and goes back; cancelling just goes back.
 */
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import type { NaverMapViewHandle } from '../../map/MapProperties';
import { NaverMapView } from '../../map/NaverMapView';
import { dismissKeyboard } from '../../platform/keyboard';
import { FieldRow } from '../../ui/form/FieldRow';
import { LinkRow } from '../../ui/form/LinkRow';
import { Rows } from '../../ui/form/Section';
import { NavigationHeader } from '../../ui/navigation/NavigationHeader';
import { showActionSheetWithOptions } from '../../ui/popups/actionSheet';
import { table } from '../../ui/styles/table';
import type { AddressRecord, Coordinate, SpaceRecord } from '../../util/records';
import type { Spot } from './placement';

interface Props {
  countryNid: string;
  /** Has a building, an address, or both. */
  spot: Spot;
  /** Called with the new location before the page closes. */
  update: (spot: Spot) => void;
}

/**
 * The building's location wins over the address. A spot with neither breaks the non-null assertion
 * and throws on reading `location`.
 */
const centerOf = ({ space, address }: Spot): Coordinate => (space ?? address)!.location;

/** Larger buildings need a lower zoom level. */
function zoomLevelFor(space: SpaceRecord | null): number {
  // A missing building or area counts as 0 and gives the closest zoom, 18. The limits are
  // exclusive: an area of 3000 gives 17, and 3001 gives 16.
  const { area = 0 } = space ?? {};
  if (area > 50_000) return 15;
  if (area > 3000) return 16;
  return area > 1500 ? 17 : 18;
}

function makeAddressAndSpaceOrLocationPage({ countryNid, spot, update }: Props) {
  const { actions, routes } = nodeIndex;
  return createNode({
    state: spot,
    map: createRef<NaverMapViewHandle>(),
    componentDidMount() {
      // Computed from the opening spot, like the initial zoom of the map in the view.
      const zoome = zoomLevelFor(spot.space); // the analytics event is spelled this way
      actions.log('page_loaded', { ...spot, location: centerOf(spot), zoome });
    },

    chooseSpot() {
      // Follows the current state rather than the opening spot, so the second option changes once
      // a building has been picked or dropped.
      const mode = this.state.space ? 'space' : 'location';
      const mapOption = mode === 'space' ? '지도에서 빌딩 선택' : '지도에서 위치 선택';
      showActionSheetWithOptions({ options: ['주소 검색', mapOption] }, index => {
        dismissKeyboard();
        if (index === 0) {
          routes.startUpdatingSpaceOrLocationForPlaceWithAddress(countryNid, (address, space) => {
            this.move(address, space);
            // Closes two pages, whereas the map selection below closes one. In both cases the
            // draft is updated first.
            routes.rootBack(2);
          });
        }
        if (index === 1) {
          routes.startUpdatingSpaceOrLocationForPlaceWithSpaceOrLocationSelection(
            mode,
            centerOf(this.state),
            (address, space) => {
              this.move(address, space);
              routes.rootBack();
            },
          );
        }
      });
    },
    // Replaces the four fields together, so a building name typed earlier is lost and no part of
    // the old spot remains. The text comes from the address if there is one, otherwise from the
    // building.
    move(address: AddressRecord | null, space: SpaceRecord | null) {
      const addressText = address?.text ?? space?.addressText ?? '';
      this.setState({ address, addressText, space, spaceName: space?.name ?? '' });
      // Relies on `setState` having already updated `this.state`; otherwise the map would go to
      // the previous spot. Does nothing while the map is not mounted.
      this.map.current?.goToLocation(centerOf(this.state));
    },

    // Address and building are compared by reference, so picking the same building again as a new
    // object counts as a change. The name matters only with a building, and spaces around it are
    // ignored: 'Tower ' equals 'Tower'.
    updated(): boolean {
      const { address, space, spaceName } = this.state;
      if (address !== spot.address || space !== spot.space) return true;
      return space !== null && spaceName.trim() !== spot.spaceName;
    },
    submit() {
      actions.log('button_pressed:done');
      update(this.state);
      routes.rootBack();
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeAddressAndSpaceOrLocationPage>;
}

function AddressAndSpaceOrLocationView({ page, spot }: ViewProps) {
  const { actions, routes } = nodeIndex;
  // The initial centre and zoom of the map come from the opening spot in the props, while the pin
  // and building come from this state. Later moves go through `goToLocation`.
  const state = useNode(page);
  const { addressText, space, spaceName } = state;
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        title="주소/빌딩 변경"
        onPressCancel={() => actions.do(routes.rootBack, 'button_pressed:cancel')}
        submitText="확인"
        submitButtonEnabled={page.updated()}
        onPressSubmitText={page.submit}
      />
      <Rows>
        <LinkRow label="주소" text={addressText} isWhole onPress={page.chooseSpot} />
        {space && (
          <FieldRow
            label="빌딩명"
            value={spaceName}
            onChangeText={text => page.setState({ spaceName: text })}
            placeholder="빌딩명을 입력하세요."
            enablesReturnKeyAutomatically
          />
        )}
      </Rows>
      <View style={styles.map}>
        <NaverMapView
          ref={page.map}
          mode="plain"
          initialCenterCoordinate={centerOf(spot)}
          initialZoomLevel={zoomLevelFor(spot.space)}
          previewPins={[{ location: centerOf(state) }]}
          spaces={space && [{ ...space, selected: true }]}
          onCoordinateTapped={dismissKeyboard}
        />
      </View>
    </View>
  );
}

/** Changes the building or address of a place, or the name of its building. */
export const AddressAndSpaceOrLocationPage = definePage(
  'AddressAndSpaceOrLocationPage',
  makeAddressAndSpaceOrLocationPage,
  AddressAndSpaceOrLocationView,
);

const styles = StyleSheet.create({ map: { flex: 1 } });
