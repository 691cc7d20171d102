/*
 * Draws food as SVG strings in three steps. Small pieces are drawn round their own origin; layout
 * helpers such as scatter, heaps, slices and row place many of them through put; and each dish
 * concatenates such layers over a base. Concatenation order is paint order, so what is added later
 * lies on top. One random source runs through all of it, and its values are used up in call order,
 * so moving or adding a layer also changes the layers after it.
 */
import type { Random } from '../data/random';

// Korean food, drawn from above. Each dish fills a circle of radius 100 round (0, 0). The shading
// ("shade", "gloss", "soft") is defined once by the table on which the dishes stand.

type Point = { x: number; y: number };
/**
 * A piece must be centred on (0, 0), because put turns it about that point before moving it into
 * place.
 */
type Piece = (random: Random) => string;

/**
 * Maps the random value linearly onto the range: 0.5 gives between(random, 3, 5.5) = 4.25.
 */
const between = (random: Random, min: number, max: number) => min + random.next() * (max - min);

function somewhere(random: Random, radius: number): Point {
  const turn = random.next() * Math.PI * 2;
  // The square root spreads the points evenly over the area; without it they would crowd in the
  // middle. A value of 0.25 gives half the radius, and the circle within half the radius is indeed
  // a quarter of the area.
  const far = Math.sqrt(random.next()) * radius;
  return { x: Math.cos(turn) * far, y: Math.sin(turn) * far };
}

/**
 * SVG applies the right-hand transform first, so the content turns on the spot and is then
 * shifted. Written the other way round, it would swing about the middle of the dish. Rounding
 * keeps the strings short.
 */
const put = ({ x, y }: Point, turn: number, content: string) =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn.toFixed(0)})">${content}</g>`;

/** Pieces spread over the dish, none on top of another as long as there is room. */
function scatter(
  random: Random,
  count: number,
  radius: number,
  apart: number,
  piece: Piece,
): string {
  // Holds the centres placed by this call alone. Separate scatter calls don't avoid each other,
  // which lets scallions land on tofu.
  const taken: Point[] = [];
  let drawn = '';
  for (let i = 0; i < count; i += 1) {
    let point = somewhere(random, radius);
    // After the first point there are at most 12 replacements, and the last of them is kept
    // without a test. The loop therefore always ends and always places count pieces, even in a
    // dish that is too full, where some will overlap.
    for (let tries = 0; tries < 12; tries += 1) {
      // Compares centres only, so apart has to suit the size of the piece. The first piece passes
      // at once because every is true for an empty list. With apart 0 only an exactly equal centre
      // is refused, which suits grains and shreds that should pile up.
      if (taken.every(({ x, y }) => Math.hypot(x - point.x, y - point.y) > apart)) break;
      point = somewhere(random, radius);
    }
    taken.push(point);
    // Arguments are evaluated from left to right, so the turn is drawn before the piece uses the
    // random source.
    drawn += put(point, random.int(0, 359), piece(random));
  }
  return drawn;
}

/**
 * Without a cx or cy in more, the circle stays at the origin of whatever group encloses it.
 */
const disc = (radius: number, fill: string, more = '') =>
  `<circle r="${radius}" fill="${fill}" ${more}/>`;
/**
 * Centred on the origin: 40 by 15 starts at (-20, -7.5). By default the corner radius is half the
 * height, 7.5 here, which gives fully round ends. The attributes in more must not repeat those
 * already written, since XML forbids duplicates.
 */
const bar = (width: number, height: number, fill: string, round = height / 2, more = '') =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${round}" fill="${fill}" ${more}/>`;
/**
 * Makes a shadow from the outline of a piece and so has to come before the piece itself. Paths
 * passed in without a fill are black by the SVG default. The shift lies inside the piece, so it
 * turns along when put rotates it.
 */
const under = (content: string) => `<g transform="translate(1.5 2.5)" opacity=".35">${content}</g>`;

// What lies in the dishes
const scallion: Piece = random =>
  `<circle r="${between(random, 3, 5.5).toFixed(1)}" fill="#e9f3c4" stroke="${random.pick(['#5f9e2f', '#7db63f', '#3f7d25'])}" stroke-width="2.6"/>`;
/**
 * Takes the colour and returns a Piece, so the same shape serves for red and green peppers.
 */
const chili =
  (color: string): Piece =>
  random =>
    `<ellipse rx="${between(random, 5, 8).toFixed(1)}" ry="4" fill="#f6d9a0" stroke="${color}" stroke-width="3"/>`;
const tofu: Piece = () =>
  under(bar(27, 25, '#000', 4)) + bar(27, 25, '#f3e6cb', 4) + bar(23, 21, '#fffaf0', 4);
const meat: Piece = random =>
  under(bar(34, 20, '#000', 8)) +
  bar(34, 20, random.pick(['#8a4b2c', '#9b5a36', '#7a3f25']), 8) +
  `<path d="M-13 -3q12 -5 26 1" stroke="#e2b48f" stroke-width="3.5" stroke-linecap="round" fill="none" opacity=".85"/>`;
const kimchi: Piece = random =>
  `<path d="M-16 -4q6 -8 14 -5t16 1q5 6 -3 10t-17 3t-10 -9z" fill="${random.pick(['#cf3b1c', '#e2512a', '#b92d14'])}"/><path d="M-11 -1q9 -5 20 0" stroke="#f7c08a" stroke-width="2.4" fill="none" opacity=".8"/>`;
const riceCake: Piece = random => {
  // Drawn once and shared by the shadow, the body and the highlight. Separate draws would give
  // them different lengths; with 44, the highlight is 38 long and stays inside the body.
  const length = between(random, 38, 48);
  return (
    under(bar(length, 15, '#000')) +
    bar(length, 15, '#e4572e') +
    bar(length - 6, 5, '#ffb48c', 2.5, 'transform="translate(0 -3)" opacity=".75"')
  );
};
const fishCake: Piece = () =>
  `${under('<path d="M-18 12L0 -17L18 12z"/>')}<path d="M-18 12L0 -17L18 12z" fill="#d99a4e" stroke="#c07f35" stroke-width="3" stroke-linejoin="round"/>`;
const mushroom: Piece = () =>
  `${under(disc(12, '#000'))}${disc(12, '#8d6a4b')}<path d="M-7 0h14M0 -7v14" stroke="#f5e6d2" stroke-width="3" stroke-linecap="round"/>`;
const shrimp: Piece = () =>
  `<path d="M-12 8a13 13 0 1 1 20 4" fill="none" stroke="#f58a63" stroke-width="9" stroke-linecap="round"/><path d="M-12 8a13 13 0 1 1 20 4" fill="none" stroke="#ffd9c4" stroke-width="3" stroke-dasharray="3 5"/>`;
const clam: Piece = () =>
  `${under('<path d="M0 12Q-22 4 -15 -9Q0 -20 15 -9Q22 4 0 12z"/>')}<path d="M0 12Q-22 4 -15 -9Q0 -20 15 -9Q22 4 0 12z" fill="#b9a58c"/><path d="M0 11L-11 -9M0 11L-4 -13M0 11L4 -13M0 11L11 -9" stroke="#8a7660" stroke-width="1.6"/><ellipse cy="-2" rx="8" ry="6" fill="#ffb05c"/>`;
const egg: Piece = () =>
  `${under('<path d="M-24 2q0 -22 22 -20t23 16t-18 21t-27 -17z"/>')}<path d="M-24 2q0 -22 22 -20t23 16t-18 21t-27 -17z" fill="#fffdf7"/>${disc(10.5, '#ffa81f')}<circle cx="-3" cy="-4" r="3" fill="#fff" opacity=".75"/>`;
const halfEgg: Piece = () =>
  `${under('<ellipse rx="19" ry="15"/>')}<ellipse rx="19" ry="15" fill="#fffdf6"/>${disc(9.5, '#ff9d1c')}${disc(6, '#ffb947')}`;
const leaf: Piece = random =>
  `<path d="M-15 0Q0 -13 16 0Q0 12 -15 0z" fill="${random.pick(['#3f8a35', '#57a043', '#2f7530'])}"/><path d="M-12 0H12" stroke="#bfe09a" stroke-width="1.2"/>`;
const seaweed: Piece = () => bar(30, 42, '#1f2a22', 2) + bar(26, 38, '#2c3a2e', 2, 'opacity=".8"');
/**
 * The given length is the upper limit, and each shred gets 70 to 100 percent of it: 26 gives 18.2
 * to 26.
 */
const stick =
  (colors: string[], length: number): Piece =>
  random =>
    bar(between(random, length * 0.7, length), 3.4, random.pick(colors), 1.6);
const cube =
  (color: string, light: string): Piece =>
  () =>
    under(bar(19, 19, '#000', 4)) +
    bar(19, 19, color, 4) +
    bar(13, 4, light, 2, 'transform="translate(0 -4)" opacity=".8"');
const pumpkinSeed: Piece = () =>
  '<path d="M-9 0Q0 -8 9 0Q0 8 -9 0z" fill="#7d9440" stroke="#c8d29a" stroke-width="1.5"/>';
const sesame: Piece = () => '<ellipse rx="2.3" ry="1.3" fill="#fff1cf"/>';
const ice: Piece = () => bar(24, 22, '#fff', 5, 'opacity=".45" stroke="#fff" stroke-width="1.5"');

/**
 * Draws a tangle of half ellipses. Unlike scatter it keeps no distance between them, because
 * noodles should cross.
 */
function noodles(random: Random, radius: number, colors: string[], count = 90): string {
  let drawn = '';
  for (let i = 0; i < count; i += 1) {
    const { x, y } = somewhere(random, radius * 0.62);
    // Half the span of one arc. With centres up to 0.62 of the radius and arcs reaching up to 0.42
    // further, the tangle can extend to about 1.04 times the radius: 77 for a radius of 74, before
    // the stroke width. Leave that margin to the rim when choosing the radius.
    const bend = between(random, radius * 0.2, radius * 0.42);
    drawn += `<path d="M${-bend} 0a${bend} ${(bend * 0.75).toFixed(1)} 0 0 1 ${(2 * bend).toFixed(1)} 0" transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${random.int(0, 359)})" stroke="${random.pick(colors)}"/>`;
  }
  // The shared stroke settings sit on the group, so each path only carries its own colour.
  return `<g fill="none" stroke-width="4.6" stroke-linecap="round">${drawn}</g>`;
}

function rice(random: Random, radius: number, colors = ['#fff', '#fffaf0', '#f3ead9']): string {
  const grain: Piece = r => `<ellipse rx="5.4" ry="2.3" fill="${r.pick(colors)}"/>`;
  // The third colour is the ground that shows between the grains, so a custom palette should put
  // its shade for the gaps there. A list with fewer than three colours gets the grey fallback.
  return disc(radius, colors[2] ?? '#eee') + scatter(random, 260, radius * 0.97, 0, grain);
}

function broth(random: Random, color: string, light: string): string {
  const drop: Piece = r =>
    `<circle r="${between(r, 1.5, 6).toFixed(1)}" fill="${light}" opacity="${between(r, 0.2, 0.5).toFixed(2)}"/>`;
  // Drops lie at most 94 from the middle and have a radius of at most 6, so they just reach the
  // edge of the broth at 100 without crossing it.
  return disc(100, color) + disc(78, light, 'opacity=".22"') + scatter(random, 46, 94, 4, drop);
}

/** Heaps side by side round the middle, as in a bowl of bibimbap. */
function heaps(random: Random, pieces: Piece[], each = 30): string {
  // A random start turns the whole ring, so that the same ingredient isn't always in the same
  // place.
  const first = random.int(0, 359);
  return pieces
    .map((piece, i) => {
      const turn = ((first + (360 / pieces.length) * i) * Math.PI) / 180;
      // Six heaps stand 60 degrees apart on a ring of 58, so their centres are also 58 apart. Each
      // spreads its pieces up to 30 from its centre, so neighbours just meet, and a gap of about
      // 28 stays free in the middle.
      const heap = { x: Math.cos(turn) * 58, y: Math.sin(turn) * 58 };
      return put(heap, 0, scatter(random, each, 30, 3, piece));
    })
    .join('');
}

/**
 * Spaces the slices evenly on a ring: 8 slices are 45 degrees apart. This is a fixed layout,
 * unlike scatter, so count and radius must leave enough room for the width of a slice.
 */
function slices(random: Random, count: number, slice: Piece, radius = 60): string {
  const first = random.int(0, 359);
  return Array.from({ length: count }, (_, i) => {
    const degrees = first + (360 / count) * i;
    const turn = (degrees * Math.PI) / 180;
    return put(
      { x: Math.cos(turn) * radius, y: Math.sin(turn) * radius },
      degrees + 90,
      slice(random),
    );
  }).join('');
}

/** A row of slices, one leaning on the next. */
const row = (random: Random, count: number, step: number, slice: Piece) =>
  Array.from({ length: count }, (_, i) =>
    put({ x: (i - (count - 1) / 2) * step, y: 0 }, between(random, -3, 3), slice(random)),
  ).join('');

/**
 * These are piece functions and not finished shreds, so each use draws its own length and colour.
 */
const carrot = stick(['#f08a2c', '#e77a1d', '#ffa04a'], 26);
const spinach = stick(['#2f6b2a', '#3f8035', '#27591f'], 26);
const sprouts = stick(['#f5edc9', '#fff8dd', '#e6d79b'], 28);
const cucumber = stick(['#a9d17a', '#7fb457', '#cfe7a8'], 24);
const cabbage = stick(['#e9f2cf', '#d7e8b0', '#f6faE6'], 34);

/**
 * The fillings have fixed places, and variety comes from the turn that the layout gives each
 * slice. The rice grains are scattered before the fillings so that they don't cover them.
 */
const kimbapSlice: Piece = random =>
  under(disc(21, '#000')) +
  disc(21, '#1d2620') +
  disc(18, '#fffdf7') +
  scatter(random, 14, 15, 0, () => '<ellipse rx="3" ry="1.6" fill="#e9e2d3"/>') +
  [
    ['#f5c542', -5, -4],
    ['#f08a2c', 5, -4],
    ['#3f8035', 0, 5],
    ['#e58a7a', -6, 4],
    ['#f7e04c', 6, 4],
  ]
    .map(([fill, x, y]) => `<circle cx="${x}" cy="${y}" r="4.3" fill="${fill}"/>`)
    .join('');

const rawSlice =
  (flesh: string, line: string): Piece =>
  () =>
    `${under('<path d="M-16 -24Q0 -32 16 -24L13 22Q0 30 -13 22z"/>')}<path d="M-16 -24Q0 -32 16 -24L13 22Q0 30 -13 22z" fill="${flesh}"/><path d="M-11 -16q11 -7 22 0M-10 -5q10 -7 20 0M-10 6q10 -7 20 0M-9 16q9 -6 18 0" stroke="${line}" stroke-width="2.4" fill="none"/>`;

const porkStrip: Piece = random =>
  under(bar(74, 21, '#000', 5)) +
  bar(74, 21, random.pick(['#b5673c', '#a95a32', '#c47648']), 5) +
  bar(72, 5, '#f4d2ae', 2.5, 'transform="translate(0 -4)"') +
  bar(72, 3.5, '#e9bd92', 1.7, 'transform="translate(0 5)"') +
  '<path d="M-26 -9l6 18M-6 -9l6 18M14 -9l6 18" stroke="#5f2d14" stroke-width="3" opacity=".55"/>';

/**
 * Stands upright, 20 wide and 74 high, so that a row can set several side by side.
 */
const cutletSlice: Piece = () =>
  under(bar(20, 74, '#000', 6)) +
  bar(20, 74, '#c98231', 6, 'stroke="#b06c22" stroke-width="2" stroke-dasharray="4 3"') +
  bar(10, 62, '#f7dcc4', 4) +
  bar(4, 56, '#f3c3ab', 2);

const dumplingPiece: Piece = () =>
  `${under('<path d="M-25 8Q-20 -18 0 -18T25 8Q0 20 -25 8z"/>')}<path d="M-25 8Q-20 -18 0 -18T25 8Q0 20 -25 8z" fill="#f8eedb" stroke="#dcc8a4" stroke-width="1.5"/><path d="M-15 -7l4 9M-6 -12l2 11M5 -12l-2 11M15 -7l-4 9" stroke="#d8c4a0" stroke-width="2.6" stroke-linecap="round"/><path d="M-22 9Q0 19 22 9" stroke="#d9a867" stroke-width="4" fill="none" opacity=".6"/>`;

/**
 * The crumbs are a scatter within the piece, in its own coordinates, so they move and turn with
 * it.
 */
const friedPiece: Piece = random =>
  `${under('<path d="M-24 4Q-22 -20 0 -18T24 2Q18 22 -2 20T-24 4z"/>')}<path d="M-24 4Q-22 -20 0 -18T24 2Q18 22 -2 20T-24 4z" fill="${random.pick(['#d58a33', '#c97a26', '#e09a45'])}"/>${scatter(random, 14, 17, 4, () => '<circle r="2.6" fill="#f6c67c" opacity=".75"/>')}`;

export type Vessel = 'pot' | 'bowl' | 'plate' | 'iron' | 'cup';
type Dish = {
  vessel: Vessel;
  /**
   * Returns the contents only; the vessel is just named here, for the code that draws it.
   */
  fill: (random: Random) => string;
};

/**
 * Checked against Dish by satisfies without losing the keys, on which DishFromAbove depends.
 */
export const dishesFromAbove = {
  redStew: {
    vessel: 'pot',
    // Large pieces come first and the scallions and chili late, so the small garnish isn't buried
    // under tofu and meat.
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
    // The ice goes in before the noodles and spreads wider, to 78, while the noodles reach about
    // 69. It therefore shows mostly along the rim. The row of meat has a step of 14 for pieces 34
    // wide, so each covers 20 of the one before.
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
    // The noodles spread almost to the rim, so a pale border stays visible round the sauce painted
    // over them. The cucumber comes after the sauce and stays near the middle.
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
    fill: r =>
      disc(100, r.pick(['#f2a93b', '#f1e4c6', '#8f4a3a'])) +
      '<path d="M-52 6q30 -46 62 -12t44 -20" stroke="#fff6df" stroke-width="9" stroke-linecap="round" fill="none" opacity=".8"/>' +
      scatter(r, 12, 48, 14, pumpkinSeed) +
      scatter(r, 40, 70, 6, sesame),
  },
  mixedRice: {
    vessel: 'pot',
    // The egg is added without put, so it lies at the origin and covers the gap that the ring of
    // six heaps leaves there.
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
    fill: r =>
      rice(r, 96, ['#f2b25c', '#e59a3c', '#d98a2e']) +
      scatter(r, 20, 84, 14, stick(['#cf3b1c', '#b92d14'], 14)) +
      scatter(r, 20, 84, 12, scallion) +
      scatter(r, 26, 70, 8, stick(['#1f2a22'], 15)) +
      egg(r),
  },
  riceCakes: {
    vessel: 'plate',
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
    // On the outer ring the centres are about 47 apart and the slices 42 wide, so they don't
    // touch. The inner three are about 40 apart and overlap slightly.
    fill: r =>
      slices(r, 8, kimbapSlice, 62) + slices(r, 3, kimbapSlice, 23) + scatter(r, 26, 80, 6, sesame),
  },
  rawFish: {
    vessel: 'plate',
    // The white shreds are the bed and come first. Twelve slices on a ring of 62 have centres
    // about 32 apart, which is their width, so they lie edge to edge; the inner ring is painted
    // over them.
    fill: r =>
      scatter(r, 70, 60, 0, stick(['#fff', '#f4f4ee'], 30)) +
      slices(r, 12, rawSlice('#fbeee6', '#f2b9a4'), 62) +
      slices(r, 7, rawSlice('#ff9a6b', '#ffd9c2'), 30) +
      scatter(r, 4, 18, 14, leaf) +
      disc(8, '#9ccc54'),
  },
  grill: {
    vessel: 'iron',
    // The strips are 27 apart in height and 21 thick, which leaves narrow gaps of the dark iron
    // between them. The side portions are scatters moved as a whole by put, so each keeps to its
    // own corner.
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
    // Six slices 20 wide at a step of 19 overlap by 1 and read as one cut piece. Their centres run
    // from -47.5 to 47.5 before the row is turned. The cabbage comes first so that the meat can
    // lie on its edge.
    fill: r =>
      put({ x: -44, y: -24 }, 0, scatter(r, 90, 38, 0, cabbage)) +
      put({ x: 16, y: 10 }, 12, row(r, 6, 19, cutletSlice)) +
      put({ x: -52, y: 44 }, 0, disc(19, '#fff') + disc(16, '#4a2312')),
  },
  dumplings: {
    vessel: 'plate',
    // Seven dumplings on a ring of 62 have centres about 54 apart and are 50 wide, which just
    // fits. An eighth would make them overlap.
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
    // The second scatter of the same piece is deliberate: it knows nothing of the first 13, so its
    // 5 pieces land on top of them and make a pile.
    fill: r =>
      disc(92, '#f6ead4') +
      scatter(r, 13, 62, 33, friedPiece) +
      scatter(r, 5, 62, 24, friedPiece) +
      scatter(r, 10, 70, 20, leaf),
  },
  pancake: {
    vessel: 'plate',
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
    // The browned spots are drawn before the sauce, which hides those within 81, so they remain
    // only on the crust. The cuts come last because they must cross the toppings; three lines
    // through the middle make six pieces.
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
    fill: r =>
      disc(74, '#c9391a') +
      noodles(r, 74, ['#f2a65a', '#e98a3c', '#f7bd78'], 100) +
      scatter(r, 9, 48, 22, () => disc(9, '#d5341a') + disc(5, '#f0704d')) +
      scatter(r, 6, 46, 22, leaf) +
      scatter(r, 34, 46, 4, () => bar(7, 2, '#fff6df', 1)),
  },
  curry: {
    vessel: 'plate',
    // The rice is painted after the sauce and cubes and hides those beneath it. Its disc of 42,
    // centred about 39 from the middle, ends near 81 and so stays within the sauce at 84.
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
    // The third argument halves the heaps to 15 pieces each, since cubes and peas are bulkier than
    // shreds.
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
    // Picks one of three milk patterns. In the striped one the curves narrow towards the bottom:
    // the first spans -56 to 56, the fifth, 80 further down, only -20 to 20.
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

/**
 * Follows the keys of the table, so a new dish joins the type without a change here.
 */
export type DishFromAbove = keyof typeof dishesFromAbove;

/** Small side dishes, as every Korean table has them. */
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
