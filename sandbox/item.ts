/*
 * Answers queries and changes about items, their makers, keywords, saves and ratings, straight
 * from the `world` in the request context. Changes write to the collections in `world`, so a later
 * request sees them. The fields of an item record are worked out when they are asked for, by
 * joining the stored item with the viewer's own save and rating. Search comes in two kinds: the
 * full search wants each word of the query somewhere in an item's text, while autocomplete
 * compares keystrokes, so that half-typed Hangul syllables match as well.
 */
import type { Context, Resolvers } from './context';
import { createItem, type StoredItem, type StoredMaker } from './data/items';
import { gidOf } from './data/places';
import { setRating } from './data/ratings';
import type { StoredPin } from './data/relations';
import { count } from './data/tally';
import type { World } from './data/world';
import { keystrokes, page } from './lists';
import { maxPins, pinWithRating } from './place';
import { tidOf, visibleTo } from './post';
import { ServiceError } from './ServiceError';
import { friendsWith, slice, type Slice } from './subject';
import { themes } from './theme';

type ItemArgs = { itemEid: string };
type ItemFields = {
  name: string;
  altName: string;
  icon: string;
  type: string;
  makerEid: string;
  url: string;
};

/**
 * Throws for an unknown eid instead of returning undefined, so resolvers that call it before they
 * write leave the data untouched when the item does not exist.
 */
function findItem(world: World, eid: string): StoredItem {
  const item = world.items.get(eid);
  if (item === undefined) throw new ServiceError('NOT_FOUND', '상품을 찾을 수 없습니다.');
  return item;
}

/**
 * Makes a field resolver that tells whether a flag is in the item's `reported` set. The strings
 * must equal those that updateItemInfo adds, or the field stays false.
 */
const reported = (flag: string) => (item: StoredItem) => item.reported.has(flag);

/**
 * Undefined has two causes, a signed-out viewer and an item that the viewer has not saved; callers
 * treat both as "not saved".
 */
function saveOf({ eid }: StoredItem, { world, viewer }: Context): StoredPin | undefined {
  return viewer === null ? undefined : world.saves.of(viewer.eid).get(eid);
}

const makerOf = (world: World, { makerEid }: StoredItem): StoredMaker | null =>
  world.makers.get(makerEid ?? '') ?? null;

function findItems(world: World, query: string): StoredItem[] {
  // Splitting on whitespace leaves an empty string at the edges of a padded query; filter(Boolean)
  // drops it, since an empty word would match every item.
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  return [...world.items.values()].filter(item => {
    const { name, altName, type, keywords } = item;
    // The words may match in different fields and in any order: one in the maker's name, another
    // in a keyword. The line breaks between fields keep a word from matching across two of them,
    // because a word holds no whitespace. A missing maker adds just an empty line.
    const text = [name, altName, type, makerOf(world, item)?.name, ...keywords.map(k => k.name)]
      .join('\n')
      .toLowerCase();
    // `every` is true for an empty list, so without the length check a blank query would return
    // all items.
    return words.length > 0 && words.every(word => text.includes(word));
  });
}

/**
 * The keys are the values that searchItems accepts as `sortOrder`, so renaming one changes what
 * callers must send. Popular and newest sort in descending order, names in ascending Korean order.
 */
const sorters = {
  popular: (a: StoredItem, b: StoredItem) => count(b.tally) - count(a.tally),
  newest: (a: StoredItem, b: StoredItem) => b.createdAt.getTime() - a.createdAt.getTime(),
  alphabetic: (a: StoredItem, b: StoredItem) => a.name.localeCompare(b.name, 'ko'),
};

function suggestItems(world: World, query: string): StoredItem[] {
  const typed = keystrokes(query);
  // Every string includes the empty string, so a blank query has to stop here or it would suggest
  // the most popular items.
  if (typed === '') return [];
  return [...world.items.values()]
    .filter(({ name }) => keystrokes(name).includes(typed))
    .toSorted(sorters.popular)
    .slice(0, 15);
}

export const itemResolvers: Resolvers = {
  ItemsArea: {
    item: (_: unknown, args: { itemEid?: string; itemGid?: string }, { world }: Context) =>
      [...world.items.values()].find(
        ({ eid, gid }) => eid === args.itemEid || gid === args.itemGid,
      ) ?? null,
    // Filtering comes before paging, so that `first` counts visible item posts and a page is not
    // shortened by posts that were left out.
    posts: (_: unknown, args: { first: number; after?: string }, context: Context) =>
      page(
        visibleTo(context, context.world.posts.all).filter(({ type }) => type === 'item'),
        args,
        tidOf,
      ),

    rate(
      _: unknown,
      { itemEid, rating }: ItemArgs & { rating: number },
      { world, viewer }: Context,
    ) {
      // The lookup precedes the check for a viewer: an unknown item throws for everybody, while a
      // signed-out viewer gets the known item back unrated.
      const item = findItem(world, itemEid);
      const newRating = { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const;
      if (viewer !== null) setRating(world, viewer.eid, item, newRating);
      return item;
    },
    cancelRating(_: unknown, { itemEid }: ItemArgs, { world, viewer }: Context) {
      const item = findItem(world, itemEid);
      if (viewer !== null) setRating(world, viewer.eid, item, null);
      return item;
    },

    save(_: unknown, { itemEid }: ItemArgs, { world, viewer }: Context) {
      const item = findItem(world, itemEid);
      const saves = world.saves.of(viewer?.eid ?? '');
      // Saving an item again keeps its memo and date, because an existing entry is not replaced.
      // Once `maxPins` saves exist, a new one is dropped silently and the item is still returned.
      if (saves.size < maxPins && !saves.has(itemEid)) {
        saves.set(itemEid, { memo: '', linkUrl: '', createdAt: new Date() });
      }
      return item;
    },
    updateSave(
      _: unknown,
      { itemEid, memo, linkUrl }: ItemArgs & { memo: string; linkUrl: string },
      context: Context,
    ) {
      const item = findItem(context.world, itemEid);
      const save = saveOf(item, context);
      // Null tells the caller that there was no save to update; this never creates one. The save's
      // `createdAt` stays as it was.
      if (save === undefined) return null;
      Object.assign(save, { memo, linkUrl });
      return item;
    },
    unsave(_: unknown, { itemEid }: ItemArgs, { world, viewer }: Context) {
      // There is no item lookup here, so the answer is true even for an item that is unknown or
      // was not saved.
      world.saves.of(viewer?.eid ?? '').delete(itemEid);
      return true;
    },

    createItem(_: unknown, { makerEid, ...fields }: ItemFields, { world }: Context) {
      // With 40 items stored, the new one becomes `i41`, and its gid is built from the same 41.
      // This relies on items never being removed from the map: after a removal, the size would
      // lead to a number that is already in use.
      const number = world.items.size + 1;
      const item = createItem({
        ...fields,
        eid: `i${number}`,
        gid: gidOf('I', number),
        makerEid: makerEid === '' ? null : makerEid,
        createdAt: new Date(),
      });
      world.items.set(item.eid, item);
      return item;
    },
    /** New names, makers and URLs are only reported, for a review; the rest changes at once. */
    updateItemInfo(_: unknown, { itemEid, ...fields }: ItemArgs & ItemFields, { world }: Context) {
      // A stored null maker is compared as an empty string, the form in which createItem receives
      // a missing maker, so leaving the maker empty does not count as a change. Flags are added
      // and not taken away here, even if a later update sends the old values again.
      const item = findItem(world, itemEid);
      if (fields.name !== item.name) item.reported.add('nameUpdateReported');
      if (fields.makerEid !== (item.makerEid ?? '')) item.reported.add('makerUpdateReported');
      if (fields.url !== item.url) item.reported.add('urlUpdateReported');
      Object.assign(item, { altName: fields.altName, icon: fields.icon, type: fields.type });
      return true;
    },
    updateItemKeywords(
      _: unknown,
      changes: ItemArgs & { userAddedKeywords: string[]; userRemovedKeywords: string[] },
      { world }: Context,
    ) {
      const item = findItem(world, changes.itemEid);
      // Removals are applied before additions. With keywords a and b, removing a while adding a
      // and b leaves b, then appends a as a new entry; b is skipped because it is still there. A
      // name in both lists therefore ends up present, with `positive` false.
      const remaining = item.keywords.filter(
        ({ name }) => !changes.userRemovedKeywords.includes(name),
      );
      const added = changes.userAddedKeywords.filter(
        name => !remaining.some(old => old.name === name),
      );
      item.keywords = [...remaining, ...added.map(name => ({ name, positive: false }))];
      return item;
    },
    createMaker(_: unknown, fields: { name: string; altName: string }, { world }: Context) {
      // Numbered by map size like items, so makers must not be removed from the map either.
      const maker = { ...fields, eid: `m${world.makers.size + 1}`, profileImageUrl: null };
      world.makers.set(maker.eid, maker);
      return maker;
    },
    // Stores nothing. An unknown item throws, and a known one gives true because items are stored
    // under their own eid.
    reportOther: (_: unknown, { itemEid }: ItemArgs, { world }: Context) =>
      findItem(world, itemEid).eid === itemEid,
  },

  ItemRecord: {
    maker: (item: StoredItem, _: unknown, { world }: Context) => makerOf(world, item),
    saved: (item: StoredItem, _: unknown, context: Context) => saveOf(item, context) !== undefined,
    userSave: (item: StoredItem, _: unknown, context: Context) =>
      pinWithRating(context, item.eid, saveOf(item, context)),
    userItem(item: StoredItem, _: unknown, context: Context) {
      const save = saveOf(item, context);
      const rating = context.world.ratings.of(context.viewer?.eid ?? '').get(item.eid);
      // Null needs both to be missing. An item that is rated but not saved still gives a record:
      // `saved` is false, `savedAt` is null and `updatedAt` is the date of the rating.
      if (save === undefined && rating === undefined) return null;
      return {
        saved: save !== undefined,
        rating: rating?.rating ?? 0,
        memo: save?.memo ?? '',
        savedAt: save?.createdAt ?? null,
        ratedAt: rating?.ratedAt ?? null,
        updatedAt: save?.createdAt ?? rating?.ratedAt ?? null,
      };
    },
    // Counts the whole list, whereas friendSaves returns the slice of it that was asked for.
    friendSavesCount: (item: StoredItem, _: unknown, context: Context) =>
      friendsWith(context, context.world.saves.of, item).length,
    friendSaves: (item: StoredItem, args: Slice, context: Context) =>
      slice(friendsWith(context, context.world.saves.of, item), args),
    recentSavers: () => [],

    nameUpdateReported: reported('nameUpdateReported'),
    makerUpdateReported: reported('makerUpdateReported'),
    makerNameUpdateReported: reported('makerNameUpdateReported'),
    typeUpdateReported: reported('typeUpdateReported'),
    urlUpdateReported: reported('urlUpdateReported'),
  },

  CatalogArea: {
    recentItems: (_: unknown, { first }: { first: number }, { world }: Context) =>
      [...world.items.values()].toSorted(sorters.newest).slice(0, first),
    // No ranking takes place: these are the first twelve makers in the order in which they were
    // added to the map.
    popularMakers: (_: unknown, __: unknown, { world }: Context) =>
      [...world.makers.values()].slice(0, 12),
    searchMakers(_: unknown, { query }: { query: string }, { world }: Context) {
      const typed = keystrokes(query);
      return [...world.makers.values()].filter(
        ({ name, altName }) => typed !== '' && keystrokes(name + altName).includes(typed),
      );
    },

    // Search.
    searchItems(
      _: unknown,
      { query, sortOrder }: { query: string; sortOrder: keyof typeof sorters },
      { world }: Context,
    ) {
      // The result is not paged, so `count` equals the length of `items`.
      const items = findItems(world, query).toSorted(sorters[sortOrder]);
      return { scope: 'all', count: items.length, items };
    },
    autocompleteItems: (_: unknown, { query }: { query: string }, { world }: Context) =>
      suggestItems(world, query),
    autocompleteUserItems: (_: unknown, { query }: { query: string }, context: Context) =>
      suggestItems(context.world, query).map(item => ({
        item,
        saved: saveOf(item, context) !== undefined,
      })),
    autocompleteThemes(_: unknown, { query }: { query: string }) {
      const typed = keystrokes(query);
      return themes.filter(({ name }) => typed !== '' && keystrokes(name).includes(typed));
    },
    // Unlike item names, keywords must begin with the typed keystrokes. The Set removes names
    // shared by several items, and the five suggestions keep the order in which the names first
    // occur.
    autocompleteKeywords(_: unknown, { query }: { query: string }, { world }: Context) {
      const typed = keystrokes(query);
      const names = new Set(
        [...world.items.values()].flatMap(({ keywords }) => keywords.map(({ name }) => name)),
      );
      return [...names]
        .filter(name => typed !== '' && keystrokes(name).startsWith(typed))
        .slice(0, 5)
        .map(name => ({ name, positive: true }));
    },
  },
};
