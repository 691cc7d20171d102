/*
 * Lists the places found around a centre and lets the user choose one, see it on the map or add a
 * new one. On mount the list calls its load function, which searches, logs the result, writes the
 * heading into the page's state and returns the places. The rows pass presses on to the opener and
 * show the distance from the same centre that was searched.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { useOpeningStatus } from '../home/useOpeningStatus';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { searchItem as shared } from '../ui/styles/searchItem';
import { ResultPhoto } from '../ui/gallery/ResultPhoto';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { wgs84Distance } from '../util/mapMath';
import { formatDistance, formatNumber } from '../util/numberTexts';
import type { Coordinate, PlaceRecord } from '../util/records';
import { findPlaces } from './chooseQueries';
import { MapButton } from './CompactRow';
import { ResultPage } from './ResultPage';

interface Props {
  query: string;
  /**
   * Used for the search and for each row's distance, so the two refer to the same point.
   */
  center: Coordinate;
  /** The page that the place is chosen for. */
  opener: {
    choose: (place: PlaceRecord) => void;
    showMap: (place: PlaceRecord) => void;
    add: (query: string) => void;
  };
}

function makeResultPage({ query, center }: Props) {
  const { actions } = nodeIndex;
  // Empty until a search has succeeded, so no count is shown while loading.
  const state = { heading: '' };
  const page = createNode({
    state,
    list: makePagedList<PlaceRecord>({
      id: ({ eid }) => eid,
      // A single search brings the whole result, so the list is complete after one load, whatever
      // its length.
      isComplete: () => true,
      async load() {
        // If this rejects, nothing is logged, the heading stays as it was, and the failure passes
        // to the paged list.
        const { scope, radius, places } = await findPlaces(center, query);
        const places_count = places.length;
        const eventParams = { query, location: center, scope, radius, places_count };
        actions.log('data_loaded:search_places', eventParams);
        const count = `장소 ${formatNumber(places_count)}개`;
        // The radius is named unless the scope is 'world'. With 12 places and a radius of 3, the
        // heading is '반경 3km 내 장소 12개', and for the whole world just '장소 12개'.
        page.setState({ heading: scope === 'world' ? count : `반경 ${radius}km 내 ${count}` });
        return places;
      },
    }),
    componentDidMount() {
      actions.log('page_loaded', { query });
      void page.list.fetch();
    },
  });
  return page;
}

function ResultView({
  page,
  query,
  center,
  opener,
}: Props & { page: ReturnType<typeof makeResultPage> }) {
  const { heading } = useNode(page);
  // Keeps the same function while the centre and the opener stay the same, so a new heading does
  // not hand the list a new row function.
  const row = useCallback(
    (place: PlaceRecord) => <PlaceRow place={place} center={center} opener={opener} />,
    [center, opener],
  );
  return (
    <ResultPage
      query={query}
      list={page.list}
      row={row}
      header={<Text style={styles.heading}>{heading}</Text>}
      missing={{ question: '찾는 장소가 없나요?', button: '신규 장소 등록' }}
      add={() => opener.add(query)}
    />
  );
}

/**
 * The whole row is one button lying behind its contents. The texts and the photo ignore touches so
 * that they fall through to it, and the map button alone takes its own. A text added without the
 * untouchable style would block presses where it lies.
 */
function PlaceRow({ place, center, opener }: Omit<Props, 'query'> & { place: PlaceRecord }) {
  const { actions } = nodeIndex;
  const { eid, name, branch, ratingsCount, location, addressWithSpaceText, defaultPhoto } = place;
  // Without a label the row has no opening status. A label with a background is drawn as a
  // capsule, whose text colour comes later in the style list and so replaces the label's own.
  const label = useOpeningStatus(place);
  const eventParams = { place_eid: eid };
  // An empty branch leaves a space at the end, which trim removes: 'Cafe' and '' give 'Cafe'.
  const fullName = `${name} ${branch}`.trim();
  return (
    <View style={[shared.outerContainer, styles.place]}>
      {/* Behind the texts, as a sibling: buttons cannot be nested. */}
      <Touchable
        aria-label={fullName}
        style={StyleSheet.absoluteFill}
        onPress={() =>
          actions.do(() => opener.choose(place), 'search_place_row:place_pressed', eventParams)
        }
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[shared.name, styles.untouchable]}>
          {fullName}
        </Text>
        <View style={styles.ratings}>
          <Text numberOfLines={1} style={[shared.postsCountText, styles.untouchable]}>
            평가 {ratingsCount}개
          </Text>
          <MapButton
            onPress={() =>
              actions.do(
                () => opener.showMap(place),
                'search_place_row:map_button_pressed',
                eventParams,
              )
            }
          />
        </View>
        <View style={[shared.subInfoContainer, styles.untouchable]}>
          {label && (
            <Text
              style={[
                shared.openStatus,
                { color: label.color },
                label.background !== undefined && [
                  styles.capsule,
                  { backgroundColor: label.background },
                ],
              ]}
            >
              {label.text}
            </Text>
          )}
          <Text style={shared.distanceText}>{formatDistance(wgs84Distance(center, location))}</Text>
          <Text numberOfLines={1} style={shared.addressText}>
            {addressWithSpaceText}
          </Text>
        </View>
      </View>
      <View style={styles.untouchable}>
        <ResultPhoto photo={defaultPhoto} picture={placeIconImagesBackground[place.icon]} />
      </View>
    </View>
  );
}

/** All search results for a place to tag in a review. */
export const PostPlacesSearchResultPage = definePage(
  'PostPlacesSearchResultPage',
  makeResultPage,
  ResultView,
);

/**
 * The containers around the map button use 'box-none' and not 'none', which would switch off the
 * button inside them too. The capsule hides its overflow so that the background is cut to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  heading: { ...typography.bodySecondary, padding: 16, color: color.gray700 },
  place: { alignItems: 'flex-end' },
  texts: { flex: 1, marginRight: 12, pointerEvents: 'box-none' },
  ratings: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 8,
    pointerEvents: 'box-none',
  },
  untouchable: { pointerEvents: 'none' },
  capsule: {
    paddingHorizontal: 6,
    borderRadius: 10,
    fontSize: 14,
    color: color.background,
    overflow: 'hidden',
  },
});
