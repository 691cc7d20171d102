/*
 * Provides the building blocks for drawing food as SVG text. Small pieces are made from discs,
 * bars and paths, and the layout functions turn and place them, asking the piece for a new drawing
 * each time. Random details come from the generator passed down through the calls, so the order of
 * calls decides the result. Later text is painted over earlier text, which is why shadows and
 * grounds come first in each string.
 */
import type { Random } from '../data/random';

// Food is drawn from above. Each dish fills a circle of radius 100 around (0, 0), and each piece is centred
// on (0, 0) too. The gradients "shade", "gloss" and "soft" are defined in table.ts.

type Point = { x: number; y: number };
/**
 * Functions such as `stick` and `cube` take colours and return a Piece, so the result can be
 * handed to `scatter`, `heaps` or `slices`.
 */
export type Piece = (random: Random) => string;

export const between = (random: Random, min: number, max: number) =>
  min + random.next() * (max - min);

/**
 * The square root spreads points evenly over the area: a draw of 0.25 lands at half the radius,
 * which encloses a quarter of the circle. Without it, points would crowd the centre.
 */
function somewhere(random: Random, radius: number): Point {
  const turn = random.next() * Math.PI * 2;
  const far = Math.sqrt(random.next()) * radius;
  return { x: Math.cos(turn) * far, y: Math.sin(turn) * far };
}

/**
 * SVG applies the rotation before the shift, so the content turns around its own centre and not
 * around the middle of the dish.
 */
export const put = ({ x, y }: Point, turn: number, content: string) =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn.toFixed(0)})">${content}</g>`;

/** Spreads pieces over the dish, without overlaps as long as there is room. */
export function scatter(
  random: Random,
  count: number,
  radius: number,
  apart: number,
  piece: Piece,
): string {
  const points: Point[] = [];
  let drawn = '';
  for (let i = 0; i < count; i += 1) {
    let point = somewhere(random, radius);
    // Up to twelve crowded points are replaced; the thirteenth is taken untested. The loop
    // therefore always ends and exactly `count` pieces are drawn, even if some overlap.
    for (let tries = 0; tries < 12; tries += 1) {
      // `apart` is measured between centres, so it must allow for the size of the piece. The first
      // point passes at once, as there is nothing to compare it with.
      if (points.every(({ x, y }) => Math.hypot(x - point.x, y - point.y) > apart)) break;
      point = somewhere(random, radius);
    }
    points.push(point);
    drawn += put(point, random.int(0, 359), piece(random));
  }
  return drawn;
}

export const disc = (radius: number, fill: string, more = '') =>
  `<circle r="${radius}" fill="${fill}" ${more}/>`;
/**
 * Centred on (0, 0) by starting at minus half of each side. The default rounding of half the
 * height gives a bar fully round ends.
 */
export const bar = (width: number, height: number, fill: string, round = height / 2, more = '') =>
  `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="${round}" fill="${fill}" ${more}/>`;
/**
 * Makes a soft shadow from a copy of the shape, moved slightly down and right. It has to be placed
 * before the shape itself, or it would darken it.
 */
export const under = (content: string) =>
  `<g transform="translate(1.5 2.5)" opacity=".35">${content}</g>`;

// Ingredients
export const scallion: Piece = random =>
  `<circle r="${between(random, 3, 5.5).toFixed(1)}" fill="#e9f3c4" stroke="${random.pick(['#5f9e2f', '#7db63f', '#3f7d25'])}" stroke-width="2.6"/>`;
export const chili =
  (color: string): Piece =>
  random =>
    `<ellipse rx="${between(random, 5, 8).toFixed(1)}" ry="4" fill="#f6d9a0" stroke="${color}" stroke-width="3"/>`;
/**
 * Ignores the random source, so every block looks the same and placing one uses up no random
 * numbers of its own.
 */
export const tofu: Piece = () =>
  under(bar(27, 25, '#000', 4)) + bar(27, 25, '#f3e6cb', 4) + bar(23, 21, '#fffaf0', 4);
export const meat: Piece = random =>
  under(bar(34, 20, '#000', 8)) +
  bar(34, 20, random.pick(['#8a4b2c', '#9b5a36', '#7a3f25']), 8) +
  `<path d="M-13 -3q12 -5 26 1" stroke="#e2b48f" stroke-width="3.5" stroke-linecap="round" fill="none" opacity=".85"/>`;
export const kimchi: Piece = random =>
  `<path d="M-16 -4q6 -8 14 -5t16 1q5 6 -3 10t-17 3t-10 -9z" fill="${random.pick(['#cf3b1c', '#e2512a', '#b92d14'])}"/><path d="M-11 -1q9 -5 20 0" stroke="#f7c08a" stroke-width="2.4" fill="none" opacity=".8"/>`;
/**
 * The highlight is 6 shorter than the cake and 3 above its middle, so it stays within the outline
 * at any length from 38 to 48.
 */
export const riceCake: Piece = random => {
  const length = between(random, 38, 48);
  return (
    under(bar(length, 15, '#000')) +
    bar(length, 15, '#e4572e') +
    bar(length - 6, 5, '#ffb48c', 2.5, 'transform="translate(0 -3)" opacity=".75"')
  );
};
/**
 * The shadow's path names no fill and is black by SVG's default, matching the '#000' that pieces
 * made of bars pass in.
 */
export const fishCake: Piece = () =>
  `${under('<path d="M-18 12L0 -17L18 12z"/>')}<path d="M-18 12L0 -17L18 12z" fill="#d99a4e" stroke="#c07f35" stroke-width="3" stroke-linejoin="round"/>`;
export const mushroom: Piece = () =>
  `${under(disc(12, '#000'))}${disc(12, '#8d6a4b')}<path d="M-7 0h14M0 -7v14" stroke="#f5e6d2" stroke-width="3" stroke-linecap="round"/>`;
/**
 * The same curve is stroked twice: a wide line for the body, then a thin dashed one on top for the
 * rings.
 */
export const shrimp: Piece = () =>
  `<path d="M-12 8a13 13 0 1 1 20 4" fill="none" stroke="#f58a63" stroke-width="9" stroke-linecap="round"/><path d="M-12 8a13 13 0 1 1 20 4" fill="none" stroke="#ffd9c4" stroke-width="3" stroke-dasharray="3 5"/>`;
export const clam: Piece = () =>
  `${under('<path d="M0 12Q-22 4 -15 -9Q0 -20 15 -9Q22 4 0 12z"/>')}<path d="M0 12Q-22 4 -15 -9Q0 -20 15 -9Q22 4 0 12z" fill="#b9a58c"/><path d="M0 11L-11 -9M0 11L-4 -13M0 11L4 -13M0 11L11 -9" stroke="#8a7660" stroke-width="1.6"/><ellipse cy="-2" rx="8" ry="6" fill="#ffb05c"/>`;
export const egg: Piece = () =>
  `${under('<path d="M-24 2q0 -22 22 -20t23 16t-18 21t-27 -17z"/>')}<path d="M-24 2q0 -22 22 -20t23 16t-18 21t-27 -17z" fill="#fffdf7"/>${disc(10.5, '#ffa81f')}<circle cx="-3" cy="-4" r="3" fill="#fff" opacity=".75"/>`;
export const halfEgg: Piece = () =>
  `${under('<ellipse rx="19" ry="15"/>')}<ellipse rx="19" ry="15" fill="#fffdf6"/>${disc(9.5, '#ff9d1c')}${disc(6, '#ffb947')}`;
export const leaf: Piece = random =>
  `<path d="M-15 0Q0 -13 16 0Q0 12 -15 0z" fill="${random.pick(['#3f8a35', '#57a043', '#2f7530'])}"/><path d="M-12 0H12" stroke="#bfe09a" stroke-width="1.2"/>`;
export const seaweed: Piece = () =>
  bar(30, 42, '#1f2a22', 2) + bar(26, 38, '#2c3a2e', 2, 'opacity=".8"');
/**
 * Lengths vary from 70% of `length` up to the whole: with 26, a strip measures about 18 to 26.
 */
export const stick =
  (colors: string[], length: number): Piece =>
  random =>
    bar(between(random, length * 0.7, length), 3.4, random.pick(colors), 1.6);
export const cube =
  (color: string, light: string): Piece =>
  () =>
    under(bar(19, 19, '#000', 4)) +
    bar(19, 19, color, 4) +
    bar(13, 4, light, 2, 'transform="translate(0 -4)" opacity=".8"');
export const pumpkinSeed: Piece = () =>
  '<path d="M-9 0Q0 -8 9 0Q0 8 -9 0z" fill="#7d9440" stroke="#c8d29a" stroke-width="1.5"/>';
export const sesame: Piece = () => '<ellipse rx="2.3" ry="1.3" fill="#fff1cf"/>';
export const ice: Piece = () =>
  bar(24, 22, '#fff', 5, 'opacity=".45" stroke="#fff" stroke-width="1.5"');

/**
 * Each noodle is half an ellipse, `2 * bend` wide. With radius 100, centres lie within 62 and a
 * curve reaches at most 42 further, so noodles end at about 104, just past the rim.
 */
export function noodles(random: Random, radius: number, colors: string[], count = 90): string {
  let drawn = '';
  for (let i = 0; i < count; i += 1) {
    const { x, y } = somewhere(random, radius * 0.62);
    const bend = between(random, radius * 0.2, radius * 0.42);
    drawn += `<path d="M${-bend} 0a${bend} ${(bend * 0.75).toFixed(1)} 0 0 1 ${(2 * bend).toFixed(1)} 0" transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${random.int(0, 359)})" stroke="${random.pick(colors)}"/>`;
  }
  // The group supplies the line style for all paths. Without `fill="none"` each arc would be
  // filled in black.
  return `<g fill="none" stroke-width="4.6" stroke-linecap="round">${drawn}</g>`;
}

export function rice(
  random: Random,
  radius: number,
  colors = ['#fff', '#fffaf0', '#f3ead9'],
): string {
  const grain: Piece = r => `<ellipse rx="5.4" ry="2.3" fill="${r.pick(colors)}"/>`;
  // The third colour fills the gaps between the grains, with a grey in case fewer are given. A
  // distance of 0 lets grains overlap, so the retries hardly ever run.
  return disc(radius, colors[2] ?? '#eee') + scatter(random, 260, radius * 0.97, 0, grain);
}

export function broth(random: Random, color: string, light: string): string {
  const drop: Piece = r =>
    `<circle r="${between(r, 1.5, 6).toFixed(1)}" fill="${light}" opacity="${between(r, 0.2, 0.5).toFixed(2)}"/>`;
  // Has no radius parameter and fills the full circle of 100. Drops lie within 94 and are at most
  // 6 in radius, so none crosses the rim.
  return disc(100, color) + disc(78, light, 'opacity=".22"') + scatter(random, 46, 94, 4, drop);
}

/** Heaps side by side around the centre, as in a bowl of bibimbap. */
export function heaps(random: Random, pieces: Piece[], each = 30): string {
  const first = random.int(0, 359);
  return pieces
    .map((piece, i) => {
      // The heaps divide the circle evenly from a random start: five pieces sit 72 degrees apart.
      const turn = ((first + (360 / pieces.length) * i) * Math.PI) / 180;
      // Centres at 58 with a spread of 30 keep the middle of every piece within 88, which leaves
      // 12 for its own size before the rim.
      const heap = { x: Math.cos(turn) * 58, y: Math.sin(turn) * 58 };
      return put(heap, 0, scatter(random, each, 30, 3, piece));
    })
    .join('');
}

export function slices(random: Random, count: number, slice: Piece, radius = 60): string {
  const first = random.int(0, 359);
  return Array.from({ length: count }, (_, i) => {
    const degrees = first + (360 / count) * i;
    const turn = (degrees * Math.PI) / 180;
    // The extra 90 degrees make the top of each slice face outward: the slice at 0 degrees, on the
    // right, is turned so that its top points right.
    return put(
      { x: Math.cos(turn) * radius, y: Math.sin(turn) * radius },
      degrees + 90,
      slice(random),
    );
  }).join('');
}

/** A row of overlapping slices. */
export const row = (random: Random, count: number, step: number, slice: Piece) =>
  Array.from({ length: count }, (_, i) =>
    put({ x: (i - (count - 1) / 2) * step, y: 0 }, between(random, -3, 3), slice(random)),
  ).join('');

export const carrot = stick(['#f08a2c', '#e77a1d', '#ffa04a'], 26);
export const spinach = stick(['#2f6b2a', '#3f8035', '#27591f'], 26);
export const sprouts = stick(['#f5edc9', '#fff8dd', '#e6d79b'], 28);
export const cucumber = stick(['#a9d17a', '#7fb457', '#cfe7a8'], 24);
export const cabbage = stick(['#e9f2cf', '#d7e8b0', '#f6faE6'], 34);

/**
 * Rice grains lie within 15 and reach 3 further, exactly to the edge of the white disc of 18, so
 * the dark ring around it stays free. The five fillings have fixed places and cover the grains.
 */
export const kimbapSlice: Piece = random =>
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

export const rawSlice =
  (flesh: string, line: string): Piece =>
  () =>
    `${under('<path d="M-16 -24Q0 -32 16 -24L13 22Q0 30 -13 22z"/>')}<path d="M-16 -24Q0 -32 16 -24L13 22Q0 30 -13 22z" fill="${flesh}"/><path d="M-11 -16q11 -7 22 0M-10 -5q10 -7 20 0M-10 6q10 -7 20 0M-9 16q9 -6 18 0" stroke="${line}" stroke-width="2.4" fill="none"/>`;

export const porkStrip: Piece = random =>
  under(bar(74, 21, '#000', 5)) +
  bar(74, 21, random.pick(['#b5673c', '#a95a32', '#c47648']), 5) +
  bar(72, 5, '#f4d2ae', 2.5, 'transform="translate(0 -4)"') +
  bar(72, 3.5, '#e9bd92', 1.7, 'transform="translate(0 5)"') +
  '<path d="M-26 -9l6 18M-6 -9l6 18M14 -9l6 18" stroke="#5f2d14" stroke-width="3" opacity=".55"/>';

/**
 * Each bar is smaller than the one below it, so the crust and the paler layer remain visible as
 * borders.
 */
export const cutletSlice: Piece = () =>
  under(bar(20, 74, '#000', 6)) +
  bar(20, 74, '#c98231', 6, 'stroke="#b06c22" stroke-width="2" stroke-dasharray="4 3"') +
  bar(10, 62, '#f7dcc4', 4) +
  bar(4, 56, '#f3c3ab', 2);

export const dumplingPiece: Piece = () =>
  `${under('<path d="M-25 8Q-20 -18 0 -18T25 8Q0 20 -25 8z"/>')}<path d="M-25 8Q-20 -18 0 -18T25 8Q0 20 -25 8z" fill="#f8eedb" stroke="#dcc8a4" stroke-width="1.5"/><path d="M-15 -7l4 9M-6 -12l2 11M5 -12l-2 11M15 -7l-4 9" stroke="#d8c4a0" stroke-width="2.6" stroke-linecap="round"/><path d="M-22 9Q0 19 22 9" stroke="#d9a867" stroke-width="4" fill="none" opacity=".6"/>`;

/**
 * Crumbs are scattered within 17 of the centre, inside the outline, and keep 4 apart where they
 * can.
 */
export const friedPiece: Piece = random =>
  `${under('<path d="M-24 4Q-22 -20 0 -18T24 2Q18 22 -2 20T-24 4z"/>')}<path d="M-24 4Q-22 -20 0 -18T24 2Q18 22 -2 20T-24 4z" fill="${random.pick(['#d58a33', '#c97a26', '#e09a45'])}"/>${scatter(random, 14, 17, 4, () => '<circle r="2.6" fill="#f6c67c" opacity=".75"/>')}`;

/** Scales a piece. */
export const scaled =
  (scale: number, piece: Piece): Piece =>
  random =>
    `<g transform="scale(${scale})">${piece(random)}</g>`;

export type Vessel =
  | 'pot'
  | 'bowl'
  | 'plate'
  | 'iron'
  | 'board'
  | 'cup'
  | 'glass'
  | 'mug'
  | 'brass';
export type Dish = {
  vessel: Vessel;
  /**
   * A function and not finished SVG, so that each drawing of the same dish can get its own random
   * details.
   */
  fill: (random: Random) => string;
};
