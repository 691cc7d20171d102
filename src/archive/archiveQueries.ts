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

/** The filters and order of an archive. Each list uses only those that it offers. */
export interface ArchiveFilters {
  ratings: RatingFilterFlags;
  typeKeyword: string | null;
  icon: ItemIcon | null;
  status: PinStatusFilter;
  sortOrder: ArchiveSortOrder;
}

/** Lets the page of the place or item show the viewer's rating immediately. */
interface Archived {
  userRating?: UserRating | null;
}

/** The city name is "" if the place is not in a city. */
export type ArchivedPlace = PlaceRecord & Archived & { cityName?: string };
export type ArchivedItem = Omit<ItemRecord, 'userSave'> & {
  userSave?: KnownSave | null;
} & Archived;

export const isPlace = (subject: ArchivedPlace | ArchivedItem): subject is ArchivedPlace =>
  'location' in subject;

/** A place or item that the viewer has rated, reviewed, pinned or saved. */
export interface ArchiveEntry {
  /** Identifies the entry: a place with several reviews has several entries. */
  tid: string;
  subject: ArchivedPlace | ArchivedItem;
  /** The viewer's rating. For a review, the rating it was published with. */
  rating: Rating | null;
  /** When the viewer rated, reviewed, pinned or saved it. */
  date: Date;
  /** Only for reviews. Other entries show the photo of their place or item. */
  photo?: { uri: string } | null;
  /** True if the server now lists it elsewhere or not at all, so that the next page cannot start after it. */
  hasMoved?: boolean;
  isRemoved?: boolean;
}

interface ArchivePage {
  entries: ArchiveEntry[];
  /** The number of entries that match the filters; null for all pages but the first. */
  count: number | null;
}

/** Loads the first page, or the one after the entry `after`. */
export type LoadArchive = (filters: ArchiveFilters, after?: string | null) => Promise<ArchivePage>;

type Received = { tid: string } & (
  | { place: PLACE_DEFAULT_FIELDS & { cityName: string; userRating?: Rating | null } }
  | { item: ITEM_DEFAULT_FIELDS & { userRating?: Rating | null } }
) &
  (
    | (Rating & { ratedAt: Moment })
    | { post: ReceivedReview }
    /** For pins and saved items. */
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
    const userRating = { mode, rating, ratingOld, ratedAt: date };
    return { ...entry, subject: { ...subject, userRating }, rating: userRating, date };
  }
  const date = new Date(received.createdAt);
  const saved = 'item' in received && { userSave: { createdAt: date } }; // the map has the pins
  return { ...entry, subject: { ...subject, ...saved }, rating: subject.userRating ?? null, date };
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
