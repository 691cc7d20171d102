/*
 * Builds pages that show one location on a map, with its address above and round buttons over it.
 * `mapPage` turns the props of a page into a `MapTarget`, from which `makeMapPage` makes the node
 * and `MapPageView` draws the screen. Node and view share the `layer`: the map attaches its ref
 * and reports its movements there, and the buttons move the map through it.
 */
import type { ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { makeMapLayer } from '../home/makeMapLayer';
import { MapCross } from '../home/MapLayer';
import type { IconName } from '../img/icons';
import { NaverMapView } from '../map/NaverMapView';
import { screen } from '../platform/screen';
import { Icon } from '../ui/Icon';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { floatingButtons } from '../ui/styles/floatingButtons';
import { placeMapPage } from '../ui/styles/placeMapPage';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Coordinate } from '../util/records';

/** The place or location that the map shows. */
interface MapTarget {
  name: string;
  /**
   * Both the initial centre of the map and the point that `showPlace` returns to.
   */
  location: Coordinate;
  addressText: string;
  /**
   * The line for it is left out if this is missing or empty.
   */
  lotAddressText?: string;
  /** The button that closes the page. */
  header: Pick<ComponentProps<typeof NavigationHeader>, 'onPressBack' | 'onPressClose'>;
  /** The parameters of usage events. */
  eventParams?: EventParams;
  /** Offers other map apps for directions. */
  openMapApps?: () => void;
}

/**
 * The location and event parameters are captured when the node is made; later changes of the props
 * reach the view but not these methods. Each node gets a layer of its own.
 */
const makeMapPage = ({ location, eventParams }: MapTarget) =>
  createNode({
    state: { isLocating: false },
    layer: makeMapLayer(),

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', eventParams);
    },
    // Handed to `onPress` without its node, as is `showUser`, so both depend on `createNode` to
    // bind `this`.
    showPlace() {
      this.layer.goToLocation(location);
    },
    showUser() {
      // The button stays pressable while its spinner shows, so repeated presses are ignored here.
      if (this.state.isLocating) return;
      this.setState({ isLocating: true });
      const done = () => this.setState({ isLocating: false });
      // Both callbacks have to clear the flag: if it stayed true, the check above would block
      // every later press. The last one leaves the map where it is.
      nodeIndex.device.updateLocation(
        true,
        here => {
          done();
          this.layer.goToLocation(here);
        },
        done,
      );
    },
  });

interface Props {
  page: ReturnType<typeof makeMapPage>;
  target: MapTarget;
}

function MapPageView({ page, target }: Props) {
  const { name, location, header, openMapApps } = target;
  const { layer } = page;
  const isLocating = useNode(page, state => state.isLocating);
  return (
    <View style={placeMapPage.outerPage}>
      <View style={placeMapPage.floatingContainer}>
        <NavigationHeader title={name} {...header} />
        <Address {...target} />
      </View>
      <View style={styles.map}>
        <NaverMapView
          ref={layer.view}
          mode="plain"
          initialCenterCoordinate={location}
          initialZoomLevel={16}
          showsUserLocation
          previewPins={[target]}
          onCoordinateChange={layer.moved}
          onCoordinateChangeComplete={layer.rested}
        />
        <MapCross layer={layer} />
        <View style={styles.buttons}>
          <RoundButton label="장소 위치" icon="attribute/place_stroke" onPress={page.showPlace} />
          <RoundButton
            label="현 위치"
            icon="map/location"
            isBusy={isLocating}
            onPress={page.showUser}
          />
        </View>
        {openMapApps && (
          <Touchable
            style={[floatingButtons.primaryButton, styles.mapApps]}
            pressedStyle={styles.mapAppsPressed}
            onPress={openMapApps}
          >
            <Text numberOfLines={1} style={floatingButtons.primaryText}>
              지도앱 열기
            </Text>
          </Touchable>
        )}
      </View>
    </View>
  );
}

/**
 * The default turns a missing lot address into an empty string, so one comparison covers both
 * cases. Comparing also yields a boolean, which React Native skips, rather than a bare string
 * outside a `Text`.
 */
function Address({ addressText, lotAddressText = '' }: MapTarget) {
  return (
    <View style={placeMapPage.innerContainer}>
      <View style={placeMapPage.addressAndIconContainer}>
        <View style={placeMapPage.mainAddressContainer}>
          <Icon name="attribute/place_stroke" style={placeMapPage.icon} />
          <Text style={placeMapPage.addressText}>{addressText}</Text>
        </View>
        {lotAddressText !== '' && (
          <Text style={placeMapPage.roadAddressText}>지번: {lotAddressText}</Text>
        )}
      </View>
    </View>
  );
}

interface RoundButtonProps {
  /**
   * Read out by screen readers; the button itself shows just the icon.
   */
  label: string;
  icon: IconName;
  isBusy?: boolean;
  onPress: () => void;
}

/**
 * While busy, a spinner takes the place of the icon. The button is not disabled, so `onPress` must
 * cope with further presses.
 */
function RoundButton({ label, icon, isBusy = false, onPress }: RoundButtonProps) {
  return (
    <Touchable
      aria-label={label}
      style={floatingButtons.thumbButton}
      pressedStyle={styles.pressed}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator color={color.gray600} />
      ) : (
        <Icon name={icon} style={floatingButtons.thumbIcon} />
      )}
    </Touchable>
  );
}

/**
 * Creates a page with a map of a single location. The back swipe is disabled, since it would move the map.
 */
export function mapPage<PageProps extends object>(
  name: string,
  targetOf: (props: PageProps) => MapTarget,
): PageComponent<PageProps> {
  // `targetOf` is called separately for the node and for the view, so it should give the same
  // target for the same props and have no side effects. The cast is needed because TypeScript
  // cannot tell that the props without `page` are `PageProps` again.
  return definePage(
    name,
    (props: PageProps) => makeMapPage(targetOf(props)),
    ({ page, ...props }) => <MapPageView page={page} target={targetOf(props as PageProps)} />,
    { swipeBackDisabled: true },
  );
}

/**
 * Shared by the round buttons and the map app button, so that their lower edges line up. With a
 * bottom bar of 34, both sit 58 above the edge of the map.
 */
const bottom = screen.bottomBarHeight + 24;

const styles = StyleSheet.create({
  map: { flex: 1 },
  buttons: { position: 'absolute', right: size.pageHorizontalPadding, bottom, gap: 12 },
  pressed: { backgroundColor: color.gray200 },
  // Centred, and clear of the round buttons.
  mapApps: { right: 104, bottom, left: 104 },
  mapAppsPressed: { backgroundColor: color.orange400 },
});
