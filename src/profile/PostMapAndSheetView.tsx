/*
 * Draws a user's reviewed places on a map, with a bar and a sheet of reviews over it. The parts
 * share their state through the `view` node: the selected pin, the sheet's position, the map layer
 * and the posts on the map. The map takes its posts from `view.posts` and asks for more with
 * `loadRest`, while the sheet takes them from the `list` prop and uses `loadMore`. On mount, the
 * map side subscribes to updates, then names the user, then loads the remaining pages.
 */
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { PinSlidePopup } from '../home/cards/PinSlidePopup';
import { LocationButton, MapLayer } from '../home/MapLayer';
import { Sheet } from '../home/sheet/Sheet';
import { homePageHeight } from '../home/sheetMeasures';
import { StatusBarScrim } from '../home/StatusBarScrim';
import { PostList } from '../post/PostList';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { clipPages } from '../ui/navigation/slide';
import { useBackSwipeHold } from '../ui/navigation/useBackSwipeHold';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import type { LoadingStatus } from '../util/errorTexts';
import type { PostPlaceEntry, PostRecord, UserRecord } from '../util/records';
import { placesOf } from './makeMapPosts';
import type { PostMapNode } from './makePostMap';
import { PostMapBar } from './PostMapBar';
import type { PostMapBarProps } from './PostMapBar';
import { PostPlaceCard } from './PostPlaceCard';
import { recentMaps } from './recentMaps';

interface Props extends Omit<PostMapBarProps, 'view'> {
  view: PostMapNode;
  /** The user whose places the map shows; null until the user has loaded. */
  user: UserRecord | null;
  isFocused: boolean;
  /** Shown above the reviews. */
  header: ReactElement | null;
  list: {
    posts: PostRecord[];
    loadingStatus: 'NOT_LOADED' | LoadingStatus;
    errorMessage: string;
    retry: () => void;
    loadMore: () => void;
  };
  /** The user whose page this is. This user's name is not a link in the reviews. */
  parentPageUserEid?: string;
}

/** A map of the places that a user has reviewed, with the reviews in a sheet over it. */
export function PostMapAndSheetView(props: Props) {
  const { view, user, isFocused, header, list, parentPageUserEid, ...bar } = props;
  const isPinSelected = useNode(view.selection, ({ selectedPin }) => selectedPin !== null);
  const isOpen = useNode(view.sheet, ({ snapPoint }) => snapPoint === 'open');
  // Creates the map when the page is first focused: after its transition, or when its tab opens.
  const [hasBeenFocused, setHasBeenFocused] = useState(isFocused);
  // Setting state while rendering makes React render again at once, before the children. The
  // second condition ends that loop. The flag is never reset, so the map stays mounted when the
  // page loses focus.
  if (isFocused && !hasBeenFocused) setHasBeenFocused(true);

  return (
    <View style={[styles.view, { height: homePageHeight() }]}>
      {hasBeenFocused && (
        <PostMap view={view} user={user} isFocused={isFocused} canGoBack={bar.back !== undefined} />
      )}
      <StatusBarScrim />
      {isOpen && !isPinSelected && <LocationButton layer={view.layer} sheet={view.sheet} />}
      <Sheet sheet={view.sheet}>
        {sheetList => (
          <PostList
            {...sheetList}
            data={list.posts}
            header={header}
            empty={<ListStatus {...list} />}
            onEnd={list.loadMore}
            {...(parentPageUserEid !== undefined && { parentPageUserEid })}
          />
        )}
      </Sheet>
      <PostMapBar view={view} {...bar} />
    </View>
  );
}

function ListStatus({ loadingStatus, errorMessage, retry }: Props['list']) {
  if (loadingStatus === 'LOADED') {
    return (
      <View style={[styles.none, { height: nodeIndex.device.state.screenHeight / 2 }]}>
        <Text style={styles.noneText}>아직 작성된 리뷰가 없습니다.</Text>
      </View>
    );
  }
  if (loadingStatus === 'LOADING' || loadingStatus === 'NOT_LOADED') {
    return (
      <View style={styles.busy}>
        <ActivityIndicatorLarge color={color.gray500} />
      </View>
    );
  }
  return <ErrorViewHome errorType={loadingStatus} errorMessage={errorMessage} retry={retry} />;
}

type MapProps = Pick<Props, 'view' | 'user' | 'isFocused'> & {
  /** True if there is a page below, to which an iPhone's back swipe could return. */
  canGoBack: boolean;
};

function PostMap({ view, user, isFocused, canGoBack }: MapProps) {
  const { layer, sheet, posts } = view;
  const allPosts = useNode(posts, ({ entries }) => entries);
  const places = useMemo(() => placesOf(allPosts), [allPosts]);
  const backSwipeHold = useBackSwipeHold({ isHeld: canGoBack, movesItself: true });
  // Subscribing to `recentMaps` lets the answer change while this page stays mounted. The selector
  // ignores the state it is given and asks about this view instead.
  const isRendered = useNode(recentMaps, () => recentMaps.isRendered(view));
  useLayoutEffect(() => {
    // A layout effect runs before the screen is painted and ahead of the passive effects below. It
    // runs again when focus returns, but losing focus reports nothing.
    if (isFocused) recentMaps.opened(view);
  }, [view, isFocused]);
  // Only a cleanup: it runs on unmount or when `view` is replaced. With focus among the
  // dependencies, leaving the page for a moment would already report the map as closed.
  useEffect(() => () => recentMaps.closed(view), [view]);

  // Declared ahead of the effects that load, because React runs effects in order: the subscription
  // exists before `showUser` and `loadRest` are called on mount. Its return value serves as the
  // cleanup.
  useEffect(() => posts.subscribeToUpdates(), [posts]);
  const userEid = user?.eid;
  // Depends on the eid rather than the record, so that a refreshed record of the same user does
  // not call `showUser` again.
  useEffect(() => {
    if (userEid !== undefined) posts.showUser(userEid);
  }, [posts, userEid]);
  // Loads pages that failed before.
  useEffect(() => {
    if (isFocused) void posts.loadRest();
  }, [posts, isFocused]);

  return (
    <MapLayer
      layer={layer}
      sheet={sheet}
      isFocused={isFocused}
      mode="post_places"
      entries={places}
      showsUserLocation={isFocused}
      isRendered={isRendered}
      onCoordinateChangeComplete={() => void posts.loadRest()}
      onPostPinTapped={view.postPinTapped}
      onCoordinateTapped={view.selection.coordinateTapped}
      renderMap={map => (
        <GestureDetector gesture={backSwipeHold}>
          <View style={styles.map} collapsable={false}>
            {map}
          </View>
        </GestureDetector>
      )}
    >
      {user && <PostCards view={view} places={places} user={user} />}
    </MapLayer>
  );
}

/** The places around the selected pin, as swipeable cards. */
function PostCards(props: { view: PostMapNode; places: PostPlaceEntry[]; user: UserRecord }) {
  const { view, places, user } = props;
  const { selection } = view;
  const { selectedPlace, visiblePlaces } = useNode(selection);
  // `visiblePlaces` dates from the tap on the pin. The reviews may have changed since then.
  const currentEntries = new Map(places.map(entry => [entry.place.eid, entry]));
  // One missing place is enough. If the cards are A, B and C and the review of B is deleted, B is
  // not in `currentEntries` and the whole set is dropped, not just the card of B.
  const isAnyRemoved = visiblePlaces.some(({ place }) => !currentEntries.has(place.eid));
  useEffect(() => {
    if (selectedPlace && isAnyRemoved) selection.clearAndOpenSheet();
  }, [selection, selectedPlace, isAnyRemoved]);
  // Hides the cards in the very render that finds a place missing, before the effect above has
  // run. It also justifies the `!` in `renderCard`: past this line, each visible place has an
  // entry.
  if (!selectedPlace || isAnyRemoved) return null;

  // The order and number of the cards stay as they were at the tap, but their content is looked up
  // anew, so an edited review shows its current text.
  return (
    <PinSlidePopup
      ref={selection.cards}
      name="post_pin_slide_popup"
      maxCards={100}
      places={visiblePlaces}
      selectedEid={selectedPlace.place.eid}
      cardChanged={({ place }) => view.layer.view.current?.changePostPlaceOnMapView(place)}
      renderCard={({ place }) => (
        <PostPlaceCard entry={currentEntries.get(place.eid)!} user={user} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  view: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    ...clipPages,
    backgroundColor: color.background,
  },
  map: { flex: 1 },
  busy: { alignItems: 'center', justifyContent: 'center', height: 60 },
  none: { alignItems: 'center', paddingTop: 48, backgroundColor: color.background },
  noneText: { ...typography.body, color: color.gray700 },
});
