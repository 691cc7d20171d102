import { useEffect, useMemo, useState } from 'react';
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

interface Props extends Omit<PostMapBarProps, 'view'> {
  view: PostMapNode;
  /** Whose places the map shows; null until everything about the user is known. */
  user: UserRecord | null;
  isFocused: boolean;
  /** Stands above the reviews. */
  header: ReactElement | null;
  list: {
    posts: PostRecord[];
    loadingStatus: 'NOT_LOADED' | LoadingStatus;
    errorMessage: string;
    retry: () => void;
    loadMore: () => void;
  };
  /** The user whose page it is: there the names of the reviews lead nowhere. */
  parentPageUserEid?: string;
}

/** Where somebody eats: a map of the places, and the reviews in a sheet over it. */
export function PostMapAndSheetView(props: Props) {
  const { view, user, isFocused, header, list, parentPageUserEid, ...bar } = props;
  const isPinSelected = useNode(view.selection, ({ selectedPin }) => selectedPin !== null);
  const isOpen = useNode(view.sheet, ({ snapPoint }) => snapPoint === 'open');
  // A page that still slides in, or that nobody has looked at yet, can do without its map.
  const [isSeen, setSeen] = useState(isFocused);
  if (isFocused && !isSeen) setSeen(true);

  return (
    <View style={[styles.view, { height: homePageHeight() }]}>
      {isSeen && (
        <PostMap
          view={view}
          user={user}
          isFocused={isFocused}
          isOverOthers={bar.back !== undefined}
        />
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
  /** The page lies on others, and an iPhone's back swipe could take it away. */
  isOverOthers: boolean;
};

function PostMap({ view, user, isFocused, isOverOthers }: MapProps) {
  const { layer, sheet, posts } = view;
  const written = useNode(posts, ({ entries }) => entries);
  const places = useMemo(() => placesOf(written), [written]);
  const hold = useBackSwipeHold({ isHeld: isOverOthers, movesItself: true });

  useEffect(() => posts.subscribeToUpdates(), [posts]);
  const userEid = user?.eid;
  useEffect(() => {
    if (userEid !== undefined) posts.showUser(userEid);
  }, [posts, userEid]);
  // Asks again for those that could not load the last time.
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
      onCoordinateChangeComplete={() => void posts.loadRest()}
      onPostPinTapped={view.postPinTapped}
      onCoordinateTapped={view.selection.coordinateTapped}
      renderMap={map => (
        <GestureDetector gesture={hold}>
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

/** The places around the selected pin, as cards to swipe through. */
function PostCards(props: { view: PostMapNode; places: PostPlaceEntry[]; user: UserRecord }) {
  const { view, places, user } = props;
  const { selection } = view;
  const { selectedPlace, visiblePlaces } = useNode(selection);
  // The cards are those of the moment when the pin was tapped. Their reviews may have changed since.
  const newest = new Map(places.map(entry => [entry.place.eid, entry]));
  const isOneGone = visiblePlaces.some(({ place }) => !newest.has(place.eid));
  useEffect(() => {
    if (selectedPlace && isOneGone) selection.clearAndOpenSheet();
  }, [selection, selectedPlace, isOneGone]);
  if (!selectedPlace || isOneGone) return null;

  return (
    <PinSlidePopup
      ref={selection.cards}
      name="post_pin_slide_popup"
      most={100}
      places={visiblePlaces}
      selectedEid={selectedPlace.place.eid}
      cardChanged={({ place }) => view.layer.view.current?.changePostPlaceOnMapView(place)}
      renderCard={({ place }) => <PostPlaceCard entry={newest.get(place.eid)!} user={user} />}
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
