import type { OldRating } from '../src/util/questions';
import type { Asker, Resolvers } from './asker';
import type { StoredItem } from './data/items';
import type { StoredPlace } from './data/places';
import type { StoredPost } from './data/posts';
import type { StoredPin, StoredRating } from './data/relations';
import type { StoredUser } from './data/users';
import { page } from './lists';
import { typeKeywordsOf } from './place';

/** The viewer's own record of places and items: rated, written about, pinned and saved. */

type Filter = {
  /** Scores, or words of the old kind; none for all. */
  ratings?: (number | OldRating)[];
  typeKeyword?: string | null;
  icon?: string | null;
  status?: string;
};
type Sorted = { sortOrder: 'latest' | 'oldest'; first: number; after?: string | null };

/** What the viewer did with a place or item, and when. */
type Entry<T, R> = { tid: string; at: Date; subject: T; record: R };

function entriesOf<T, R>(
  records: Map<string, R>,
  subjects: Map<string, T>,
  timeOf: (record: R) => Date,
): Entry<T, R>[] {
  const entries: Entry<T, R>[] = [];
  for (const [eid, record] of records) {
    const subject = subjects.get(eid);
    if (subject !== undefined) {
      entries.push({ tid: `tid${eid}`, at: timeOf(record), subject, record });
    }
  }
  return entries;
}

function hasRating(
  { ratings = [] }: Filter,
  entry: { rating: number; ratingOld: OldRating | null },
) {
  if (ratings.length === 0) return true;
  return ratings.includes(entry.ratingOld ?? entry.rating);
}

function isOfType({ typeKeyword, status = 'all' }: Filter, place: StoredPlace): boolean {
  const closed = place.status === 'expired' ? 'permanently_closed' : place.status;
  return (
    (!typeKeyword || typeKeywordsOf(place).includes(typeKeyword)) &&
    (status === 'all' || status === closed)
  );
}

const isOfIcon = ({ icon }: Filter, item: StoredItem) => !icon || item.icon === icon;

function sortedPage<E extends { tid: string; at: Date }>(entries: E[], args: Sorted): E[] {
  const direction = args.sortOrder === 'latest' ? -1 : 1;
  return page(
    entries.toSorted((a, b) => direction * (a.at.getTime() - b.at.getTime())),
    args,
    ({ tid }) => tid,
  );
}

const ratedAt = (rating: StoredRating) => rating.ratedAt;
const pinnedAt = (pin: StoredPin) => pin.createdAt;

const viewerEid = ({ viewer }: Asker) => viewer?.eid ?? '';

/** All that the viewer has written about these things. */
const reviewsOf = <T>(asker: Asker, subjects: Map<string, T>): Entry<T, StoredPost>[] =>
  asker.world.posts.by(viewerEid(asker)).flatMap(post => {
    const subject = subjects.get(post.subjectEid ?? '');
    return subject === undefined
      ? []
      : [{ tid: post.tid, at: post.createdAt, subject, record: post }];
  });

const lists = {
  placeRatings: (asker: Asker, filter: Filter) =>
    entriesOf(asker.world.ratings.of(viewerEid(asker)), asker.world.places, ratedAt).filter(
      ({ record, subject }) => hasRating(filter, record) && isOfType(filter, subject),
    ),
  itemRatings: (asker: Asker, filter: Filter) =>
    entriesOf(asker.world.ratings.of(viewerEid(asker)), asker.world.items, ratedAt).filter(
      ({ record, subject }) => hasRating(filter, record) && isOfIcon(filter, subject),
    ),
  postPlaces: (asker: Asker, filter: Filter) =>
    reviewsOf(asker, asker.world.places).filter(
      ({ record, subject }) => hasRating(filter, record) && isOfType(filter, subject),
    ),
  postItems: (asker: Asker, filter: Filter) =>
    reviewsOf(asker, asker.world.items).filter(
      ({ record, subject }) => hasRating(filter, record) && isOfIcon(filter, subject),
    ),
  pinnedPlaces: (asker: Asker, filter: Filter) =>
    entriesOf(asker.world.pins.of(viewerEid(asker)), asker.world.places, pinnedAt).filter(
      ({ subject }) => isOfType(filter, subject),
    ),
  savedItems: (asker: Asker, filter: Filter) =>
    entriesOf(asker.world.saves.of(viewerEid(asker)), asker.world.items, pinnedAt).filter(
      ({ subject }) => isOfIcon(filter, subject),
    ),
};

type List = (asker: Asker, filter: Filter) => { tid: string; at: Date }[];
const countOf = (list: List) => (_: unknown, filter: Filter, asker: Asker) =>
  list(asker, filter).length;
const pageOf = (list: List) => (_: unknown, args: Filter & Sorted, asker: Asker) =>
  sortedPage(list(asker, args), args);

const permanentlyClosed = (asker: Asker) =>
  lists.pinnedPlaces(asker, { status: 'permanently_closed' });

function deletePins(asker: Asker, pins: { subject: StoredPlace }[]): boolean {
  const kept = asker.world.pins.of(viewerEid(asker));
  for (const { subject } of pins) kept.delete(subject.eid);
  return true;
}

type AnyEntry<R> = Entry<StoredPlace | StoredItem, R>;
const subjectOf = ({ subject }: AnyEntry<unknown>) => subject;
const ratingEntry = {
  mode: ({ record }: AnyEntry<StoredRating>) => record.mode,
  rating: ({ record }: AnyEntry<StoredRating>) => record.rating,
  ratingOld: ({ record }: AnyEntry<StoredRating>) => record.ratingOld,
  ratedAt: ({ at }: AnyEntry<StoredRating>) => at,
};
const postOf = ({ record }: AnyEntry<StoredPost>) => record;
const createdAt = ({ at }: AnyEntry<StoredPin>) => at;

export const archiveResolvers: Resolvers = {
  MeArea: {
    placeRatingsCount: countOf(lists.placeRatings),
    placeRatings: pageOf(lists.placeRatings),
    postPlacesCount: countOf(lists.postPlaces),
    postPlaces: pageOf(lists.postPlaces),
    pinnedPlacesCount: countOf(lists.pinnedPlaces),
    pinnedPlaces: pageOf(lists.pinnedPlaces),
    itemRatingsCount: countOf(lists.itemRatings),
    itemRatings: pageOf(lists.itemRatings),
    postItemsCount: countOf(lists.postItems),
    postItems: pageOf(lists.postItems),
    savedItemsCount: countOf(lists.savedItems),
    savedItems: pageOf(lists.savedItems),

    permanentlyClosedPinsCount: (_: unknown, __: unknown, asker: Asker) =>
      permanentlyClosed(asker).length,
    deletePermanentlyClosedPins: (_: unknown, __: unknown, asker: Asker) =>
      deletePins(asker, permanentlyClosed(asker)),
    deleteOldPins: (_: unknown, { count }: { count: number }, asker: Asker) =>
      deletePins(
        asker,
        sortedPage(lists.pinnedPlaces(asker, {}), { sortOrder: 'oldest', first: count }),
      ),

    itemTags(_: unknown, __: unknown, asker: Asker) {
      const types = lists.savedItems(asker, {}).map(({ subject }) => subject.type);
      return [...new Set(types)].map(name => ({
        name,
        itemsCount: types.filter(type => type === name).length,
      }));
    },
    items: (_: unknown, __: unknown, asker: Asker) =>
      sortedPage(lists.savedItems(asker, {}), { sortOrder: 'latest', first: Infinity }).map(
        subjectOf,
      ),

    likedPosts(_: unknown, args: { first: number; after?: string }, asker: Asker) {
      const liked = asker.world.posts.all.flatMap(post => {
        const like = post.likes.find(({ userEid }) => userEid === viewerEid(asker));
        return like === undefined ? [] : [{ eid: like.eid, at: like.createdAt, post }];
      });
      return page(
        liked.toSorted((a, b) => b.at.getTime() - a.at.getTime()),
        args,
        ({ eid }) => eid,
      );
    },
  },

  PlaceRatingEntry: { ...ratingEntry, place: subjectOf },
  ItemRatingEntry: { ...ratingEntry, item: subjectOf },
  PostPlaceEntry: { post: postOf, place: subjectOf },
  PostItemEntry: { post: postOf, item: subjectOf },
  PinnedPlaceEntry: { createdAt, place: subjectOf },
  SavedItemEntry: { createdAt, item: subjectOf },

  LoginUserRecord: {
    pinsCount: ({ eid }: StoredUser, _: unknown, { world }: Asker) => world.pins.of(eid).size,
    savesCount: ({ eid }: StoredUser, _: unknown, { world }: Asker) => world.saves.of(eid).size,
    placeRatingsCount: ({ eid }: StoredUser, _: unknown, { world }: Asker) =>
      [...world.ratings.of(eid).keys()].filter(subject => world.places.has(subject)).length,
    itemRatingsCount: ({ eid }: StoredUser, _: unknown, { world }: Asker) =>
      [...world.ratings.of(eid).keys()].filter(subject => world.items.has(subject)).length,
  },
};
