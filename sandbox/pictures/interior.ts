/*
 * Builds an SVG room as plain strings. One colour scheme is picked first, and its wood tone is
 * shared by the window frame, shelves, plain lampshades and table tops. The pieces are then joined
 * into `front`, where a later string covers an earlier one, so the order of that list is the depth
 * order. Positions are mostly fractions of the picture's sides, while furniture sizes come from
 * `unit`.
 */
import type { Random } from '../data/random';
import { drawIcon } from './drawing';
import type { Scene } from './paint';
import { box } from './shapes';

const rooms = [
  { wall: '#efe2cf', lower: '#a9744a', floor: '#b98350', wood: '#8a5a35', light: '#fff0c9' },
  { wall: '#43534d', lower: '#2d3a35', floor: '#8b5a35', wood: '#c98f57', light: '#ffd996' },
  { wall: '#f3ece4', lower: '#dfd3c4', floor: '#cfc6ba', wood: '#d0a273', light: '#ffffff' },
  { wall: '#7b3a2c', lower: '#5a271c', floor: '#4f3322', wood: '#b3743f', light: '#ffc57a' },
  { wall: '#d7dfd3', lower: '#9fb296', floor: '#d9b48a', wood: '#a8723f', light: '#fffbe2' },
  { wall: '#33415c', lower: '#26314a', floor: '#3d3a3c', wood: '#a8723f', light: '#ffd27d' },
];

/** An empty room with tables, lamps and a window. */
export function drawInterior(random: Random, width: number, height: number): Scene {
  const room = random.pick(rooms);
  // In a wide picture the furniture follows the height: 1000 by 600 gives min(1000, 720) = 720.
  const unit = Math.min(width, height * 1.2);
  const floor = height * 0.66;

  const windowX = width * random.pick([0.08, 0.36, 0.62]);
  const view = random.pick(['#bfe0ee', '#f7c890', '#24304f', '#cfe6c0']);
  const pane = { y: height * 0.14, width: width * 0.3, height: height * 0.33 };
  // The sheen goes over the bars and finds its gradient by id, so `glass` must match the name in
  // `shades`.
  const window = `${box(windowX, pane.y, pane.width, pane.height, view, `stroke="${room.wood}" stroke-width="${unit * 0.018}"`)}<path d="M${windowX + pane.width / 2} ${pane.y}v${pane.height}M${windowX} ${pane.y + pane.height * 0.4}h${pane.width}" stroke="${room.wood}" stroke-width="${unit * 0.009}"/>${box(windowX, pane.y, pane.width, pane.height, 'url(#glass)')}`;

  // Keeps the shelf clear of the window, both being 0.3 of the width wide. A window at 0.08 ends
  // at 0.38, before a shelf at 0.56; one at 0.36 starts where a shelf at 0.06 ends.
  const shelfX = windowX < width * 0.3 ? width * 0.56 : width * 0.06;
  const things = [
    'jar',
    'teapot',
    'potted-plant',
    'bottle-with-popping-cork',
    'books',
    'cactus',
    'framed-picture',
    'honey-pot',
  ];
  const shelf = [0.26, 0.43].map(part => {
    const y = height * part;
    const goods = [0, 1, 2, 3].map(
      i =>
        drawIcon(random.pick(things), {
          x: shelfX + width * (0.04 + i * 0.072),
          y,
          size: unit * 0.085,
        }).svg,
    );
    return goods.join('') + box(shelfX, y, width * 0.3, height * 0.013, room.wood);
  });

  const lamps = [0, 1, 2].map(i => {
    const x = width * (0.2 + i * 0.3) + random.int(-20, 20);
    const y = height * 0.22;
    // The dome peaks at half its control height, 0.045 of `unit` above `y`. The cord stops 0.03
    // above `y`, so the shade painted over it hides its end.
    const shade = random.chance(0.12)
      ? drawIcon('red-paper-lantern', { x, y: y + unit * 0.09, size: unit * 0.12 }).svg
      : `<path d="M${x - unit * 0.05} ${y}q${unit * 0.05} ${-unit * 0.09} ${unit * 0.1} 0z" fill="${room.wood}"/>`;
    return `<path d="M${x} 0V${y - unit * 0.03}" stroke="#2c211b" stroke-width="3"/>${shade}<circle cx="${x}" cy="${y + unit * 0.01}" r="${unit * 0.2}" fill="url(#lamp)"/>`;
  });

  const served = [
    'hot-beverage',
    'steaming-bowl',
    'wine-glass',
    'beer-mug',
    'shortcake',
    'pot-of-food',
    'teacup-without-handle',
    'green-salad',
  ];
  const table = (x: number, y: number, size: number) => {
    const leg = `<path d="M${x} ${y}v${size * 0.5}M${x - size * 0.18} ${y + size * 0.5}h${size * 0.36}" stroke="#2b201a" stroke-width="${size * 0.045}" stroke-linecap="round"/>`;
    const chairs = [-0.62, 0.62].map(
      side =>
        drawIcon('chair', {
          x: x + side * size,
          y: y + size * 0.54,
          size: size * 0.85,
          flipped: side > 0,
        }).svg,
    );
    const dishes = [-0.22, 0.2].map(
      at =>
        drawIcon(random.pick(served), { x: x + at * size, y: y + size * 0.01, size: size * 0.26 })
          .svg,
    );
    return `<ellipse cx="${x}" cy="${y + size * 0.54}" rx="${size * 0.9}" ry="${size * 0.1}" fill="#000" opacity=".22"/>${chairs.join('')}${leg}<ellipse cx="${x}" cy="${y + size * 0.03}" rx="${size * 0.46}" ry="${size * 0.085}" fill="#000" opacity=".3"/><ellipse cx="${x}" cy="${y}" rx="${size * 0.46}" ry="${size * 0.085}" fill="${room.wood}"/>${dishes.join('')}`;
  };
  // Lines fan out from the centre by i - 0.5, times 0.16 of the width at the back and 0.42 at the
  // front. For i = 1 that runs from 0.58 to 0.71, mirrored by i = 0 from 0.42 to 0.29.
  const boards = [-3, -2, -1, 0, 1, 2, 3, 4]
    .map(
      i =>
        `M${width * (0.5 + i * 0.16 - 0.08)} ${floor}L${width * (0.5 + i * 0.42 - 0.21)} ${height}`,
    )
    .join('');
  const shades = `<radialGradient id="lamp"><stop stop-color="${room.light}" stop-opacity=".75"/><stop offset="1" stop-color="${room.light}" stop-opacity="0"/></radialGradient><linearGradient id="glass" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".5"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/></linearGradient><radialGradient id="corners" r=".78"><stop offset=".5" stop-opacity="0"/><stop offset="1" stop-opacity=".42"/></radialGradient>`;
  // Tables go from far to near, each lower and larger than the one before. Lamps come after them
  // so that the glow falls on the tables, and the corner shading covers everything.
  const front = [
    `<defs>${shades}</defs>`,
    box(0, 0, width, height, room.wall),
    box(0, height * 0.5, width, floor - height * 0.5, room.lower),
    box(0, height * 0.5, width, height * 0.012, room.wood),
    box(0, floor, width, height - floor, room.floor),
    `<path d="${boards}" stroke="#000" opacity=".16" stroke-width="3"/>`,
    window,
    shelf.join(''),
    table(width * (0.24 + random.next() * 0.05), height * 0.63, unit * 0.26),
    table(width * (0.74 + random.next() * 0.05), height * 0.65, unit * 0.28),
    table(width * (0.46 + random.next() * 0.1), height * 0.75, unit * 0.38),
    drawIcon('potted-plant', {
      x: width * random.pick([0.05, 0.95]),
      y: height * 0.94,
      size: unit * 0.3,
    }).svg,
    lamps.join(''),
    box(0, 0, width, height, 'url(#corners)'),
  ].join('');
  return { width, height, front };
}
