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
  /** The place is opened by its record's id, or by the short one that links have. */
  placeEid?: string;
  placeGid?: string;
  /** What the opener knows of the place already: little of it from the map, a name alone from a link. */
  place?: Partial<PlacePageRecord> | MapPlaceRecord | null;
  /** The post from which the place was opened. */
  postEid?: string;
  referrer?: object | undefined;
}

/** A place as far as it is known: whole, or what the opener had. */
export type KnownPlace = MapPlaceRecord & Partial<PlacePageRecord>;

/** Null while only a card on the map has told of the place, which knows no address or phone number. */
export const wholePlace = (place: KnownPlace): PlaceRecord | null =>
  place.countryNid === undefined ? null : (place as PlaceRecord);

const isPlace = (place: PlacePageProps['place']): place is KnownPlace =>
  place?.businessHours !== undefined;

/** Lists seldom know of the viewer's pin, which the map holds. */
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
  tell(place) {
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
    given: placeRatings,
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
