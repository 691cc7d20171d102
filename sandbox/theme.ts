import type { Asker, Resolvers } from './asker';
import type { StoredItem } from './data/items';
import type { StoredPost } from './data/posts';
import { feedPage } from './lists';
import { byTid, shownTo } from './post';
import type { World } from './world';

/** A topic gathers the posts about the items of some kinds. */
export type Theme = { eid: string; gid: string; name: string; icons: string[] };

const names: [name: string, ...icons: string[]][] = [
  ['편의점 신상', 'convenience_store', 'confectionery'],
  ['라면 한 그릇', 'ramen'],
  ['홈카페', 'cafe', 'beverage'],
  ['우리 술', 'alcoholic_beverage'],
  ['빵과 떡', 'bakery'],
  ['간편한 집밥', 'instant_cooking', 'cooking'],
  ['제철 장보기', 'grocery'],
];

export const themes: Theme[] = names.map(([name, ...icons], index) => ({
  eid: `t${index + 1}`,
  gid: `Th${index + 1}`,
  name,
  icons,
}));

export function isAboutTheme(world: World, { subjectEid }: StoredPost, { icons }: Theme): boolean {
  return icons.includes(world.items.get(subjectEid ?? '')?.icon ?? '');
}

const postsOf = (asker: Asker, theme: Theme) =>
  shownTo(asker, asker.world.posts.all).filter(post => isAboutTheme(asker.world, post, theme));

const withPhotos = (posts: StoredPost[]) => posts.filter(({ photos }) => photos.length > 0);

const popularItems = (world: World, { icons }: Theme): StoredItem[] =>
  [...world.items.values()]
    .filter(({ icon }) => icons.includes(icon))
    .toSorted((a, b) => world.posts.about(b.eid).length - world.posts.about(a.eid).length);

/** Another choice at every visit. */
export function shuffled<T>(list: readonly T[]): T[] {
  return list
    .map(entry => ({ entry, order: Math.random() }))
    .toSorted((a, b) => a.order - b.order)
    .map(({ entry }) => entry);
}

/** Who wrote these posts, most posts first. */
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
      name: '아이템',
      icons: themes.flatMap(({ icons }) => icons),
    }),
  },

  ThemeRecord: {
    defaultPhoto: (theme: Theme, _: unknown, asker: Asker) =>
      withPhotos(postsOf(asker, theme))[0]?.photos[0] ?? null,
    bestThemeUsers: (theme: Theme, { first }: First, asker: Asker) =>
      authorsOf(asker.world, postsOf(asker, theme)).slice(0, first),
    randomPostsWithPhotos: (theme: Theme, _: unknown, asker: Asker) =>
      shuffled(withPhotos(postsOf(asker, theme))).slice(0, 6),
    recentlyPopularItems: (theme: Theme, { first }: First, { world }: Asker) =>
      popularItems(world, theme).slice(0, first),
    randomRecentlyPopularItems: (theme: Theme, { first }: First, { world }: Asker) =>
      shuffled(popularItems(world, theme).slice(0, first * 2)).slice(0, first),
    posts: (theme: Theme, args: First & { after?: string }, asker: Asker) =>
      feedPage(asker.world, postsOf(asker, theme), args, byTid),
    postsWithPhotos: (theme: Theme, args: First & { after?: string }, asker: Asker) =>
      feedPage(asker.world, withPhotos(postsOf(asker, theme)), args, byTid),
  },
};
