import type { OldRating } from '../src/util/apiTypes';
import type { Context, Resolvers } from './context';
import type { StoredItem } from './data/items';
import type { StoredPlace } from './data/places';
import type { StoredPost } from './data/posts';
import type { StoredPin, StoredRating } from './data/relations';
import type { StoredUser } from './data/users';
import { page } from './lists';
import { typeKeywordsOf } from './place';

/** The viewer's archive: the places and items that they have rated, reviewed, pinned or saved. */

type Filter = {
  /** Star ratings or `OldRating` values; an empty list matches everything. */
  ratings?: (number | OldRating)[];
  typeKeyword?: string | null;
  icon?: string | null;
  status?: string;
};
type Sorted = { sortOrder: 'latest' | 'oldest'; first: number; after?: string | null };

/** A rating, review, pin or save of the viewer, with its time and its place or item. */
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

function matchesRating(
  { ratings = [] }: Filter,
  entry: { rating: number; ratingOld: OldRating | null },
) {
  if (ratings.length === 0) return true;
  return ratings.includes(entry.ratingOld ?? entry.rating);
}

function matchesPlace({ typeKeyword, status = 'all' }: Filter, place: StoredPlace): boolean {
  const closed = place.status === 'expired' ? 'permanently_closed' : place.status;
  return (
    (!typeKeyword || typeKeywordsOf(place).includes(typeKeyword)) &&
    (status === 'all' || status === closed)
  );
}

const matchesIcon = ({ icon }: Filter, item: StoredItem) => !icon || item.icon === icon;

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

const viewerEid = ({ viewer }: Context) => viewer?.eid ?? '';

/** The viewer's reviews of these places or items. */
const reviewsOf = <T>(context: Context, subjects: Map<string, T>): Entry<T, StoredPost>[] =>
  context.world.posts.by(viewerEid(context)).flatMap(post => {
    const subject = subjects.get(post.subjectEid ?? '');
    return subject === undefined
      ? []
      : [{ tid: post.tid, at: post.createdAt, subject, record: post }];
  });

const lists = {
  placeRatings: (context: Context, filter: Filter) =>
    entriesOf(context.world.ratings.of(viewerEid(context)), context.world.places, ratedAt).filter(
      ({ record, subject }) => matchesRating(filter, record) && matchesPlace(filter, subject),
    ),
  itemRatings: (context: Context, filter: Filter) =>
    entriesOf(context.world.ratings.of(viewerEid(context)), context.world.items, ratedAt).filter(
      ({ record, subject }) => matchesRating(filter, record) && matchesIcon(filter, subject),
    ),
  postPlaces: (context: Context, filter: Filter) =>
    reviewsOf(context, context.world.places).filter(
      ({ record, subject }) => matchesRating(filter, record) && matchesPlace(filter, subject),
    ),
  postItems: (context: Context, filter: Filter) =>
    reviewsOf(context, context.world.items).filter(
      ({ record, subject }) => matchesRating(filter, record) && matchesIcon(filter, subject),
    ),
  pinnedPlaces: (context: Context, filter: Filter) =>
    entriesOf(context.world.pins.of(viewerEid(context)), context.world.places, pinnedAt).filter(
      ({ subject }) => matchesPlace(filter, subject),
    ),
  savedItems: (context: Context, filter: Filter) =>
    entriesOf(context.world.saves.of(viewerEid(context)), context.world.items, pinnedAt).filter(
      ({ subject }) => matchesIcon(filter, subject),
    ),
};

type List = (context: Context, filter: Filter) => { tid: string; at: Date }[];
const countOf = (list: List) => (_: unknown, filter: Filter, context: Context) =>
  list(context, filter).length;
const pageOf = (list: List) => (_: unknown, args: Filter & Sorted, context: Context) =>
  sortedPage(list(context, args), args);

const permanentlyClosedPins = (context: Context) =>
  lists.pinnedPlaces(context, { status: 'permanently_closed' });

function deletePins(context: Context, pins: { subject: StoredPlace }[]): boolean {
  const allPins = context.world.pins.of(viewerEid(context));
  for (const { subject } of pins) allPins.delete(subject.eid);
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

    permanentlyClosedPinsCount: (_: unknown, __: unknown, context: Context) =>
      permanentlyClosedPins(context).length,
    deletePermanentlyClosedPins: (_: unknown, __: unknown, context: Context) =>
      deletePins(context, permanentlyClosedPins(context)),
    deleteOldPins: (_: unknown, { count }: { count: number }, context: Context) =>
      deletePins(
        context,
        sortedPage(lists.pinnedPlaces(context, {}), { sortOrder: 'oldest', first: count }),
      ),

    itemTags(_: unknown, __: unknown, context: Context) {
      const types = lists.savedItems(context, {}).map(({ subject }) => subject.type);
      return [...new Set(types)].map(name => ({
        name,
        itemsCount: types.filter(type => type === name).length,
      }));
    },
    items: (_: unknown, __: unknown, context: Context) =>
      sortedPage(lists.savedItems(context, {}), { sortOrder: 'latest', first: Infinity }).map(
        subjectOf,
      ),

    likedPosts(_: unknown, args: { first: number; after?: string }, context: Context) {
      const liked = context.world.posts.all.flatMap(post => {
        const like = post.likes.find(({ userEid }) => userEid === viewerEid(context));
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
    pinsCount: ({ eid }: StoredUser, _: unknown, { world }: Context) => world.pins.of(eid).size,
    savesCount: ({ eid }: StoredUser, _: unknown, { world }: Context) => world.saves.of(eid).size,
    placeRatingsCount: ({ eid }: StoredUser, _: unknown, { world }: Context) =>
      [...world.ratings.of(eid).keys()].filter(subject => world.places.has(subject)).length,
    itemRatingsCount: ({ eid }: StoredUser, _: unknown, { world }: Context) =>
      [...world.ratings.of(eid).keys()].filter(subject => world.items.has(subject)).length,
  },
};
