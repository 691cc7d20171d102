/*
 * Shows one place on a map, under a header with its address. The page node holds the map layer and
 * a flag for a pending location request. The view connects the layer to the map through its ref
 * and two coordinate callbacks, so the round buttons move the map by calling the layer and not by
 * changing props. The flag turns the icon of the location button into a spinner until the request
 * has ended.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { makeMapLayer } from '../home/makeMapLayer';
import { MapCross } from '../home/MapLayer';
import type { IconName } from '../img/icons';
import { NaverMapView } from '../map/NaverMapView';
import { screen } from '../platform/screen';
import { Icon } from '../ui/Icon';
import { showMapApps } from '../ui/mapApps';
import { NavigationHeader } from '../ui/NavigationHeader';
import { floatingButtons } from '../ui/styles/floatingButtons';
import { placeMapPage } from '../ui/styles/placeMapPage';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlaceRecord } from '../util/records';

interface Props {
  place: PlaceRecord;
}

/**
 * Each page gets its own node and map layer. `place` is captured here, so the methods keep to the
 * record with which the page was opened.
 */
const makePlaceMapPage = ({ place }: Props) =>
  createNode({
    state: { isLocating: false },
    layer: makeMapLayer(),

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { place_eid: place.eid });
    },
    // The view passes this method on as a bare function, so `this` depends on `createNode` binding
    // it.
    showPlace() {
      this.layer.goToLocation(place.location);
    },
    showUser() {
      // Ignores presses while a request is pending, so one request runs at a time.
      if (this.state.isLocating) return;
      this.setState({ isLocating: true });
      // Goes into both callbacks. If either left it out, the flag would stay set and further
      // presses would be ignored.
      const done = () => this.setState({ isLocating: false });
      nodeIndex.device.updateLocation(
        true,
        location => {
          done();
          this.layer.goToLocation(location);
        },
        done,
      );
    },
  });

/**
 * Derived from the factory, so a new method or state field needs no second declaration.
 */
type PlaceMapPageNode = ReturnType<typeof makePlaceMapPage>;

/** Where the place is, and the way there. */
function PlaceMapView({ page, place }: Props & { page: PlaceMapPageNode }) {
  const { actions, routes } = nodeIndex;
  const { layer } = page;
  const isLocating = useNode(page, state => state.isLocating);
  return (
    <View style={placeMapPage.outerPage}>
      <View style={placeMapPage.floatingContainer}>
        <NavigationHeader
          title={place.name}
          onPressClose={() =>
            actions.do(() => routes.rootBack(), 'button_pressed:back', { place_eid: place.eid })
          }
        />
        <Address place={place} />
      </View>
      <View style={styles.map}>
        <NaverMapView
          ref={layer.view}
          mode="plain"
          initialCenterCoordinate={place.location}
          initialZoomLevel={16}
          showsUserLocation
          previewPins={[place]}
          onCoordinateChange={layer.moved}
          onCoordinateChangeComplete={layer.rested}
        />
        <MapCross layer={layer} />
        <View style={styles.buttons}>
          <RoundButton label="장소 위치" icon="attribute/place_stroke" press={page.showPlace} />
          <RoundButton
            label="현 위치"
            icon="map/location"
            isBusy={isLocating}
            press={page.showUser}
          />
        </View>
        <Touchable
          style={[floatingButtons.primaryButton, styles.mapApps]}
          pressedStyle={styles.mapAppsPressed}
          onPress={() => showMapApps(place)}
        >
          <Text numberOfLines={1} style={floatingButtons.primaryText}>
            지도앱 열기
          </Text>
        </Touchable>
      </View>
    </View>
  );
}

/**
 * The second line is left out if `altAddressText` is empty, as its label would otherwise stand
 * alone.
 */
function Address({ place: { customAddressText, altAddressText } }: Props) {
  return (
    <View style={placeMapPage.innerContainer}>
      <View style={placeMapPage.addressAndIconContainer}>
        <View style={placeMapPage.mainAddressContainer}>
          <Icon name="attribute/place_stroke" style={placeMapPage.icon} />
          <Text style={placeMapPage.addressText}>{customAddressText}</Text>
        </View>
        {altAddressText !== '' && (
          <Text style={placeMapPage.roadAddressText}>지번: {altAddressText}</Text>
        )}
      </View>
    </View>
  );
}

interface RoundButtonProps {
  label: string;
  icon: IconName;
  isBusy?: boolean;
  press: () => void;
}

/**
 * `label` is for screen readers, since the button has no visible text. A busy button still accepts
 * presses; it is up to `press` to ignore them, as `showUser` does.
 */
function RoundButton({ label, icon, isBusy = false, press }: RoundButtonProps) {
  return (
    <Touchable
      aria-label={label}
      style={floatingButtons.thumbButton}
      pressedStyle={styles.pressed}
      onPress={press}
    >
      {isBusy ? (
        <ActivityIndicator color={color.gray600} />
      ) : (
        <Icon name={icon} style={floatingButtons.thumbIcon} />
      )}
    </Touchable>
  );
}

export const PlaceMapPage = definePage('PlaceMapPage', makePlaceMapPage, PlaceMapView, {
  swipeBackDisabled: true,
});

/**
 * Shared by the round buttons and the map app button, so both have the same offset: with a bar 34
 * high it is 58.
 */
const bottom = screen.bottomBarHeight + 24;

const styles = StyleSheet.create({
  map: { flex: 1 },
  buttons: { position: 'absolute', right: size.pageHorizontalPadding, bottom, gap: 12 },
  pressed: { backgroundColor: color.gray200 },
  // Clear of the round buttons, and in the middle.
  mapApps: { right: 104, bottom, left: 104 },
  mapAppsPressed: { backgroundColor: color.orange400 },
});
