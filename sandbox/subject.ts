import type { Context, Resolvers } from './context';
import type { StoredPhoto, StoredPost } from './data/posts';
import type { Subject } from './data/ratings';
import { count, score } from './data/tally';
import type { World } from './data/world';
import { page } from './lists';

const sorters = {
  latest: () => 0,
  best: (a: StoredPost, b: StoredPost) => b.rating - a.rating,
  worst: (a: StoredPost, b: StoredPost) => a.rating - b.rating,
};

/** The photos from reviews, newest first, then the shop front if there is one. */
export function photosOf(world: World, { eid }: Subject): StoredPhoto[] {
  const front = world.frontPhotos.get(eid);
  return [
    ...world.posts.about(eid).flatMap(({ photos }) => photos),
    ...(front === undefined ? [] : [front]),
  ];
}

export type Slice = { first: number; offset?: number | null };
export const slice = <T>(list: readonly T[], { first, offset }: Slice) =>
  list.slice(offset ?? 0, (offset ?? 0) + first);

function friendRatings({ world, viewer }: Context, { eid }: Subject) {
  if (viewer === null) return [];
  return [...world.follows.of(viewer.eid).keys()]
    .flatMap(userEid => {
      const rating = world.ratings.of(userEid).get(eid);
      const user = world.users.get(userEid);
      return rating === undefined || user === undefined ? [] : [{ ...rating, user }];
    })
    .toSorted((a, b) => b.ratedAt.getTime() - a.ratedAt.getTime());
}

function ownPosts({ world, viewer }: Context, { eid }: Subject): readonly StoredPost[] {
  return viewer === null
    ? []
    : world.posts.about(eid).filter(({ userEid }) => userEid === viewer.eid);
}

const photosPage =
  (kind?: StoredPhoto['kind']) =>
  (subject: Subject, args: { first: number; after?: string | null }, { world }: Context) =>
    page(
      photosOf(world, subject).filter(photo => kind === undefined || photo.kind === kind),
      args,
      ({ eid }) => eid,
    );

const photosCount =
  (kind?: StoredPhoto['kind']) => (subject: Subject, _: unknown, context: Context) =>
    photosPage(kind)(subject, { first: Infinity }, context).length;

const subjectFields: Resolvers[string] = {
  ratingScore: ({ tally }: Subject) => score(tally),
  ratingsCount: ({ tally }: Subject) => count(tally),
  recommendCount: ({ tally }: Subject) => tally.recommendCount,
  goodCount: ({ tally }: Subject) => tally.goodCount,
  averageCount: ({ tally }: Subject) => tally.averageCount,
  subparCount: ({ tally }: Subject) => tally.subparCount,

  defaultPhoto: (subject: Subject, _: unknown, { world }: Context) =>
    photosOf(world, subject)[0] ?? null,
  defaultPhotos: (subject: Subject, _: unknown, { world }: Context) =>
    photosOf(world, subject).slice(0, 5),
  headerPhotos: photosPage(),
  photos: photosPage(),
  photosFood: photosPage('food'),
  photosInterior: photosPage('interior'),
  photosExterior: photosPage('exterior'),
  photosMenu: photosPage('menu'),
  photosCount: photosCount(),
  photosCountFood: photosCount('food'),
  photosCountInterior: photosCount('interior'),
  photosCountExterior: photosCount('exterior'),

  postsCount: ({ eid }: Subject, _: unknown, { world }: Context) => world.posts.about(eid).length,
  posts: (
    { eid }: Subject,
    { sortKey, ...rest }: Slice & { sortKey: keyof typeof sorters },
    { world }: Context,
  ) => slice(world.posts.about(eid).toSorted(sorters[sortKey]), rest),
  recentPost: ({ eid }: Subject, _: unknown, { world }: Context) =>
    world.posts.about(eid)[0] ?? null,

  userRating: ({ eid }: Subject, _: unknown, { world, viewer }: Context) =>
    (viewer !== null ? world.ratings.of(viewer.eid).get(eid) : null) ?? null,
  userPostsCount: (subject: Subject, _: unknown, context: Context) =>
    ownPosts(context, subject).length,
  userPosts: (subject: Subject, args: { first: number; after?: string | null }, context: Context) =>
    page(ownPosts(context, subject), args, ({ tid }) => tid),
  recentUserPost: (subject: Subject, _: unknown, context: Context) =>
    ownPosts(context, subject)[0] ?? null,

  friendsRatingScore(subject: Subject, _: unknown, context: Context) {
    const stars = friendRatings(context, subject).filter(({ mode }) => mode === 'star');
    return stars.length === 0
      ? 0
      : stars.reduce((sum, { rating }) => sum + rating, 0) / stars.length;
  },
  friendRatingsCount: (subject: Subject, _: unknown, context: Context) =>
    friendRatings(context, subject).length,
  friendRatings: (subject: Subject, args: Slice, context: Context) =>
    slice(friendRatings(context, subject), args),
};

/** The friends who have pinned a place or saved an item, latest first. */
export function friendsWith(
  { world, viewer }: Context,
  bookmarksOf: (userEid: string) => Map<string, { createdAt: Date }>,
  { eid }: Subject,
) {
  if (viewer === null) return [];
  return [...world.follows.of(viewer.eid).keys()]
    .flatMap(userEid => {
      const bookmark = bookmarksOf(userEid).get(eid);
      const user = world.users.get(userEid);
      return bookmark === undefined || user === undefined ? [] : [{ user, at: bookmark.createdAt }];
    })
    .toSorted((a, b) => b.at.getTime() - a.at.getTime());
}

export const subjectResolvers: Resolvers = {
  PlaceRecord: subjectFields,
  ItemRecord: subjectFields,

  PhotoRecord: {
    uri: ({ path }: StoredPhoto, _: unknown, { origin }: Context) => origin + path,
    uriSmall: ({ path }: StoredPhoto, _: unknown, { origin }: Context) =>
      origin + resized(path, 480),
    uriSmallSquare: ({ path }: StoredPhoto, _: unknown, { origin }: Context) =>
      `${origin}${resized(path, 256)}&square`,
    post: ({ postEid }: StoredPhoto, _: unknown, { world }: Context) =>
      postEid === null ? null : world.posts.find(postEid),
  },
};

/** The URL path of a smaller version of a picture. */
export function resized(path: string, size: number): string {
  return `${path}${path.includes('?') ? '&' : '?'}size=${size}`;
}
