import type { OldRating } from '../src/util/records';
import type { Asker, Resolvers } from './asker';
import type { StoredItem } from './data/items';
import type { StoredPlace } from './data/places';
import type { StoredPost } from './data/posts';
import type { StoredPin, StoredRating } from './data/relations';
import { page } from './lists';
import { typeKeywordsOf } from './place';
import type { World } from './world';

/** The viewer's own record of places and items: rated, written about, pinned and saved. */

type Filter = {
  /** Scores, or words of the old kind; none for all. */
  ratings?: (number | OldRating)[];
  typeKeyword?: string | null;
  icon?: string | null;
  status?: string;
};
type Sorted = { sortOrder: 'latest' | 'oldest'; first: number; after?: string | null };

type Entry<T> = { tid: string; at: Date; subject: T };

const placeOf = (world: World, eid: string) => world.places.get(eid);
const itemOf = (world: World, eid: string) => world.items.get(eid);

/** What a user did with things of one kind, each entry with the thing and the moment. */
function entriesOf<T, R>(
  records: Iterable<[eid: string, record: R]>,
  find: (eid: string) => T | undefined,
  timeOf: (record: R) => Date,
): (R & Entry<T>)[] {
  return [...records].flatMap(([eid, record]) => {
    const subject = find(eid);
    return subject === undefined
      ? []
      : [{ ...record, tid: `tid${eid}`, at: timeOf(record), subject }];
  });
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

function placeRatings({ world, viewer }: Asker, filter: Filter) {
  return entriesOf(world.ratings.of(viewer?.eid ?? ''), eid => placeOf(world, eid), ratedAt)
    .filter(entry => hasRating(filter, entry) && isOfType(filter, entry.subject))
    .map(entry => ({ ...entry, place: entry.subject }));
}

function itemRatings({ world, viewer }: Asker, filter: Filter) {
  return entriesOf(world.ratings.of(viewer?.eid ?? ''), eid => itemOf(world, eid), ratedAt)
    .filter(entry => hasRating(filter, entry) && isOfIcon(filter, entry.subject))
    .map(entry => ({ ...entry, item: entry.subject }));
}

export function pinnedPlaces({ world, viewer }: Asker, filter: Filter) {
  return entriesOf(world.pins.of(viewer?.eid ?? ''), eid => placeOf(world, eid), pinnedAt)
    .filter(({ subject }) => isOfType(filter, subject))
    .map(entry => ({ ...entry, place: entry.subject }));
}

export function savedItems({ world, viewer }: Asker, filter: Filter) {
  return entriesOf(world.saves.of(viewer?.eid ?? ''), eid => itemOf(world, eid), pinnedAt)
    .filter(({ subject }) => isOfIcon(filter, subject))
    .map(entry => ({ ...entry, item: entry.subject }));
}

/** The viewer's latest post about each thing. */
function latestPosts({ world, viewer }: Asker): StoredPost[] {
  const seen = new Set<string | null>([null]);
  return world.posts.by(viewer?.eid ?? '').filter(({ subjectEid }) => {
    if (seen.has(subjectEid)) return false;
    seen.add(subjectEid);
    return true;
  });
}

function postPlaces(asker: Asker, filter: Filter) {
  return latestPosts(asker).flatMap(post => {
    const place = placeOf(asker.world, post.subjectEid ?? '');
    const fits = place !== undefined && hasRating(filter, post) && isOfType(filter, place);
    return fits ? [{ tid: post.tid, at: post.createdAt, post, place }] : [];
  });
}

function postItems(asker: Asker, filter: Filter) {
  return latestPosts(asker).flatMap(post => {
    const item = itemOf(asker.world, post.subjectEid ?? '');
    const fits = item !== undefined && hasRating(filter, post) && isOfIcon(filter, item);
    return fits ? [{ tid: post.tid, at: post.createdAt, post, item }] : [];
  });
}

type Collect = (asker: Asker, filter: Filter) => { tid: string; at: Date }[];
const countOf = (collect: Collect) => (_: unknown, filter: Filter, asker: Asker) =>
  collect(asker, filter).length;
const pageOf = (collect: Collect) => (_: unknown, args: Filter & Sorted, asker: Asker) =>
  sortedPage(collect(asker, args), args);

function permanentlyClosed(asker: Asker) {
  return pinnedPlaces(asker, { status: 'permanently_closed' });
}

function deletePins({ world, viewer }: Asker, pins: { place: StoredPlace }[]): boolean {
  for (const { place } of pins) world.pins.of(viewer?.eid ?? '').delete(place.eid);
  return true;
}

export const archiveResolvers: Resolvers = {
  MeArea: {
    placeRatingsCount: countOf(placeRatings),
    placeRatings: pageOf(placeRatings),
    postPlacesCount: countOf(postPlaces),
    postPlaces: pageOf(postPlaces),
    pinnedPlacesCount: countOf(pinnedPlaces),
    pinnedPlaces: pageOf(pinnedPlaces),
    itemRatingsCount: countOf(itemRatings),
    itemRatings: pageOf(itemRatings),
    postItemsCount: countOf(postItems),
    postItems: pageOf(postItems),
    savedItemsCount: countOf(savedItems),
    savedItems: pageOf(savedItems),

    permanentlyClosedPinsCount: (_: unknown, __: unknown, asker: Asker) =>
      permanentlyClosed(asker).length,
    deletePermanentlyClosedPins: (_: unknown, __: unknown, asker: Asker) =>
      deletePins(asker, permanentlyClosed(asker)),
    deleteOldPins: (_: unknown, { count }: { count: number }, asker: Asker) =>
      deletePins(asker, sortedPage(pinnedPlaces(asker, {}), { sortOrder: 'oldest', first: count })),

    itemTags(_: unknown, __: unknown, asker: Asker) {
      const items = savedItems(asker, {});
      return [...new Set(items.map(({ item }) => item.type))].map(name => ({
        name,
        itemsCount: items.filter(({ item }) => item.type === name).length,
      }));
    },
    items: (_: unknown, __: unknown, asker: Asker) =>
      savedItems(asker, {})
        .toReversed()
        .map(({ item }) => item),

    likedPosts(_: unknown, args: { first: number; after?: string }, { world, viewer }: Asker) {
      const liked = world.posts.all.flatMap(post => {
        const like = post.likes.find(({ userEid }) => userEid === viewer?.eid);
        return like === undefined ? [] : [{ ...like, post }];
      });
      return page(
        liked.toSorted((a, b) => b.createdAt.getTime() - a.createdAt.getTime()),
        args,
        ({ eid }) => eid,
      );
    },
  },

  LoginUserRecord: {
    pinsCount: (_: unknown, __: unknown, asker: Asker) => pinnedPlaces(asker, {}).length,
    savesCount: (_: unknown, __: unknown, asker: Asker) => savedItems(asker, {}).length,
    placeRatingsCount: (_: unknown, __: unknown, asker: Asker) => placeRatings(asker, {}).length,
    itemRatingsCount: (_: unknown, __: unknown, asker: Asker) => itemRatings(asker, {}).length,
  },
};
