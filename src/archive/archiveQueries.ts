import { apiClient } from '../core/apiClient';
import type {
  ArchiveSortOrder,
  ITEM_DEFAULT_FIELDS,
  ItemIcon,
  Moment,
  PinStatusFilter,
  PLACE_DEFAULT_FIELDS,
} from '../util/apiTypes';
import { ratingsToArguments } from '../util/filterArguments';
import type { RatingFilterFlags } from '../util/filterArguments';
import type { ItemRecord, KnownSave, PlaceRecord, Rating, UserRating } from '../util/records';

/** What narrows an archive down, and its order. Each list asks by those that it offers. */
export interface ArchiveFilters {
  ratings: RatingFilterFlags;
  typeKeyword: string | null;
  icon: ItemIcon | null;
  status: PinStatusFilter;
  sortOrder: ArchiveSortOrder;
}

/** The page that it opens shows the viewer's rating at once. */
interface Archived {
  userRating?: UserRating | null;
}

/** The city is "" where the place lies in none. */
export type ArchivedPlace = PlaceRecord & Archived & { cityName?: string };
export type ArchivedItem = Omit<ItemRecord, 'userSave'> & {
  userSave?: KnownSave | null;
} & Archived;

export const isPlace = (subject: ArchivedPlace | ArchivedItem): subject is ArchivedPlace =>
  'location' in subject;

/** A place or item that the viewer has rated, written about or kept for later. */
export interface ArchiveEntry {
  /** One place can have several reviews, each with an entry of its own. */
  tid: string;
  subject: ArchivedPlace | ArchivedItem;
  /** The viewer's own; a review has the one it was written with. */
  rating: Rating | null;
  /** When the viewer did it. */
  date: Date;
  /** Of the review. All others show that of their place or item. */
  photo?: { uri: string } | null;
  /** It has another position at the server by now, or none: the next page cannot begin behind it. */
  hasMoved?: boolean;
  isGone?: boolean;
}

interface ArchivePage {
  entries: ArchiveEntry[];
  /** Of all that pass the filters; null with further pages. */
  count: number | null;
}

/** Asks for the first page, or for what lies behind the entry `after`. */
export type LoadArchive = (filters: ArchiveFilters, after?: string | null) => Promise<ArchivePage>;

type Received = { tid: string } & (
  | { place: PLACE_DEFAULT_FIELDS & { cityName: string; userRating?: Rating | null } }
  | { item: ITEM_DEFAULT_FIELDS & { userRating?: Rating | null } }
) &
  (
    | (Rating & { ratedAt: Moment })
    | { post: ReceivedReview }
    /** Of a pin or a save. */
    | { createdAt: Moment }
  );

interface ReceivedReview extends Omit<Rating, 'rating'> {
  rating2: number;
  createdAt: Moment;
  defaultPhoto: { uri: string } | null;
}

const toPage = (received: Received[], count: number | null = null): ArchivePage => ({
  entries: received.map(toEntry),
  count,
});

function toEntry(received: Received): ArchiveEntry {
  const subject = 'place' in received ? received.place : received.item;
  const entry = { tid: received.tid, subject };
  if ('post' in received) {
    const { mode, rating2: rating, ratingOld, createdAt, defaultPhoto: photo } = received.post;
    return { ...entry, rating: { mode, rating, ratingOld }, date: new Date(createdAt), photo };
  }
  if ('ratedAt' in received) {
    const { mode, rating, ratingOld } = received;
    const date = new Date(received.ratedAt);
    const own = { mode, rating, ratingOld, ratedAt: date };
    return { ...entry, subject: { ...subject, userRating: own }, rating: own, date };
  }
  const date = new Date(received.createdAt);
  const kept = 'item' in received && { userSave: { createdAt: date } }; // pins are known to the map
  return { ...entry, subject: { ...subject, ...kept }, rating: subject.userRating ?? null, date };
}

const PLACE = 'place {PLACE_DEFAULT_FIELDS cityName}';
const ITEM = 'item {ITEM_DEFAULT_FIELDS}';
const RATING = 'mode rating ratingOld ratedAt tid';
const REVIEW = 'tid post {defaultPhoto {uri} mode rating2 ratingOld createdAt}';

export const loadRatedPlaces: LoadArchive = async ({ ratings, typeKeyword, sortOrder }, after) => {
  const chosen = [ratingsToArguments(ratings), typeKeyword] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      `me {placeRatingsCount(ratings: ?, typeKeyword: ?) placeRatings(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20) {${RATING} ${PLACE}}}`,
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.placeRatings, me.placeRatingsCount);
  }
  const { me } = await apiClient.query([
    `me {placeRatings(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {${RATING} ${PLACE}}}`,
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.placeRatings);
};

export const loadReviewedPlaces: LoadArchive = async (
  { ratings, typeKeyword, sortOrder },
  after,
) => {
  const chosen = [ratingsToArguments(ratings), typeKeyword] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      `me {postPlacesCount(ratings: ?, typeKeyword: ?) postPlaces(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20) {${REVIEW} ${PLACE}}}`,
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.postPlaces, me.postPlacesCount);
  }
  const { me } = await apiClient.query([
    `me {postPlaces(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {${REVIEW} ${PLACE}}}`,
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.postPlaces);
};

export const loadPinnedPlaces: LoadArchive = async ({ status, typeKeyword, sortOrder }, after) => {
  const chosen = [status, typeKeyword] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      'me {pinnedPlacesCount(status: ?, typeKeyword: ?) pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 20) {createdAt tid place {PLACE_DEFAULT_FIELDS userRating {mode rating ratingOld} cityName}}}',
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.pinnedPlaces, me.pinnedPlacesCount);
  }
  const { me } = await apiClient.query([
    'me {pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {createdAt tid place {PLACE_DEFAULT_FIELDS userRating {mode rating ratingOld} cityName}}}',
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.pinnedPlaces);
};

export const loadRatedItems: LoadArchive = async ({ ratings, icon, sortOrder }, after) => {
  const chosen = [ratingsToArguments(ratings), icon] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      `me {itemRatingsCount(ratings: ?, icon: ?) itemRatings(ratings: ?, icon: ?, sortOrder: ?, first: 20) {${RATING} ${ITEM}}}`,
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.itemRatings, me.itemRatingsCount);
  }
  const { me } = await apiClient.query([
    `me {itemRatings(ratings: ?, icon: ?, sortOrder: ?, first: 20, after: ?) {${RATING} ${ITEM}}}`,
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.itemRatings);
};

export const loadReviewedItems: LoadArchive = async ({ ratings, icon, sortOrder }, after) => {
  const chosen = [ratingsToArguments(ratings), icon] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      `me {postItemsCount(ratings: ?, icon: ?) postItems(ratings: ?, icon: ?, sortOrder: ?, first: 20) {${REVIEW} ${ITEM}}}`,
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.postItems, me.postItemsCount);
  }
  const { me } = await apiClient.query([
    `me {postItems(ratings: ?, icon: ?, sortOrder: ?, first: 20, after: ?) {${REVIEW} ${ITEM}}}`,
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.postItems);
};

export const loadSavedItems: LoadArchive = async ({ icon, sortOrder }, after) => {
  const chosen = [icon] as const;
  if (after === undefined) {
    const { me } = await apiClient.query([
      'me {savedItemsCount(icon: ?) savedItems(icon: ?, sortOrder: ?, first: 20) {createdAt tid item {ITEM_DEFAULT_FIELDS userRating {mode rating ratingOld}}}}',
      ...chosen,
      ...chosen,
      sortOrder,
    ]);
    return toPage(me.savedItems, me.savedItemsCount);
  }
  const { me } = await apiClient.query([
    'me {savedItems(icon: ?, sortOrder: ?, first: 20, after: ?) {createdAt tid item {ITEM_DEFAULT_FIELDS userRating {mode rating ratingOld}}}}',
    ...chosen,
    sortOrder,
    after,
  ]);
  return toPage(me.savedItems);
};
