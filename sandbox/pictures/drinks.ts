/*
 * Describes drinks as a vessel name plus a fill function that returns the surface as SVG. A fill
 * concatenates its layers from bottom to top: liquid first, then lighter patches, ice or fruit,
 * and the shine or straw near the end. Colours that belong together are picked as one set, and the
 * random source is handed down to the pieces, so the order of the calls also decides which random
 * values each layer gets.
 */
import type { Random } from '../data/random';
import {
  bar,
  between,
  disc,
  ice,
  leaf,
  put,
  scaled,
  scatter,
  slices,
  type Dish,
  type Piece,
} from './pieces';

// Drinks from above: only their surface shows, with ice, foam or a slice of fruit.

const shine =
  '<path d="M-78 -26A82 82 0 0 1 -26 -78" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".5"/>';
/**
 * Size and opacity are drawn anew for each bubble, so one scatter mixes faint and bright ones.
 */
const bubble: Piece = random =>
  disc(between(random, 1.5, 6), '#fff', `opacity="${between(random, 0.25, 0.7).toFixed(2)}"`);

/**
 * Takes the colours first and returns a Piece, so that it can be passed to scaled before the
 * random source is known. The peel shows as a ring 4 wide, since the pale disc of 30 covers all
 * but the edge of the disc of 34.
 */
const citrus =
  (peel: string, flesh: string): Piece =>
  random =>
    disc(34, peel) +
    disc(30, '#fff6dc') +
    slices(random, 8, () => `<path d="M-8 -9Q0 -14 8 -9L0 12z" fill="${flesh}"/>`, 15);

const cubes = (random: Random, count = 6) => scatter(random, count, 62, 36, scaled(1.5, ice));

/**
 * Reaches over the rim: 150 long from (34, -30) at 38 degrees, it ends near (126, -148), about 195
 * from the middle. It therefore comes last in each fill that has one. The dark ellipse marks where
 * it enters the drink.
 */
const straw = (color: string) =>
  `<g transform="translate(34 -30) rotate(38)"><path d="M-7 0h14v-150h-14z" fill="${color}"/><path d="M-4 0h3v-150h-3z" fill="#fff" opacity=".5"/><ellipse rx="7" ry="4" fill="#000" opacity=".25"/></g>`;

const jujube: Piece = () => disc(15, '#7a1f16') + disc(11, '#d98a5c') + disc(5, '#f3d0a6');

/**
 * Surface and fruit colours share a row, so the slice in the glass always fits the juice.
 */
const juices = [
  { color: '#ff9d2e', light: '#ffc56b', peel: '#f58a1f', flesh: '#ffb24a' },
  { color: '#f4705c', light: '#ff9d88', peel: '#f2a03c', flesh: '#f9806a' },
  { color: '#f6d743', light: '#fdeb8a', peel: '#f0c419', flesh: '#fbe573' },
  { color: '#b9d65a', light: '#dcec9a', peel: '#6fa52f', flesh: '#b5db6c' },
];

/**
 * Binds the colours now and returns the fill function, which gets its random source when the drink
 * is drawn.
 */
const iced = (color: string, light: string) => (random: Random) =>
  disc(100, color) + disc(70, light, 'opacity=".35"') + cubes(random, 7) + shine + straw('#2f2f33');

export const drinks = {
  coffee: {
    vessel: 'cup',
    fill: r =>
      disc(100, '#b8783c') +
      disc(91, '#7a4421') +
      disc(84, '#3a1f12') +
      disc(58, '#5a3218', 'cx="-10" cy="-12" opacity=".6"') +
      put(
        { x: 48, y: 52 },
        0,
        scatter(r, 16, 18, 5, x => disc(between(x, 2, 5), '#c98a4c')),
      ) +
      shine,
  },
  icedCoffee: { vessel: 'glass', fill: iced('#3a1f12', '#7a4526') },
  icedLatte: { vessel: 'glass', fill: iced('#c99a6b', '#f3e2c8') },
  pearlTea: {
    vessel: 'glass',
    // The pearls come before the ice so that the cubes lie over them.
    fill: r =>
      disc(100, '#d3a273') +
      disc(74, '#ecc9a0', 'opacity=".6"') +
      scatter(r, 18, 74, 22, () => disc(10, '#26140d') + disc(3, '#8a6248', 'cx="-3" cy="-3"')) +
      cubes(r, 3) +
      shine +
      straw('#e2725b'),
  },
  tea: {
    vessel: 'cup',
    // The garnish is picked once per cup, outside the scatter, so a cup has either jujubes or
    // leaves and not a mix.
    fill: r => {
      const [color, light] = r.pick([
        ['#8a2f14', '#c9652e'],
        ['#7d9a34', '#b5cc6a'],
        ['#b8741f', '#e8ac55'],
      ] as const);
      return (
        disc(100, color) +
        disc(72, light, 'opacity=".6"') +
        scatter(r, 3, 44, 34, r.pick([jujube, leaf])) +
        shine
      );
    },
  },
  juice: {
    vessel: 'glass',
    fill: r => {
      const { color, light, peel, flesh } = r.pick(juices);
      return (
        disc(100, color) +
        disc(72, light, 'opacity=".7"') +
        cubes(r, 4) +
        scatter(r, 20, 84, 8, bubble) +
        put({ x: -26, y: 18 }, 0, scaled(1.35, citrus(peel, flesh))(r)) +
        put({ x: 16, y: 34 }, 40, leaf(r)) +
        shine +
        straw('#f5f1ea')
      );
    },
  },
  beer: {
    vessel: 'mug',
    // Foam covers the beer up to radius 90, so the picked colour shows only as a ring 10 wide at
    // the rim.
    fill: r =>
      disc(100, r.pick(['#e8a02a', '#f2b840', '#6b3417'])) +
      disc(90, '#f6e3b8') +
      disc(82, '#fff6e0') +
      scatter(r, 90, 82, 0, x =>
        disc(between(x, 2, 7), x.pick(['#fff', '#f3e0b5', '#fffaf0']), 'opacity=".8"'),
      ),
  },
  wine: {
    vessel: 'glass',
    // The first pair is listed twice and so fills two of the four places in the pick. The wine
    // stops at 76, leaving a ring of pale glass up to 100.
    fill: r => {
      const [deep, light] = r.pick([
        ['#5a0d1e', '#97233c'],
        ['#5a0d1e', '#97233c'],
        ['#d9b84a', '#f3dd8a'],
        ['#d9793a', '#f5ad72'],
      ] as const);
      return (
        disc(100, '#e9eef0', 'opacity=".5"') +
        disc(76, deep) +
        disc(58, light, 'cx="-6" cy="-8" opacity=".6"') +
        disc(76, 'none', `stroke="${light}" stroke-width="4"`) +
        shine
      );
    },
  },
  highball: {
    vessel: 'glass',
    fill: r =>
      disc(100, '#e3b354') +
      disc(74, '#f8dfa0', 'opacity=".7"') +
      cubes(r, 5) +
      scatter(r, 40, 86, 6, bubble) +
      put({ x: 20, y: -14 }, 0, scaled(1.2, citrus('#f0c419', '#fbe573'))(r)) +
      shine,
  },
  riceWine: {
    vessel: 'brass',
    fill: r =>
      disc(100, '#f3ecdb') + disc(70, '#fffaf0', 'opacity=".8"') + scatter(r, 26, 86, 10, bubble),
  },
  milk: {
    vessel: 'glass',
    // White stands twice in the list to make plain milk more likely than either tinted one.
    fill: r =>
      disc(100, r.pick(['#fffdf8', '#fffdf8', '#e9c9a9', '#f9cdd3'])) +
      scatter(r, 14, 90, 8, bubble) +
      shine,
  },
  yogurt: {
    vessel: 'bowl',
    fill: r =>
      disc(100, '#fdfaf4') +
      '<path d="M-60 -10q40 -50 70 -10t50 -10" stroke="#efe7da" stroke-width="10" stroke-linecap="round" fill="none"/>' +
      put(
        { x: 14, y: 26 },
        0,
        scatter(r, 60, 46, 4, x => bar(9, 6, x.pick(['#c98a45', '#a86a2c', '#e3b06a']), 2.5)),
      ) +
      scatter(r, 9, 60, 20, () => disc(8, '#3b4a86') + disc(3, '#26315e')) +
      put({ x: -30, y: 30 }, 20, leaf(r)),
  },
} satisfies Record<string, Dish>;
