/*
 * Composes a shop front as one sharp SVG layer. All measures derive from the width and height,
 * with the street line and the sign fixing where window and door go. Optional parts such as
 * bricks, awning and passing bicycle are built as strings first, left empty if chance decides
 * against them, and then joined from back to front.
 */
import type { Random } from '../data/random';
import { drawIcon } from './drawing';
import type { Scene } from './paint';
import { box, fitText, text } from './shapes';

const names = [
  '온기식당',
  '달밤포차',
  '봄날커피',
  '오늘의빵',
  '소담분식',
  '구름제과',
  '바다한상',
  '느린오후',
  '골목국수',
  '초록부엌',
];

/** The colours of the shop and its lettering. */
const paints = [
  ['#2f4858', '#f6c667'],
  ['#7a3b2e', '#ffe3b8'],
  ['#24533f', '#f7efe2'],
  ['#f4ede2', '#3a3a3a'],
  ['#c9553d', '#fff6e8'],
  ['#31354f', '#ffcf6e'],
  ['#e9c8a8', '#4c2f20'],
  ['#8aa68b', '#ffffff'],
  ['#1f1f22', '#ffffff'],
  ['#f2b632', '#3b2412'],
] as const;
const walls = ['#b8674a', '#d8cdbd', '#8d8f94', '#e8ded0', '#5a4a42', '#c9a583', '#a3b1ac'];
/**
 * One row is picked per shop, so the goods in a window belong together.
 */
const shelves = [
  ['bread', 'croissant', 'baguette-bread', 'cookie'],
  ['bottle-with-popping-cork', 'wine-glass', 'beer-mug', 'sake'],
  ['hot-beverage', 'teapot', 'jar', 'potted-plant'],
  ['steaming-bowl', 'cooked-rice', 'pot-of-food', 'dumpling'],
];

/** A small shop seen from the street, by day or in the evening. */
export function drawShopFront(name: string, random: Random, width: number, height: number): Scene {
  // Decides the colour of the glass, the strength of the sky's tint and the glow in front of the
  // shop.
  const evening = random.chance(0.45);
  // Sizes of icons and lines follow this, so that a very wide banner does not blow them up: 1080
  // by 810 gives 972, while 1170 by 390 gives 468.
  const unit = Math.min(width, height * 1.2);
  const [paint, letters] = random.pick(paints);
  const wall = random.pick(walls);
  const glass = evening ? '#ffdf9e' : '#cfe3e6';
  const street = height * 0.84;
  const sign = { y: height * (0.18 + random.next() * 0.06), height: height * 0.13 };
  // Window and door hang from here down to the street. At a height of 810 it lies between about
  // 267 and 316, depending on the sign, and the street at 680.
  const top = sign.y + sign.height + height * 0.02;
  const tall = street - top;
  const doorLeft = random.chance(0.5);
  // Door and window swap sides but keep the same margins: either the door takes 7 to 27% and the
  // window 32 to 93% of the width, or the window takes 7 to 68% and the door 73 to 93%.
  const door = { x: width * (doorLeft ? 0.07 : 0.73), width: width * 0.2 };
  const window = { x: width * (doorLeft ? 0.32 : 0.07), width: width * 0.61 };

  let bricks = '';
  if (random.chance(0.6)) {
    const brick = height * 0.03;
    for (let y = 0, line = 0; y < street; y += brick, line += 1) {
      let gaps = `M0 ${y}H${width}`;
      // Joints are two brick heights apart, and every other line starts one height further in, so
      // they are staggered as in a real wall.
      for (let x = (line % 2) * brick; x < width; x += brick * 2) gaps += `M${x} ${y}v${brick}`;
      bricks += `<path d="${gaps}" stroke="#000" opacity=".11" stroke-width="${unit * 0.002}"/>`;
    }
  }

  let inside = '';
  const lamps = random.int(3, 4);
  for (let i = 0; i < lamps; i += 1) {
    // Each lamp hangs in the middle of an equal share of the window: three lamps sit at a sixth, a
    // half and five sixths.
    const x = window.x + (window.width * (i + 0.5)) / lamps;
    const y = top + tall * 0.26;
    inside += `<path d="M${x} ${top}V${y}" stroke="#3a2a20" stroke-width="${unit * 0.004}"/><path d="M${x - unit * 0.035} ${y}q${unit * 0.035} ${-unit * 0.06} ${unit * 0.07} 0z" fill="${paint}"/><circle cx="${x}" cy="${y}" r="${unit * 0.09}" fill="url(#glow)"/>`;
  }
  inside += box(window.x, top + tall * 0.44, window.width, tall * 0.02, '#7a5237');
  const goods = random.pick(shelves);
  for (let i = 0; i < 5; i += 1) {
    // The offsets centre the row: five goods stand from 11.5 to 88.5% of the window. Each is
    // picked anew, so the same one can appear twice.
    const x = window.x + (window.width * (i + 0.6)) / 5.2;
    inside += drawIcon(random.pick(goods), { x, y: top + tall * 0.445, size: unit * 0.065 }).svg;
  }
  for (let i = 0; i < 3; i += 1) {
    const x = window.x + (window.width * (i + 0.6)) / 3.1;
    inside += drawIcon(i === 1 ? 'potted-plant' : 'chair', {
      x,
      y: top + tall * 0.9,
      size: unit * 0.13,
    }).svg;
  }

  let awning = '';
  if (random.chance(0.6)) {
    // An odd number makes both outer stripes the colour of the shop. Together they are 4% wider
    // than the window and stick out 2% on each side.
    const stripes = 11;
    const stripe = (window.width * 1.04) / stripes;
    for (let i = 0; i < stripes; i += 1) {
      const x = window.x - window.width * 0.02 + stripe * i;
      // The arc leads back along the bottom with half a stripe as its radius, which gives every
      // stripe a round lower edge.
      awning += `<path d="M${x} ${top - height * 0.01}h${stripe}v${height * 0.08}a${stripe / 2} ${stripe / 2} 0 0 1 ${-stripe} 0z" fill="${i % 2 === 0 ? paint : '#fff8ee'}"/>`;
    }
    awning += box(
      window.x - window.width * 0.02,
      top - height * 0.01,
      window.width * 1.04,
      height * 0.02,
      '#000',
      'opacity=".14"',
    );
  }

  // For 1080 by 810 a name of four Korean letters could be 252 high, so the sign's limit of about
  // 65 applies; only long names shrink to the width.
  const fontSize = fitText(name, width * 0.84, sign.height * 0.62);
  const round = doorLeft ? width * 0.93 : width * 0.07;
  // A round sign with the first letter, above the main sign at the end away from the door. For
  // names of one letter, chance is not even asked, so no random number is used.
  const sideSign =
    name.length > 1 && random.chance(0.5)
      ? `<g transform="translate(${round} ${sign.y - height * 0.075})"><circle r="${unit * 0.055}" fill="${letters}" stroke="${paint}" stroke-width="${unit * 0.008}"/>${text(0, unit * 0.022, name.slice(0, 1), { size: unit * 0.06, fill: paint, weight: 800, anchor: 'middle' })}</g>`
      : '';
  // Like the round sign, the board stands on the side away from the door, so it never blocks the
  // entrance.
  const boardX = doorLeft ? width * 0.9 : width * 0.1;
  const boardY = street + height * 0.07;
  const board = `<path d="M${boardX - unit * 0.06} ${boardY}l${unit * 0.015} ${-unit * 0.19}h${unit * 0.09}l${unit * 0.015} ${unit * 0.19}z" fill="#2d2a28" stroke="#b98252" stroke-width="${unit * 0.01}"/>${[0, 1, 2].map(i => `<path d="M${boardX - unit * 0.03} ${boardY - unit * (0.14 - i * 0.035)}h${unit * (0.06 - i * 0.012)}" stroke="#fff" opacity=".75" stroke-width="${unit * 0.006}"/>`).join('')}`;
  const passing = random.chance(0.35)
    ? drawIcon(random.pick(['bicycle', 'motor-scooter']), {
        x: width * (0.4 + random.next() * 0.2),
        y: street + height * 0.11,
        size: unit * 0.24,
      }).svg
    : '';

  // The sky's gradient is there by day too, but then fully clear except for a faint shade towards
  // the bottom. The ids are shared by the whole SVG, so other parts must not reuse them.
  const shades = `<radialGradient id="glow"><stop stop-color="#fff0c2" stop-opacity=".85"/><stop offset="1" stop-color="#ffd98a" stop-opacity="0"/></radialGradient><linearGradient id="glass" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".35"/><stop offset=".4" stop-color="#fff" stop-opacity="0"/><stop offset=".41" stop-color="#fff" stop-opacity=".12"/><stop offset=".6" stop-color="#fff" stop-opacity="0"/></linearGradient><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#0d1330" stop-opacity="${evening ? 0.72 : 0}"/><stop offset=".45" stop-color="#1a1430" stop-opacity="${evening ? 0.3 : 0}"/><stop offset="1" stop-color="#120d20" stop-opacity="${evening ? 0.5 : 0.1}"/></linearGradient><clipPath id="window"><rect x="${window.x}" y="${top}" width="${window.width}" height="${tall * 0.96}"/></clipPath>`;
  const pavement = [0, 1, 2, 3, 4, 5, 6]
    .map(i => `M${(width * i) / 6} ${street}L${width * ((i / 6) * 1.6 - 0.3)} ${height}`)
    .join('');
  // The order sets what covers what. The sky's tint lies over wall and pavement but under window,
  // door and sign, so these stay bright in the evening; whatever passes by comes last, in front of
  // everything.
  const front = [
    `<defs>${shades}</defs>`,
    box(0, 0, width, height, wall),
    bricks,
    box(0, street, width, height - street, '#a9a39b'),
    `<path d="${pavement}" stroke="#000" opacity=".12"/>`,
    box(0, street, width, height * 0.02, '#000', 'opacity=".18"'),
    box(0, 0, width, height, 'url(#sky)'),
    `<g clip-path="url(#window)">${box(window.x, top, window.width, tall, glass)}${box(window.x, top, window.width, tall, '#8a5a38', `opacity="${evening ? 0.35 : 0.28}"`)}${inside}${box(window.x, top, window.width, tall, 'url(#glass)')}</g>`,
    box(
      window.x,
      top,
      window.width,
      tall * 0.96,
      'none',
      `stroke="${paint}" stroke-width="${unit * 0.022}"`,
    ),
    `<path d="M${window.x + window.width / 2} ${top}v${tall * 0.96}" stroke="${paint}" stroke-width="${unit * 0.012}"/>`,
    box(door.x, top, door.width, tall, paint),
    box(door.x + door.width * 0.16, top + tall * 0.07, door.width * 0.68, tall * 0.6, glass),
    box(
      door.x + door.width * 0.16,
      top + tall * 0.07,
      door.width * 0.68,
      tall * 0.6,
      'url(#glass)',
    ),
    box(
      door.x + door.width * 0.87,
      top + tall * 0.46,
      door.width * 0.05,
      tall * 0.16,
      letters,
      'rx="3"',
    ),
    box(0, sign.y, width, sign.height, paint),
    box(0, sign.y + sign.height, width, height * 0.015, '#000', 'opacity=".25"'),
    text(width / 2, sign.y + sign.height / 2 + fontSize * 0.36, name, {
      size: fontSize,
      fill: letters,
      weight: 800,
      anchor: 'middle',
    }),
    sideSign,
    awning,
    drawIcon('potted-plant', {
      x: width * (doorLeft ? 0.29 : 0.7),
      y: street + height * 0.05,
      size: unit * 0.18,
    }).svg,
    board,
    evening
      ? `<ellipse cx="${window.x + window.width / 2}" cy="${street + height * 0.06}" rx="${window.width * 0.6}" ry="${height * 0.09}" fill="url(#glow)" opacity=".55"/><circle cx="${width / 2}" cy="${sign.y + sign.height / 2}" r="${width * 0.42}" fill="url(#glow)" opacity=".28"/>`
      : '',
    passing,
  ].join('');
  return { width, height, front };
}

/**
 * Used by `drawScene` when the subject is empty.
 */
export const randomShopName = (random: Random): string => random.pick(names);
