/*
 * Describes food as functions that take a random source and return SVG markup. Each entry of
 * `meals` pairs a vessel with a `fill`, while `sideDishes` holds bare fill functions without a
 * vessel. A `fill` joins its layers with `+`, and SVG paints in that order, so bases come first
 * and garnishes late. Everything is drawn around the origin, and `put` places a finished group
 * elsewhere. The `satisfies` check tests each entry against `Dish` yet keeps the exact keys in the
 * type.
 */
import type { Random } from '../data/random';
import {
  between,
  put,
  scatter,
  disc,
  bar,
  under,
  scallion,
  chili,
  tofu,
  meat,
  kimchi,
  riceCake,
  fishCake,
  mushroom,
  shrimp,
  clam,
  egg,
  halfEgg,
  leaf,
  seaweed,
  stick,
  type Dish,
  cube,
  pumpkinSeed,
  sesame,
  ice,
  noodles,
  rice,
  broth,
  heaps,
  slices,
  row,
  carrot,
  spinach,
  sprouts,
  cucumber,
  cabbage,
  kimbapSlice,
  rawSlice,
  porkStrip,
  cutletSlice,
  dumplingPiece,
  friedPiece,
} from './pieces';

// Korean dishes, and others that are served in similar bowls and on similar plates.

export const meals = {
  redStew: {
    vessel: 'pot',
    // The broth must come first or it would cover the pieces. `kimchi` is handed over uncalled for
    // `scatter` to use, while `chili` is called with a colour and its result is handed over.
    fill: r =>
      broth(r, '#c23a12', '#ff8a3c') +
      scatter(r, 7, 66, 32, kimchi) +
      scatter(r, 5, 62, 36, tofu) +
      scatter(r, 3, 60, 40, meat) +
      scatter(r, 16, 80, 12, scallion) +
      scatter(r, 4, 66, 22, chili('#d8281a')),
  },
  beanStew: {
    vessel: 'pot',
    fill: r =>
      broth(r, '#a8672a', '#e0a85c') +
      scatter(r, 7, 66, 32, tofu) +
      scatter(r, 5, 68, 28, mushroom) +
      scatter(r, 4, 66, 28, clam) +
      scatter(r, 16, 80, 12, scallion) +
      scatter(r, 3, 60, 24, chili('#3f8a35')),
  },
  clearSoup: {
    vessel: 'pot',
    fill: r =>
      broth(r, '#efe3cd', '#fffaf0') +
      scatter(r, 8, 62, 30, meat) +
      scatter(r, 34, 74, 10, scallion) +
      scatter(r, 2, 50, 30, chili('#d8281a')),
  },
  spicySoup: {
    vessel: 'bowl',
    // Noodles go between broth and seafood, so the shrimp and clams lie on them instead of being
    // buried.
    fill: r =>
      broth(r, '#b3260d', '#ff6f3a') +
      noodles(r, 74, ['#f6d79c', '#eec27c', '#ffe6b8'], 50) +
      scatter(r, 5, 66, 30, shrimp) +
      scatter(r, 5, 66, 30, clam) +
      scatter(r, 5, 60, 26, mushroom) +
      scatter(r, 12, 78, 14, scallion),
  },
  knifeNoodles: {
    vessel: 'bowl',
    fill: r =>
      broth(r, '#e9d9b6', '#fff6df') +
      noodles(r, 84, ['#fff6e0', '#f7e8c8', '#ecd8ae'], 80) +
      scatter(r, 7, 60, 28, clam) +
      scatter(r, 9, 60, 12, carrot) +
      scatter(r, 20, 74, 11, scallion),
  },
  coldNoodles: {
    vessel: 'bowl',
    // Ice is added before the noodles and so shows only where they leave gaps. The meat is built
    // as one row and then placed, which moves the slices together. The egg comes last so that
    // nothing covers it.
    fill: r =>
      broth(r, '#d9c6a0', '#fff4d8') +
      scatter(r, 5, 78, 30, ice) +
      noodles(r, 66, ['#8f7354', '#a58763', '#7b6146'], 90) +
      put({ x: 0, y: -6 }, 20, row(r, 3, 14, meat)) +
      scatter(r, 16, 34, 5, cucumber) +
      put({ x: 14, y: 24 }, 15, halfEgg(r)),
  },
  ramen: {
    vessel: 'bowl',
    // One seaweed sheet is painted before the broth and noodles, which lie over it, and the other
    // after them, on top. Each `meat(r)` is a separate call, so the two slices need not look
    // alike.
    fill: r =>
      put({ x: 54, y: -50 }, 30, seaweed(r)) +
      broth(r, '#d9a45c', '#ffe0a6') +
      noodles(r, 78, ['#ffe9a8', '#f8d67f', '#eebf5c'], 70) +
      put({ x: -34, y: -20 }, 0, meat(r)) +
      put({ x: -24, y: 2 }, 20, meat(r)) +
      put({ x: 30, y: 28 }, 0, halfEgg(r)) +
      put({ x: 44, y: -34 }, 24, seaweed(r)) +
      scatter(r, 24, 60, 9, scallion),
  },
  blackBeanNoodles: {
    vessel: 'bowl',
    // The sauce is a single opaque shape about 62 to either side of the centre, well inside the
    // noodles, which stay visible around it. The plain disc is wrapped in an arrow function
    // because `scatter` takes a function, not markup.
    fill: r =>
      disc(100, '#e8c987') +
      noodles(r, 96, ['#f8dd9c', '#efca7d', '#ffe9b5'], 110) +
      '<path d="M-62 -8Q-56 -58 -4 -60T62 -14Q66 44 8 56T-62 -8z" fill="#2b1710"/>' +
      scatter(r, 16, 46, 14, cube('#3a2117', '#8a6248')) +
      scatter(r, 18, 24, 3, cucumber) +
      scatter(r, 7, 44, 16, () => disc(4, '#7fb13c')),
  },
  riceNoodles: {
    vessel: 'bowl',
    fill: r =>
      broth(r, '#c99a5c', '#ffe2b0') +
      noodles(r, 78, ['#fff', '#f7f1e4', '#ece2cc'], 70) +
      scatter(r, 5, 54, 34, meat) +
      scatter(r, 20, 60, 6, sprouts) +
      scatter(r, 7, 60, 22, leaf) +
      scatter(r, 3, 60, 24, chili('#d8281a')),
  },
  porridge: {
    vessel: 'bowl',
    // One of three base colours is picked for each bowl; the pale swirl and the toppings suit any
    // of them and stay the same.
    fill: r =>
      disc(100, r.pick(['#f2a93b', '#f1e4c6', '#8f4a3a'])) +
      '<path d="M-52 6q30 -46 62 -12t44 -20" stroke="#fff6df" stroke-width="9" stroke-linecap="round" fill="none" opacity=".8"/>' +
      scatter(r, 12, 48, 14, pumpkinSeed) +
      scatter(r, 40, 70, 6, sesame),
  },
  mixedRice: {
    vessel: 'pot',
    // The egg follows the heaps so that it lies over their inner ends, and the sesame is sprinkled
    // over both.
    fill: r =>
      rice(r, 100) +
      heaps(r, [
        carrot,
        spinach,
        sprouts,
        stick(['#7a4526', '#8d5531', '#693718'], 24),
        cucumber,
        stick(['#cf3b1c', '#e2512a'], 24),
      ]) +
      egg(r) +
      scatter(r, 30, 80, 6, sesame),
  },
  friedRice: {
    vessel: 'iron',
    // The third argument replaces the colours that `rice` uses when it is left out, as in
    // `mixedRice`.
    fill: r =>
      rice(r, 96, ['#f2b25c', '#e59a3c', '#d98a2e']) +
      scatter(r, 20, 84, 14, stick(['#cf3b1c', '#b92d14'], 14)) +
      scatter(r, 20, 84, 12, scallion) +
      scatter(r, 26, 70, 8, stick(['#1f2a22'], 15)) +
      egg(r),
  },
  riceCakes: {
    vessel: 'plate',
    // The second disc is smaller and at 0.6 opacity, so the sauce is lighter in the middle and
    // keeps a darker rim, 92 - 74 = 18 wide.
    fill: r =>
      disc(92, '#c5280c') +
      disc(74, '#e8481f', 'opacity=".6"') +
      scatter(r, 15, 66, 22, riceCake) +
      scatter(r, 5, 62, 36, fishCake) +
      put({ x: 22, y: -16 }, 0, halfEgg(r)) +
      scatter(r, 14, 72, 13, scallion) +
      scatter(r, 20, 76, 8, sesame),
  },
  kimbap: {
    vessel: 'plate',
    fill: r =>
      slices(r, 8, kimbapSlice, 62) + slices(r, 3, kimbapSlice, 23) + scatter(r, 26, 80, 6, sesame),
  },
  rawFish: {
    vessel: 'plate',
    // The shredded bed comes first, under the slices. The final disc is not wrapped in `put`, so
    // it stays at the centre, over whatever lies there.
    fill: r =>
      scatter(r, 70, 60, 0, stick(['#fff', '#f4f4ee'], 30)) +
      slices(r, 12, rawSlice('#fbeee6', '#f2b9a4'), 62) +
      slices(r, 7, rawSlice('#ff9a6b', '#ffd9c2'), 30) +
      scatter(r, 4, 18, 14, leaf) +
      disc(8, '#9ccc54'),
  },
  grill: {
    vessel: 'iron',
    // The side piles are scattered around their own origin and then moved by `put`, which keeps
    // each one compact. Scattering them directly would spread them around the centre, over the
    // pork.
    fill: r =>
      disc(100, '#2a2a2c') +
      put({ x: -6, y: -44 }, -8, porkStrip(r)) +
      put({ x: 8, y: -17 }, 4, porkStrip(r)) +
      put({ x: -10, y: 10 }, -4, porkStrip(r)) +
      put({ x: -34, y: 52 }, 0, scatter(r, 9, 26, 12, kimchi)) +
      put({ x: 34, y: 48 }, 0, scatter(r, 4, 22, 22, mushroom)) +
      put(
        { x: 62, y: 4 },
        0,
        scatter(
          r,
          7,
          16,
          9,
          () => '<ellipse rx="7" ry="5" fill="#f2dfae" stroke="#c99a4c" stroke-width="1.6"/>',
        ),
      ) +
      put({ x: -66, y: 8 }, 0, scatter(r, 5, 14, 10, leaf)),
  },
  cutlet: {
    vessel: 'plate',
    // The dip is two discs moved as one group: 19 in white under 16 in brown leaves a white rim 3
    // wide.
    fill: r =>
      put({ x: -44, y: -24 }, 0, scatter(r, 90, 38, 0, cabbage)) +
      put({ x: 16, y: 10 }, 12, row(r, 6, 19, cutletSlice)) +
      put({ x: -52, y: 44 }, 0, disc(19, '#fff') + disc(16, '#4a2312')),
  },
  dumplings: {
    vessel: 'plate',
    // The dip is painted after the dumplings, so it covers any edge that reaches the middle. Its
    // rim is 24 - 20 = 4 wide.
    fill: r =>
      slices(r, 7, dumplingPiece, 62) +
      put(
        { x: 0, y: 0 },
        0,
        disc(24, '#fff') + disc(20, '#3a1d10') + scatter(r, 5, 12, 7, scallion),
      ),
  },
  friedChicken: {
    vessel: 'plate',
    // The chicken is scattered twice, so the second, smaller batch lies on top of the first and
    // makes a heap.
    fill: r =>
      disc(92, '#f6ead4') +
      scatter(r, 13, 62, 33, friedPiece) +
      scatter(r, 5, 62, 24, friedPiece) +
      scatter(r, 10, 70, 20, leaf),
  },
  pancake: {
    vessel: 'plate',
    // The translucent brown spots come last, over the toppings too, so that these look fried into
    // the batter.
    fill: r =>
      disc(86, '#d9912f') +
      disc(80, '#f0bd5e') +
      scatter(r, 34, 72, 12, stick(['#3f8035', '#57a043', '#2f6b2a'], 46)) +
      scatter(r, 6, 62, 30, shrimp) +
      scatter(r, 7, 66, 20, chili('#d8281a')) +
      scatter(r, 34, 78, 10, () => disc(3.4, '#b26a1c', 'opacity=".55"')),
  },
  pizza: {
    vessel: 'plate',
    // In the cheese layer `x` is the random source given to the piece, not a coordinate; it varies
    // the size from 9 to 15. The last path makes three cuts through the centre, hence six slices.
    // Its ends fit the crust of 94, since (47, 81) lies about 93.6 from the centre.
    fill: r =>
      disc(94, '#d8964a') +
      scatter(r, 26, 92, 12, () => disc(5, '#a8642a', 'opacity=".5"')) +
      disc(81, '#cf3a1c') +
      disc(78, '#f4c257', 'opacity=".78"') +
      scatter(r, 11, 64, 30, x => disc(between(x, 9, 15), '#fff6df', 'opacity=".95"')) +
      scatter(r, 9, 64, 30, () => disc(11, '#b92d1c') + disc(8, '#d8482f')) +
      scatter(r, 9, 60, 26, leaf) +
      '<path d="M-94 0H94M-47 -81L47 81M47 -81L-47 81" stroke="#7a4216" stroke-width="1.8" opacity=".55"/>',
  },
  creamPasta: {
    vessel: 'plate',
    fill: r =>
      disc(74, '#fbe9c4') +
      noodles(r, 74, ['#f9dc96', '#f2cb78', '#ffebbd'], 100) +
      scatter(r, 6, 46, 24, mushroom) +
      scatter(r, 8, 50, 16, () => bar(13, 9, '#c4623f', 2)) +
      scatter(r, 5, 44, 22, leaf) +
      scatter(r, 40, 60, 4, () => disc(1.5, '#3a2b20')),
  },
  tomatoPasta: {
    vessel: 'plate',
    // Each tomato is two discs joined inside one piece function, so both land at the same spot.
    fill: r =>
      disc(74, '#c9391a') +
      noodles(r, 74, ['#f2a65a', '#e98a3c', '#f7bd78'], 100) +
      scatter(r, 9, 48, 22, () => disc(9, '#d5341a') + disc(5, '#f0704d')) +
      scatter(r, 6, 46, 22, leaf) +
      scatter(r, 34, 46, 4, () => bar(7, 2, '#fff6df', 1)),
  },
  curry: {
    vessel: 'plate',
    // The rice is added after the sauce, vegetables and meat, so it sits on them as a mound up and
    // to the left.
    fill: r =>
      disc(84, '#b8651c') +
      disc(70, '#d9852f', 'opacity=".6"') +
      scatter(r, 7, 58, 26, cube('#f0953a', '#ffd08a')) +
      scatter(r, 5, 58, 26, cube('#f1dd9a', '#fff5cf')) +
      scatter(r, 3, 56, 30, meat) +
      put({ x: -34, y: -20 }, 0, rice(r, 42)) +
      scatter(r, 4, 60, 26, leaf),
  },
  saladBowl: {
    vessel: 'bowl',
    // The green disc fills the gaps between the leaves. Unlike `mixedRice`, this passes `heaps` a
    // third argument.
    fill: r =>
      disc(100, '#4f8a36') +
      scatter(r, 46, 92, 8, leaf) +
      heaps(
        r,
        [
          cube('#ff8a5c', '#ffd3bd'),
          carrot,
          () => disc(5, '#7fb13c'),
          stick(['#8e3a78', '#a64f8e'], 22),
          cube('#f3df6e', '#fffbd0'),
          () => disc(4.6, '#ffcf3f'),
        ],
        15,
      ) +
      put({ x: 4, y: 0 }, 0, halfEgg(r)) +
      scatter(r, 26, 80, 6, sesame),
  },
  latte: {
    vessel: 'cup',
    // All three patterns are built before one is picked, which is harmless as none of them draws
    // from `r`. In the second, the curves narrow downwards: i = 0 spans -56 to 56 at y = -34, and
    // i = 4 spans -20 to 20 at y = 46.
    fill: r =>
      disc(100, '#7a4421') +
      disc(93, '#a4653a') +
      r.pick([
        '<path d="M0 64C-66 20 -62 -44 -24 -44Q-4 -44 0 -22Q4 -44 24 -44C62 -44 66 20 0 64z" fill="#fff3df"/><path d="M0 38C-36 10 -36 -22 -18 -22Q-4 -22 0 -6Q4 -22 18 -22C36 -22 36 10 0 38z" fill="#a4653a" opacity=".55"/>',
        `<g fill="none" stroke="#fff3df" stroke-width="11" stroke-linecap="round">${[0, 1, 2, 3, 4].map(i => `<path d="M${-56 + i * 9} ${-34 + i * 20}Q0 ${14 + i * 20} ${56 - i * 9} ${-34 + i * 20}"/>`).join('')}<path d="M0 -64V76" stroke-width="6"/></g>`,
        '<circle r="58" fill="#fff7ea"/><circle r="44" fill="#fffdf8"/><path d="M-30 -18q30 -22 58 4" stroke="#e8d5b8" stroke-width="6" fill="none" stroke-linecap="round"/>',
      ]),
  },
} satisfies Record<string, Dish>;

/** Korean side dishes (반찬). */
export const sideDishes: ((random: Random) => string)[] = [
  r => scatter(r, 16, 66, 20, kimchi) + scatter(r, 14, 70, 8, sesame),
  r => scatter(r, 60, 66, 0, spinach) + scatter(r, 14, 66, 8, sesame),
  r => scatter(r, 60, 66, 0, sprouts) + scatter(r, 5, 56, 16, scallion),
  r => scatter(r, 12, 58, 26, () => disc(17, '#f8dc3c') + disc(13, '#fbe96e')),
  r =>
    scatter(
      r,
      12,
      60,
      26,
      () => under(disc(14, '#000')) + disc(14, '#a9682f') + disc(9, '#c98a4c'),
    ),
  r =>
    scatter(r, 11, 58, 24, cube('#f6f2e6', '#fff')) +
    scatter(r, 16, 64, 12, () => disc(3, '#e2512a')),
];
