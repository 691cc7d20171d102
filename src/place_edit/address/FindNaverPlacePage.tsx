/*
 * Searches for a place within Korea, starting with the text the page was opened with. The node
 * only runs and logs searches; a chosen result goes from the view straight to the
 * `naverPlaceSelected` prop, and a separate button shows it on a map.
 */
import { CompactRow } from '../../compose/CompactRow';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { dismissKeyboard } from '../../platform/keyboard';
import type { Coordinate } from '../../util/records';
import { findNaverPlaces } from './addressQueries';
import type { NaverPlaceRecord } from './addressQueries';
import { LookUpView, makeLookUp } from './LookUpView';

interface Props {
  centerCoordinate: Coordinate;
  /** The search text that led here. */
  query: string;
  /** Opens the form for the new place. */
  naverPlaceSelected: (naverPlace: NaverPlaceRecord) => void;
}

function makeFindNaverPlacePage({ centerCoordinate, query: text }: Props) {
  const { actions } = nodeIndex;
  return createNode({
    state: {},
    lookUp: makeLookUp({ text, countryNid: 'korea' }, async query => {
      // The country is fixed to Korea above, so the loader takes just the query, and the view
      // offers no way to change the country. Results depend on the given centre as well as the
      // text.
      const found = await findNaverPlaces(query, centerCoordinate);
      const eventParams = { naver_places_count: found.length, query };
      actions.log('data_loaded:search_naver_places', eventParams);
      return found;
    }),
    componentDidMount() {
      actions.log('page_loaded');
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeFindNaverPlacePage>;
}

/**
 * The callback is read from the props because choosing needs no work in the node: the search
 * result is passed on as it is, without loading details first.
 */
function FindNaverPlaceView({ page, naverPlaceSelected }: ViewProps) {
  const { actions, routes } = nodeIndex;
  return (
    <LookUpView
      lookUp={page.lookUp}
      title="국내 장소 등록"
      placeHolder="장소이름을 입력하세요"
      nothingFound="검색 결과가 없습니다."
      back={() => actions.do(routes.rootBack, 'button_pressed:close')}
    >
      {naverPlace => (
        <CompactRow
          icon="attribute/place_stroke"
          name={naverPlace.name}
          detail={naverPlace.addressText}
          onPress={() => naverPlaceSelected(naverPlace)}
          showMap={() => {
            // Hides the keyboard before the map page covers this one.
            dismissKeyboard();
            routes.showNaverPlaceMap(naverPlace);
          }}
        />
      )}
    </LookUpView>
  );
}

/** Searches for a place in Korea in Naver's directory. */
export const FindNaverPlacePage = definePage(
  'FindNaverPlacePage',
  makeFindNaverPlacePage,
  FindNaverPlaceView,
);
