/*
 * Draws a spot map node: a header with the mode switch, the map, and a card with an address or an
 * error. Taps and the start and end of a move go to the node, while positions during a move go
 * straight to its layer. The changed state comes back through `useNode`, to which the parts
 * subscribe separately. The pages supply the starting camera, the button texts and the way a
 * building's address is written.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { MapCross } from '../../home/MapLayer';
import { NaverMapView } from '../../map/NaverMapView';
import { CustomSegmentedControl } from '../../ui/CustomSegmentedControl';
import { Icon } from '../../ui/Icon';
import { navigation } from '../../ui/styles/navigation';
import { placeMapPage } from '../../ui/styles/placeMapPage';
import { Text } from '../../ui/Text';
import { color, size } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { errorTexts } from '../../util/errorTexts';
import type { Coordinate, FoundSpaceRecord } from '../../util/records';
import type { SpotMapNode, SpotMode } from './makeSpotMap';

/**
 * The order must match the labels of the segmented control, because the index is translated both
 * ways: 0 is 'space' and '빌딩 선택', 1 is 'location' and '위치 지정'.
 */
const MODES: SpotMode[] = ['space', 'location'];

interface Props {
  page: SpotMapNode;
  /**
   * Just the starting position. The node keeps track of the centre after a move.
   */
  center: Coordinate;
  zoomLevel: number;
  /** The text of the cancel button. Without it, there is a back button. */
  cancelText?: string;
  next: { text: string; event: string };
  showsUserLocation: boolean;
  /**
   * Used for a selected building; the address at the crosshair comes from the node's state.
   */
  addressOf: (space: FoundSpaceRecord) => string;
}

/** A map for selecting a building by tapping it, or a location by moving the map below the crosshair. */
export function SpotMapView(props: Props) {
  const { page, center, zoomLevel, showsUserLocation, addressOf } = props;
  const { mode, spaces, selectedSpace } = useNode(page);
  const { layer } = page;
  const isSpace = mode === 'space';
  // In 'location' mode the map gets null instead of the buildings, and a fixed crosshair is laid
  // over its middle. The selected building is passed as a preview pin.
  return (
    <View style={placeMapPage.outerPage}>
      <Header {...props} />
      <View style={styles.map}>
        <NaverMapView
          ref={layer.view}
          mode="plain"
          initialCenterCoordinate={center}
          initialZoomLevel={zoomLevel}
          showsUserLocation={showsUserLocation}
          previewPins={selectedSpace ? [selectedSpace] : []}
          spaces={isSpace ? spaces : null}
          onSpaceTapped={page.selectSpace}
          onCoordinateWillChange={page.moveStarted}
          onCoordinateChange={layer.moved}
          onCoordinateChangeComplete={page.moveEnded}
        />
        {isSpace ? (
          <MapCross layer={layer} />
        ) : (
          <View style={styles.center}>
            <Icon name="map/map_location_cross" size={28} color={color.gray900} />
          </View>
        )}
        <SpotCard page={page} addressOf={addressOf} />
      </View>
    </View>
  );
}

/**
 * The look of the next button follows `page.isReady()`. `page.next` checks the selection again
 * itself, so without one no callback is called.
 */
function Header({ page, cancelText, next }: Props) {
  const { actions, routes } = nodeIndex;
  // Called for the subscription alone: the mode and `isReady()` are read from the page object,
  // which does not make the header render again by itself.
  useNode(page);
  return (
    <View style={navigation.outerContainer}>
      <Touchable
        aria-label={cancelText ?? '뒤로'}
        style={navigation.backButton}
        hitSlop={8}
        onPress={() =>
          actions.do(routes.rootBack, `button_pressed:${cancelText ? 'cancel' : 'back'}`)
        }
      >
        {cancelText ? (
          <Text style={[navigation.buttonText, styles.ready]} allowFontScaling={false}>
            {cancelText}
          </Text>
        ) : (
          <Icon name="navigation/back" size={24} color={color.gray500} />
        )}
      </Touchable>
      <View style={styles.modes}>
        <CustomSegmentedControl
          values={['빌딩 선택', '위치 지정']}
          selectedIndex={MODES.indexOf(page.state.mode)}
          onChange={({ nativeEvent }) => page.changeMode(MODES[nativeEvent.selectedSegmentIndex]!)}
          style={styles.control}
        />
      </View>
      <Touchable
        aria-disabled={!page.isReady()}
        style={navigation.rightTextButton}
        hitSlop={8}
        onPress={() => actions.do(page.next, next.event)}
      >
        <Text
          style={[navigation.buttonText, page.isReady() ? styles.ready : styles.notReady]}
          allowFontScaling={false}
        >
          {next.text}
        </Text>
      </Touchable>
    </View>
  );
}

/** Shows the address of the selected building or of the map's centre. */
function SpotCard({ page, addressOf }: Pick<Props, 'page' | 'addressOf'>) {
  const { mode, spaces, selectedSpace, address, loadingStatus } = useNode(page);
  // Comes first, so that with fixed buildings the chosen one stays on the card while the address
  // of a new centre loads, or if that fails.
  if (selectedSpace) return <AddressCard text={addressOf(selectedSpace)} />;
  const isSpace = mode === 'space';
  // There are buildings to tap, so even a failed address lookup is not reported here. It shows
  // once the mode is 'location'.
  if (isSpace && spaces.length > 0) return null;
  // Other statuses are error types, such as 'NETWORK_ERROR'. They give the card its heading and a
  // retry button.
  if (loadingStatus !== 'LOADING' && loadingStatus !== 'LOADED') {
    return <AddressCard text={errorTexts(loadingStatus).heading} retry={page.load} />;
  }
  // Still loading, or loaded without finding a building: no card in either case.
  if (isSpace) return null;
  if (loadingStatus === 'LOADING') return <AddressCard text="..." />;
  // Loading is over at this point, so a null address means that none was found.
  return <AddressCard text={address?.text ?? '주소가 없는 곳입니다.'} />;
}

/**
 * The promise of `retry` can be dropped, because `page.load` catches a failure and puts it into
 * the loading status.
 */
function AddressCard({ text, retry }: { text: string; retry?: () => Promise<void> }) {
  return (
    <View style={[placeMapPage.floatingContainer, styles.card]}>
      <View style={placeMapPage.innerContainer}>
        <Icon name="attribute/place_stroke" style={placeMapPage.icon} />
        <Text style={placeMapPage.addressText}>{text}</Text>
        {retry && (
          <Touchable hitSlop={12} onPress={() => void retry()}>
            <Text style={styles.retry}>다시 시도</Text>
          </Touchable>
        )}
      </View>
    </View>
  );
}

/**
 * `center` covers the whole map to place the icon in its middle. Without `pointerEvents: 'none'`
 * it would take the touches meant for moving the map.
 */
const styles = StyleSheet.create({
  modes: { flex: 1, alignItems: 'center', marginHorizontal: 8 },
  control: { width: '100%', maxWidth: 240 },
  ready: { color: color.orange500 },
  notReady: { color: color.gray500 },
  map: { flex: 1 },
  center: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  card: { position: 'absolute', top: 0, right: 0, left: 0 },
  retry: { marginLeft: size.componentHorizontalPadding, color: color.orange500 },
});
