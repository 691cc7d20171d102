/*
 * Lets the user pick the place that a review is about, searching around a centre coordinate. The
 * centre is where the photos were taken or, without that, the position of the device or the centre
 * of the map; until it is known the view gets no search and can't load places. Rows, suggestions,
 * results and the form for a new place share this centre. A chosen or newly added place goes
 * through `choose`, which returns to the composer and then informs the opener.
 */
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { pinnedPlaces } from '../core/pinnedPlaces';
import { useNode } from '../core/useNode';
import { offerNewPlace } from '../home/newPlace';
import { dismissKeyboard } from '../platform/keyboard';
import { Navigator } from '../ui/navigation/Navigator';
import { wgs84Distance } from '../util/mapMath';
import { formatDistance } from '../util/numberTexts';
import type { Coordinate, PlaceRecord } from '../util/records';
import { loadNearbyPlaces, suggestPlaces } from './chooseQueries';
import { CompactRow } from './CompactRow';
import { PostPlacesSearchResultPage } from './PostPlacesSearchResultPage';
import { backToComposer } from './backToComposer';
import type { TaggedPlace } from './review';
import { SubjectSearchView } from './SubjectSearch';
import type { SubjectSearch } from './SubjectSearch';

interface Props {
  /** Where the review's photos were taken; null if they have no location. */
  centerCoordinate: Coordinate | null;
  selectPlaceFromSearch: (place: TaggedPlace) => void;
}

interface State {
  /** Null until the location is known. */
  centerCoordinate: Coordinate | null;
}

function makeSelectPlacePage({ centerCoordinate, selectPlaceFromSearch }: Props) {
  const { actions, device, map, routes } = nodeIndex;
  const state: State = { centerCoordinate };
  // Created together with the page, because the position of the composer is worked out from the
  // routes open now. Calling it later, with the results page on top, would yield a different
  // position.
  const returnToComposer = backToComposer();

  return createNode({
    state,

    componentDidMount() {
      actions.log('page_loaded');
      // A location from the photos settles the centre, so the device isn't asked for its position.
      if (centerCoordinate) return;
      const setCenter = (center: Coordinate | null) => this.setState({ centerCoordinate: center });
      // The lookup is put off until the animations have run. Its last callback takes the centre of
      // the map in place of a position from the device; if that is null too, the view keeps
      // waiting.
      Navigator.runAfterAnimations(() =>
        device.updateLocation(false, setCenter, () => setCenter(map.state.centerCoordinate)),
      );
    },

    choose(place: PlaceRecord) {
      dismissKeyboard();
      actions.log('place_selected', { place_eid: place.eid });
      returnToComposer();
      selectPlaceFromSearch(place); // opens the rating popup after the pages have closed
    },
    // Opens the map above this page without choosing the place, so the search is still there when
    // the user comes back.
    showMap(place: PlaceRecord) {
      dismissKeyboard();
      routes.showPlaceMap(place);
    },
    /**
     * Adds a new place. `query` is "" if this page opened the form, otherwise the text of the search results.
     */
    add(query: string) {
      const location = this.state.centerCoordinate;
      // The index of the topmost route when the form is requested. With the composer at 0 and this
      // page at 1 there are two routes, which gives 1; with the results above them there are
      // three, which gives 2. Without a navigator the count falls back to 1 and the index to 0.
      const pageIndex = (routes.state.rootNavigator?.getCurrentRoutes().length ?? 1) - 1;
      /** Returns to the search results or, without any, to the page where the user looked up the place. */
      function cancel(option: number) {
        // The address search has two pages.
        const lookupIndex = option === 0 ? pageIndex + 2 : pageIndex + 1;
        // With this page at index 1 and an empty query, option 0 returns to index 3 and another
        // option to index 2. With a query the option doesn't matter: the results page at
        // `pageIndex` is the target.
        routes.rootBackAll(query === '' ? lookupIndex : pageIndex);
      }
      actions.log('button_pressed:create_new_place', { query, location });
      // `choose` is passed on, so a place from the form is logged and handed to the opener like a
      // tapped row.
      offerNewPlace(this.choose, {
        query,
        centerCoordinate: location,
        eventParams: { location },
        leave: returnToComposer,
        cancel,
      });
    },
  });
}

type SelectPlacePageNode = ReturnType<typeof makeSelectPlacePage>;

const PLACE_HOLDER = '장소 이름을 검색하세요';

/**
 * The centre is fixed in the returned object, so the places are loaded around the same point from
 * which the rows measure their distances.
 */
function searchAround(page: SelectPlacePageNode, center: Coordinate): SubjectSearch<PlaceRecord> {
  return {
    kind: 'places',
    eventParams: { location: center },
    loadFirst: () => loadNearbyPlaces(center),
    suggest: query => suggestPlaces(center, query),
    row: (place, isNearby) => (
      <PlaceRow key={place.eid} place={place} center={center} page={page} isNearby={isNearby} />
    ),
    missing: { question: '찾는 장소가 없나요?', button: '신규 장소 등록' },
    add: page.add,
    search: query =>
      nodeIndex.routes.rootRoute(PostPlacesSearchResultPage, 'PushFromRight', {
        query,
        center,
        opener: page,
      }),
  };
}

/** Chooses the place to tag in a review. */
function SelectPlaceView({ page }: { page: SelectPlacePageNode }) {
  const { actions, routes } = nodeIndex;
  // While this is null, `search` below is null as well, and the search view shows a spinner
  // instead of places.
  const { centerCoordinate } = useNode(page);
  return (
    <SubjectSearchView
      placeHolder={PLACE_HOLDER}
      search={centerCoordinate && searchAround(page, centerCoordinate)}
      close={() => actions.do(() => routes.rootBack(), 'button_pressed:close')}
    />
  );
}

interface RowProps {
  place: PlaceRecord;
  center: Coordinate;
  page: SelectPlacePageNode;
  isNearby: boolean;
}

function PlaceRow({ place, center, page, isNearby }: RowProps) {
  // Adds an event for rows shown before anything is typed. Pressing such a row logs twice: this
  // event, then `place_selected` in `choose`. A suggested row logs just the latter.
  const logNearby = (event: string) => {
    if (isNearby) nodeIndex.actions.log(`nearby_place_row:${event}`);
  };
  const isPinned = useNode(pinnedPlaces, () => pinnedPlaces.isPinned(place.eid));
  return (
    <CompactRow
      icon="attribute/place_stroke"
      name={`${place.name} ${place.branch}`.trim()}
      detail={place.addressWithSpaceText}
      mark={isPinned ? 'action/pin_filled' : undefined}
      distance={formatDistance(wgs84Distance(center, place.location))}
      onPress={() => {
        logNearby('place_pressed');
        page.choose(place);
      }}
      showMap={() => {
        logNearby('map_button_pressed');
        page.showMap(place);
      }}
    />
  );
}

export const SelectPlacePage = definePage('SelectPlacePage', makeSelectPlacePage, SelectPlaceView);
