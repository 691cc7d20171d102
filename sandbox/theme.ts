import { shuffleArray } from '../src/util/lists';
import type { Context, Resolvers } from './context';
import type { StoredItem } from './data/items';
import type { StoredPost } from './data/posts';
import type { World } from './data/world';
import { feedPage } from './lists';
import { tidOf, visibleTo } from './post';

/** A theme contains the posts about its members: all items with an icon, or single items. */
export type Theme = { eid: string; gid: string; name: string; members: string[] };

const names: [name: string, ...members: string[]][] = [
  ['편의점 신상', 'convenience_store', 'confectionery'],
  ['라면 한 그릇', 'ramen'],
  ['홈카페', 'cafe', 'beverage'],
  ['우리 술', 'alcoholic_beverage'],
  ['빵과 떡', 'bakery'],
  ['간편한 집밥', 'instant_cooking', 'cooking'],
  ['제철 장보기', 'grocery'],
  ['한 병의 막걸리', 'i68'], // has a single photo
];

export const themes: Theme[] = names.map(([name, ...members], index) => ({
  eid: `t${index + 1}`,
  gid: `Th${index + 1}`,
  name,
  members,
}));

const isMember = ({ members }: Theme, { eid, icon }: StoredItem) =>
  members.includes(icon) || members.includes(eid);

export const itemsOf = (world: World, theme: Theme): StoredItem[] =>
  [...world.items.values()].filter(item => isMember(theme, item));

export function isAboutTheme(world: World, { subjectEid }: StoredPost, theme: Theme): boolean {
  const item = world.items.get(subjectEid ?? '');
  return item !== undefined && isMember(theme, item);
}

const postsOf = (context: Context, theme: Theme) =>
  visibleTo(context, context.world.posts.all).filter(post =>
    isAboutTheme(context.world, post, theme),
  );

const withPhotos = (posts: StoredPost[]) => posts.filter(({ photos }) => photos.length > 0);

const popularItems = (world: World, theme: Theme): StoredItem[] =>
  itemsOf(world, theme).toSorted(
    (a, b) => world.posts.about(b.eid).length - world.posts.about(a.eid).length,
  );

/** A copy of the list in random order. */
export const shuffled = <T>(list: readonly T[]): T[] => shuffleArray([...list]);

/** The authors of these posts, most posts first. */
export function authorsOf(world: World, posts: readonly StoredPost[]) {
  const counts = new Map<string, number>();
  for (const { userEid } of posts) counts.set(userEid, (counts.get(userEid) ?? 0) + 1);
  return [...counts]
    .toSorted(([, a], [, b]) => b - a)
    .map(([userEid, postsCount]) => ({ user: world.users.get(userEid), postsCount }));
}

type First = { first: number };

export const themeResolvers: Resolvers = {
  ThemesArea: {
    theme: (_: unknown, args: { themeEid?: string; themeGid?: string }) =>
      themes.find(({ eid, gid }) => eid === args.themeEid || gid === args.themeGid) ?? null,
    recentlyUpdatedThemes: () => themes,
    largeTheme: () => ({
      eid: 't0',
      gid: 'Th0',
      name: '상품',
      members: themes.flatMap(({ members }) => members),
    }),
  },

  ThemeRecord: {
    defaultPhoto: (theme: Theme, _: unknown, context: Context) =>
      withPhotos(postsOf(context, theme))[0]?.photos[0] ?? null,
    bestThemeUsers: (theme: Theme, { first }: First, context: Context) =>
      authorsOf(context.world, postsOf(context, theme)).slice(0, first),
    randomPostsWithPhotos: (theme: Theme, _: unknown, context: Context) =>
      shuffled(withPhotos(postsOf(context, theme))).slice(0, 6),
    recentlyPopularItems: (theme: Theme, { first }: First, { world }: Context) =>
      popularItems(world, theme).slice(0, first),
    randomRecentlyPopularItems: (theme: Theme, { first }: First, { world }: Context) =>
      shuffled(popularItems(world, theme).slice(0, first * 2)).slice(0, first),
    posts: (theme: Theme, args: First & { after?: string }, context: Context) =>
      feedPage(context.world, postsOf(context, theme), args, tidOf),
    postsWithPhotos: (theme: Theme, args: First & { after?: string }, context: Context) =>
      feedPage(context.world, withPhotos(postsOf(context, theme)), args, tidOf),
  },
};
