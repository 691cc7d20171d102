/*
 * Searches for a place outside Korea, starting with the text and country the page was opened with.
 * A result that already exists as a place goes straight to `selectPlaceSingle`. For others the
 * details are loaded first, under an overlay, and then passed to `googlePlaceSelected`. Search
 * text and results live in `lookUp`, while the page's own state only tells whether details are
 * loading.
 */
import { StyleSheet, View } from 'react-native';
import { CompactRow } from '../../compose/CompactRow';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { dismissKeyboard } from '../../platform/keyboard';
import { isOnTop } from '../../shell/routes/isOnTop';
import { whenRootIdle } from '../../shell/routes/stacks';
import { ActivityIndicatorLarge } from '../../ui/ActivityIndicatorLarge';
import { headerHeight } from '../../ui/measures';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import { color } from '../../ui/theme';
import { countryNidNameMappings } from '../../util/countryMappings';
import type { Coordinate, PlaceRecord } from '../../util/records';
import { findGooglePlaces, loadGooglePlace } from './addressQueries';
import type { GooglePlaceDetailRecord, GooglePlaceRecord } from './addressQueries';
import { LookUpView, makeLookUp } from './LookUpView';

interface Props {
  centerCoordinate: Coordinate;
  /** The search text that led here. */
  query: string;
  /** Called with a place that already exists. */
  selectPlaceSingle: (place: PlaceRecord) => void;
  /** Opens the form for the new place. */
  googlePlaceSelected: (googlePlace: GooglePlaceDetailRecord) => void;
}

export function makeFindGooglePlacePage(props: Props) {
  const { centerCoordinate, query: text, selectPlaceSingle, googlePlaceSelected } = props;
  const { actions, map } = nodeIndex;
  // The default country is read once, and the same value is logged when the page appears.
  const start = { text, countryNid: map.state.findGooglePlaceDefaultCountryNid };
  return createNode({
    state: { isLoadingPlace: false },
    lookUp: makeLookUp(start, async (query, countryNid) => {
      const found = await findGooglePlaces(countryNid, query, centerCoordinate);
      const eventParams = { google_places_count: found.length, country_nid: countryNid, query };
      actions.log('data_loaded:search_google_places', eventParams);
      return found;
    }),
    componentDidMount() {
      actions.log('page_loaded', { country_nid: start.countryNid });
    },

    chooseCountry() {
      // Leaves Korea out of the list. The choice is stored as a default of its own, separate from
      // the one used by the address search.
      this.lookUp.chooseCountry(nid => nid !== 'korea', map.setFindGooglePlaceDefaultCountryNid);
    },
    // The view uses this instead of the search of `lookUp`, to make sure a known country is chosen
    // before a request is made.
    search() {
      const { countryNid } = this.lookUp.state;
      if (countryNidNameMappings[countryNid ?? ''] === undefined) {
        showMessageAlert('', '국가를 선택해주세요.');
      } else this.lookUp.search();
    },
    async choose({ googleId, place }: GooglePlaceRecord) {
      // A second tap during loading would start another request and could open two forms.
      if (this.state.isLoadingPlace) return;
      // The result already carries the existing place, so no details are needed and the loading
      // flag is never set on this path.
      if (place) {
        selectPlaceSingle(place);
        return;
      }
      dismissKeyboard();
      this.setState({ isLoadingPlace: true });
      try {
        const googlePlace = await loadGooglePlace(googleId);
        // The user may be swiping back, or may have left the page.
        whenRootIdle(() => {
          // Checked inside the callback rather than before it, because the page can be closed
          // while waiting for the navigation to settle.
          if (isOnTop(this)) googlePlaceSelected(googlePlace);
        });
      } catch {
        // A failure stays silent once the user has moved on, so no alert appears over an unrelated
        // page.
        if (isOnTop(this)) showMessageAlert('', '네트워크 에러가 발생했습니다');
      }
      // Reached after success and failure alike, because the catch block swallows the error. If
      // the flag stayed set, the guard at the top would ignore further taps.
      this.setState({ isLoadingPlace: false });
    },
  });
}

function FindGooglePlaceView({ page }: { page: ReturnType<typeof makeFindGooglePlacePage> }) {
  const { actions, routes } = nodeIndex;
  // Needed for the loading flag only; the results are rendered by `LookUpView` from `lookUp`.
  const { isLoadingPlace } = useNode(page);
  return (
    <>
      <LookUpView
        lookUp={page.lookUp}
        title="해외 장소 등록"
        placeHolder="장소이름을 입력하세요"
        nothingFound="검색 결과가 없습니다."
        back={() => actions.do(routes.rootBack, 'button_pressed:close')}
        chooseCountry={page.chooseCountry}
        search={page.search}
      >
        {googlePlace => (
          <CompactRow
            icon="attribute/place_stroke"
            name={googlePlace.name}
            detail={googlePlace.addressText}
            onPress={() => void page.choose(googlePlace)}
            showMap={() => {
              // Hides the keyboard before the map page opens on top of this one.
              dismissKeyboard();
              routes.showGooglePlaceMap(googlePlace);
            }}
          />
        )}
      </LookUpView>
      {isLoadingPlace && (
        <View style={styles.overlay}>
          <ActivityIndicatorLarge color={color.gray600} />
        </View>
      )}
    </>
  );
}

/** Searches for a place abroad in Google's directory. */
export const FindGooglePlacePage = definePage(
  'FindGooglePlacePage',
  makeFindGooglePlacePage,
  FindGooglePlaceView,
);

/**
 * `top` must come after the spread to override its zero. The overlay lies above the list and
 * catches touches while loading, and the bottom padding lifts the spinner above the middle.
 */
const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    top: headerHeight, // keeps the back button usable
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: '30%',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
});
