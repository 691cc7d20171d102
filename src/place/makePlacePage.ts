import { placeUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { placeRatings } from '../core/ownRatings';
import { pinnedPlaces } from '../core/pinnedPlaces';
import { updatePlaceInPosts } from '../core/postPatches';
import type { PlacePatch } from '../core/postPatches';
import { makeBookmarking } from '../subject/bookmarking';
import { listedFields } from '../subject/listedFields';
import { makeSubjectPage } from '../subject/makeSubjectPage';
import { makeRating } from '../subject/rating';
import type { SubjectSource } from '../subject/subjectSource';
import { postOfPlace } from '../util/convertRecords';
import { PLACE_DEFAULT_FIELDS } from '../util/fieldSets';
import type { MapPlaceRecord, PlacePageRecord, PlaceRecord } from '../util/records';
import { makePlaceActions } from './placeActions';
import { loadPlace, loadPlacePosts } from './placeQueries';

export interface PlacePageProps {
  /** A place is identified by its `eid` or, in links, by its short `gid`. */
  placeEid?: string;
  placeGid?: string;
  /** What the previous page already knows about the place. The map has few fields, links only a name. */
  place?: Partial<PlacePageRecord> | MapPlaceRecord | null;
  /** The post that the page was opened from. */
  postEid?: string;
  referrer?: object | undefined;
}

/** A loaded place, or what the previous page knows about it. */
export type KnownPlace = MapPlaceRecord & Partial<PlacePageRecord>;

/** Null if only the fields of the map are known, which lack the address and phone number. */
export const toFullPlace = (place: KnownPlace): PlaceRecord | null =>
  place.countryNid === undefined ? null : (place as PlaceRecord);

const isPlace = (place: PlacePageProps['place']): place is KnownPlace =>
  place?.businessHours !== undefined;

/** Adds the viewer's pin from the map, as most lists do not include it. */
function withPin(place: KnownPlace): KnownPlace {
  const userPin = pinnedPlaces.find(place.eid)?.place.userPin;
  return userPin ? { ...place, userPin } : place;
}

const source: SubjectSource<PlacePageRecord, PlacePatch> = {
  kind: 'place',
  linkPath: 'p',
  load: loadPlace,
  loadPosts: loadPlacePosts,
  postOf: postOfPlace,
  subjectUpdated: placeUpdated,
  updateInPosts: updatePlaceInPosts,
  emitUpdate(place) {
    const { eid, userPin, userRating } = place;
    const listed = listedFields(place, PLACE_DEFAULT_FIELDS);
    nodeIndex.places.updatePlaceStatus({ ...listed, eid, userPin, userRating });
  },
};

export type PlacePageNode = ReturnType<typeof makePlacePage>;

export function makePlacePage({ placeEid, placeGid, place, postEid }: PlacePageProps) {
  const { places } = nodeIndex;
  const preview = isPlace(place) ? withPin(place) : null;
  const page = makeSubjectPage({ eid: placeEid, gid: placeGid, preview, postEid }, source);
  const rating = makeRating(page, {
    pendingRatings: placeRatings,
    rate: places.rate,
    cancelRating: places.cancelRating,
    count: 'placeRatingsCount',
  });
  const bookmarking = makeBookmarking(page, {
    bookmark: places.pin,
    isBookmarked: ({ userPin }) => userPin !== null,
    removeBookmark: places.unpin,
    addedEvent: 'place_pinned',
    removedEvent: 'place_unpinned',
    removeLabel: '핀 삭제하기',
  });
  const ratedPage = Object.assign(page, rating, bookmarking);
  return Object.assign(ratedPage, makePlaceActions(ratedPage));
}
