/*
 * Builds a still life in two SVG layers. drawCloseUp picks a mood for the colours, then draws the
 * proportions from the random source, and everything else is placed relative to those. The back
 * layer holds the blurred room, the lamps, the table and the smaller things behind; the front
 * layer holds the sharp product with light and darkened corners laid over it. Both layers share
 * the gradients that light writes from the mood.
 */
import type { Random } from '../data/random';
import { drawIcon } from './drawing';
import type { Scene } from './paint';
import { ellipse } from './shapes';

type CloseUp = readonly [main: string, beside: readonly string[]];

/**
 * The satisfies check tests each entry against CloseUp but keeps the literal keys, so CloseUpName
 * follows this table by itself when an entry is added.
 */
const closeUps = {
  books: ['books', ['hot-beverage', 'potted-plant']],
  gift: ['shopping-bags', ['bouquet', 'candle']],
  plant: ['potted-plant', ['cactus', 'sunflower']],
  jar: ['jar', ['leafy-green', 'garlic']],
  bear: ['teddy-bear', ['bouquet', 'shopping-bags']],
} satisfies Record<string, CloseUp>;

export type CloseUpName = keyof typeof closeUps;

const moods = [
  { wall: ['#6b4430', '#2c1a12'], light: '#ffcf87', table: ['#b3743f', '#6d3f20'] },
  { wall: ['#efe6da', '#b9a58f'], light: '#fff6df', table: ['#ead7bd', '#b38d62'] },
  { wall: ['#4a5a54', '#18211e'], light: '#ffd9a0', table: ['#94623b', '#4d2d17'] },
  { wall: ['#d6e6ec', '#8fa9b3'], light: '#ffffff', table: ['#f5efe8', '#cfc3b4'] },
  { wall: ['#8a3a2d', '#35110c'], light: '#ffb76b', table: ['#6b4027', '#2e180c'] },
  { wall: ['#f6dfcc', '#d09a78'], light: '#fff0d8', table: ['#fbf4ec', '#dcc7b0'] },
  { wall: ['#33415c', '#141b2b'], light: '#ffd27d', table: ['#5f4433', '#2b1d15'] },
  { wall: ['#cfdcc4', '#8ba382'], light: '#fffbe6', table: ['#d9b48a', '#a47b50'] },
] as const;

const stops = (
  ...colors: readonly (readonly [offset: number, color: string, opacity?: number])[]
) =>
  colors
    .map(
      ([offset, color, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`,
    )
    .join('');

/**
 * Returns the gradient definitions for one mood. They are written into both layers, so each layer
 * can resolve its url(#...) references without the other; the ids must match those used in
 * drawCloseUp.
 */
function light({ wall, light: lamp, table }: (typeof moods)[number]): string {
  return [
    `<linearGradient id="wall" x2="0" y2="1">${stops([0, wall[0]], [1, wall[1]])}</linearGradient>`,
    `<linearGradient id="table" x2="0" y2="1">${stops([0, table[1]], [0.35, table[0]], [1, table[1]])}</linearGradient>`,
    `<linearGradient id="sun" x2="1" y2="1">${stops([0, lamp, 0.32], [0.5, lamp, 0])}</linearGradient>`,
    `<radialGradient id="shadow">${stops([0, '#000', 0.62], [0.55, '#000', 0.4], [1, '#000', 0])}</radialGradient>`,
    `<radialGradient id="glow">${stops([0, lamp, 0.6], [1, lamp, 0])}</radialGradient>`,
    `<radialGradient id="corners" cx=".5" cy=".55" r=".75">${stops([0.55, '#000', 0], [1, '#000', 0.38])}</radialGradient>`,
  ].join('');
}

/** A product at eye level on a table; the room behind it is out of focus. */
export function drawCloseUp(
  name: CloseUpName,
  random: Random,
  width: number,
  height: number,
): Scene {
  const [main, beside]: CloseUp = closeUps[name];
  const mood = random.pick(moods);
  // Limits sizes by the shorter direction, so that a wide picture doesn't get an oversized
  // product. At 400 by 300 it is min(400, 360) = 360, which makes the product about 187 to 245
  // units long.
  const unit = Math.min(width, height * 1.2);
  const between = (min: number, max: number) => min + random.next() * (max - min);
  const horizon = height * between(0.42, 0.54);
  const centre = width * between(0.43, 0.57);
  const floor = height * between(0.87, 0.93);
  const size = unit * between(0.52, 0.68);
  const flipped = random.chance(0.5);

  const lit = width * between(0.05, 0.65);
  let room = `<path d="M${lit} ${-height * 0.1}h${width * 0.34}v${horizon * 0.95}h${-width * 0.34}z" fill="${mood.light}" opacity=".55"/>`;
  // These blocks can reach below the horizon, up to 0.85 + 0.5 = 1.35 times its height. The table
  // is painted after the room and hides that part.
  for (let i = 0; i < 6; i += 1) {
    room += `<rect x="${between(0, width)}" y="${horizon * between(0.35, 0.85)}" width="${width * between(0.05, 0.17)}" height="${horizon * between(0.1, 0.5)}" fill="hsl(${random.int(20, 80)} ${random.int(30, 70)}% ${random.int(30, 65)}%)" opacity=".5"/>`;
  }
  let lamps = '';
  for (let i = 0; i < 14; i += 1) {
    lamps += `<circle cx="${between(0, width)}" cy="${between(0, horizon * 0.9)}" r="${unit * between(0.012, 0.052)}" fill="${mood.light}" opacity="${between(0.12, 0.42)}"/>`;
  }
  const behind = beside.map((thing, i) => {
    // Puts the two things on opposite sides of the product. Unflipped, the first goes right (1)
    // and the second left (-1); flipped, they swap.
    const side = (i === 0) === flipped ? -1 : 1;
    const x = centre + side * size * between(0.6, 0.8);
    const y = horizon + (floor - horizon) * between(0.5, 0.65);
    const drawn = drawIcon(thing, {
      x,
      y,
      size: size * between(0.46, 0.56),
      flipped: random.chance(0.5),
    });
    return ellipse(x, y, drawn.width * 0.6, drawn.width * 0.12, 'url(#shadow)') + drawn.svg;
  });
  // The radius grows with unit, so the softness looks the same at each picture size. The enlarged
  // filter region leaves room for the blur to fade out instead of being cut at the edge.
  const blur = (id: string, radius: number) =>
    `<filter id="${id}" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="${unit * radius}"/></filter>`;
  const back = `<defs>${light(mood)}${blur('far', 0.03)}${blur('near', 0.007)}</defs><path d="M0 0h${width}v${height}H0z" fill="url(#wall)"/><g filter="url(#far)">${room}</g>${lamps}<path d="M0 ${horizon}h${width}V${height}H0z" fill="url(#table)"/>${ellipse(lit + width * 0.17, horizon + (height - horizon) * 0.2, width * 0.35, (height - horizon) * 0.25, 'url(#glow)')}<g filter="url(#near)">${behind.join('')}</g>`;

  const drawn = drawIcon(main, { x: centre, y: floor, size, flipped });
  // Left unclosed on purpose: each use below appends its own fill and the closing of the tag.
  const whole = `<path d="M0 0h${width}v${height}H0z"`;
  const front = `<defs>${light(mood)}</defs>${ellipse(centre, floor - size * 0.01, drawn.width * 0.6, size * 0.07, 'url(#shadow)')}${drawn.svg}${whole} fill="url(#sun)"/>${whole} fill="url(#corners)"/>`;
  return { width, height, back, front };
}
