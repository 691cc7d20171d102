/*
 * Builds SVG markup for bread, cakes and cold desserts, with shapes drawn around the origin. Small
 * pieces take a random source and return a string, while factories such as crescent, ring and
 * scoop first take their colours or topping and return such a piece. The exported map joins pieces
 * into dishes, each naming a vessel and a fill function. The table code calls fill and clips the
 * result to a circle of radius 100, so coordinates here are chosen for that circle. Later strings
 * paint over earlier ones, so the order of concatenation is the stacking order.
 */
import type { Random } from '../data/random';
import {
  bar,
  between,
  cube,
  disc,
  leaf,
  put,
  row,
  scaled,
  scatter,
  sesame,
  slices,
  under,
  type Dish,
  type Piece,
} from './pieces';

// Bread, cakes and cold desserts.

/** A baked shape, lit from the top left. */
const baked = (shape: string, fill: string, light: string) =>
  `${under(`<path d="${shape}"/>`)}<path d="${shape}" fill="${fill}"/><path d="${shape}" fill="${light}" opacity=".55" transform="translate(-2 -3) scale(.86)"/>`;

/** A croissant, optionally with a topping. */
const crescent =
  (on?: Piece): Piece =>
  random => {
    // Segments are listed from both tips towards the middle, so the large middle one is painted
    // last and overlaps its neighbours. Segment 0 has turn -90°, which puts it at (0, -12) with
    // radii 17 and 31; segment 3 has turn -33°, which puts it near (52, 16) with radii 13.4 and
    // 12.4.
    const parts = [-3, 3, -2, 2, -1, 1, 0].map(i => {
      const turn = ((i * 19 - 90) * Math.PI) / 180;
      const [wide, high] = [17 - Math.abs(i) * 1.2, 31 - Math.abs(i) * 6.2];
      // The amount in `less` comes off both radii, so it must stay below the smaller one. The
      // tightest case is the highlight at a tip: 13.4 * 0.62 is about 8.3, which leaves a vertical
      // radius of about 4.1.
      const part = (fill: string, less: number, left = 0) =>
        `<ellipse cx="${left}" rx="${wide - less}" ry="${high - less}" fill="${fill}"/>`;
      const at = { x: Math.cos(turn) * 62, y: Math.sin(turn) * 62 + 50 };
      return {
        shade: put({ x: at.x + 3, y: at.y + 5 }, i * 19, part('#000', 0)),
        dough: put(
          at,
          i * 19,
          part('#b8681f', 0) + part('#dd9038', 2.5, -1.5) + part('#f3bd6c', wide * 0.62, -4),
        ),
      };
    });
    // The shadows sit in one group because group opacity applies to the merged result; separate
    // transparent ellipses would darken where they overlap. They also have to come before the
    // dough, or a shadow would fall on the neighbouring segment. The topping is centred at y -14,
    // close to the middle segment.
    return `<g opacity=".28">${parts.map(({ shade }) => shade).join('')}</g>${parts.map(({ dough }) => dough).join('')}${on ? put({ x: 0, y: -14 }, 0, scatter(random, 12, 15, 5, on)) : ''}`;
  };
const salt: Piece = () => bar(3.6, 3.6, '#fff', 1);

/**
 * The outline is written twice, once for the shadow and once for the crust, so a change to one has
 * to be made in the other.
 */
const slice: Piece = () =>
  `${under('<path d="M-36 40V-14q-12 -26 14 -28h44q26 2 14 28v54z"/>')}<path d="M-36 40V-14q-12 -26 14 -28h44q26 2 14 28v54z" fill="#b9702c"/><path d="M-31 35V-16q-9 -19 10 -21h42q19 2 10 21v51z" fill="#f8e3b8"/><path d="M-24 28V-12q-6 -16 10 -17h28" stroke="#fff6dd" stroke-width="6" fill="none" stroke-linecap="round" opacity=".8"/>`;

/**
 * The body is a stroked circle without fill, so the vessel shows through the hole. A stroke of 28
 * on radius 28 covers 14 to 42 from the centre, and the icing covers 16.5 to 34.5. The bounds 18
 * and 31 for the sprinkles lie inside the icing. `on` is called anew for each of the 22, so they
 * can differ in colour.
 */
const ring =
  (dough: string, icing: string, on: Piece): Piece =>
  random => {
    const sprinkles = Array.from({ length: 22 }, () => {
      const turn = random.next() * Math.PI * 2;
      const far = between(random, 18, 31);
      return put(
        { x: Math.cos(turn) * far, y: Math.sin(turn) * far },
        random.int(0, 180),
        on(random),
      );
    });
    return `<circle cx="3" cy="5" r="29" fill="none" stroke="#000" stroke-width="27" opacity=".28"/><circle r="28" fill="none" stroke="${dough}" stroke-width="28"/><circle r="25.5" fill="none" stroke="${icing}" stroke-width="18"/><path d="M-24 -8A25 25 0 0 1 -4 -25" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".6"/>${sprinkles.join('')}`;
  };
const sprinkle: Piece = random =>
  bar(6, 2.2, random.pick(['#fff', '#ffd24a', '#59b7e8', '#ff7fa8', '#7fc95c']), 1);

const strawberry: Piece = () =>
  `${under('<path d="M0 14Q-14 2 -11 -7Q0 -14 11 -7Q14 2 0 14z"/>')}<path d="M0 14Q-14 2 -11 -7Q0 -14 11 -7Q14 2 0 14z" fill="#dd2f35"/><path d="M0 9Q-8 1 -6 -4Q0 -8 6 -4Q8 1 0 9z" fill="#ff8f86"/><path d="M0 5V-4" stroke="#fff1ec" stroke-width="3" stroke-linecap="round"/>`;
const blueberry: Piece = () =>
  under(disc(6.5, '#000')) +
  disc(6.5, '#3b4a86') +
  disc(2.4, '#26315e') +
  disc(1.2, '#7f8dc4', 'cx="-2.5" cy="-2.5"');
/**
 * The seeds use radius 7, which lies between the pale core of 4 and the edge of the flesh at 11.5.
 */
const kiwi: Piece = random =>
  disc(13, '#7d9a34') +
  disc(11.5, '#a8cc4a') +
  disc(4, '#eef2c4') +
  slices(random, 8, () => disc(1.1, '#26311a'), 7);
/**
 * The top shows either a leaf or a plain green stem end, never both.
 */
const mandarin: Piece = random =>
  under(disc(30, '#000')) +
  disc(30, '#e8781a') +
  disc(25, '#fb9a30', 'cx="-2" cy="-3"') +
  (random.chance(0.4) ? leaf(random) : disc(3, '#7d9a34'));
const cream: Piece = () =>
  under(disc(13, '#000')) +
  disc(13, '#fff') +
  disc(9, '#f3ebe0') +
  disc(5.5, '#fff') +
  disc(2, '#efe5d6');
const crumb =
  (color: string): Piece =>
  random =>
    disc(between(random, 1.2, 3), color);
/**
 * Takes its two colours as one pair, so a palette entry chosen by `pick` can be passed straight
 * in. The first colours the ball, the second the crumbs scattered on it.
 */
const scoop =
  ([color, light]: readonly [color: string, light: string]): Piece =>
  random =>
    under(disc(35, '#000')) +
    disc(35, color) +
    scatter(random, 22, 31, 8, crumb(light)) +
    `<path d="M-21 -12Q-12 -27 6 -25" stroke="#fff" stroke-width="6" stroke-linecap="round" fill="none" opacity=".65"/>`;
const cookie: Piece = random =>
  under(disc(28, '#000')) +
  disc(28, '#c98a45') +
  disc(24, '#dba55f') +
  scatter(random, 9, 20, 11, () => bar(8, 7, '#4a2814', 2.5));
const mint: Piece = random =>
  put({ x: -7, y: 0 }, 160, leaf(random)) + put({ x: 7, y: 0 }, 20, leaf(random));

const redBean: Piece = () =>
  `${under('<ellipse rx="7" ry="5"/>')}<ellipse rx="7" ry="5" fill="#6b261c"/><ellipse cx="-2" cy="-1.5" rx="2.4" ry="1.4" fill="#c07a6c"/>`;
/**
 * The pair is picked inside the piece, so sweets on the same board can differ in colour.
 */
const riceSweet: Piece = random => {
  const [color, light] = random.pick([
    ['#d9b06a', '#f3d79c'],
    ['#8fa85a', '#bcd08a'],
    ['#f6eadb', '#fff'],
  ] as const);
  return (
    under(bar(42, 34, '#000', 10)) +
    bar(42, 34, color, 10) +
    bar(28, 9, light, 4, 'transform="translate(-2 -7)"')
  );
};

/**
 * The colours are, in order, the side of the slice with its crumbs, the top, and the streak of
 * light on the top.
 */
const cakes: [ground: string, top: string, light: string][] = [
  ['#f1d9a8', '#fffaf2', '#fff'],
  ['#7a4526', '#5a2f19', '#8a5433'],
  ['#e0b06a', '#f6dfae', '#fff3d6'],
  ['#cfd9a0', '#9db35c', '#c3d489'],
];

/**
 * The same wedge is drawn for side and top, and only the stroke width tells them apart: 9 reaches
 * 4.5 beyond the outline and 3 reaches 1.5, so a rim 3 wide of the side colour stays visible. The
 * strawberry follows the three dabs of cream so that it rests on them.
 */
function cake(random: Random): string {
  const [side, top, light] = random.pick(cakes);
  const wedge = 'M-4 78L-50 -34Q0 -66 50 -34z';
  return `${under(`<path d="${wedge}"/>`)}<path d="${wedge}" fill="${side}" stroke="${side}" stroke-width="9" stroke-linejoin="round"/><path d="${wedge}" fill="${top}" stroke="${top}" stroke-width="3" stroke-linejoin="round"/><path d="M-34 -24L-6 48" stroke="${light}" stroke-width="7" stroke-linecap="round" opacity=".7"/>${put({ x: -24, y: -34 }, 0, cream(random))}${put({ x: 0, y: -40 }, 0, cream(random))}${put({ x: 24, y: -34 }, 0, cream(random))}${put({ x: 0, y: -24 }, 10, strawberry(random))}${put({ x: 4, y: 18 }, 0, scatter(random, 12, 18, 6, crumb(side)))}${put({ x: 62, y: 34 }, 0, scatter(random, 3, 14, 14, blueberry))}`;
}

/**
 * The grid lines run from -76 to 76 and would stick out of the round waffle: at offset 48 a circle
 * of radius 74 is only about 56 wide to either side. The clip path cuts them off there. The light
 * line, shifted by -2, gives the grooves a lit edge.
 */
function waffle(random: Random): string {
  const lines = [-48, -24, 0, 24, 48].map(
    at =>
      `<path d="M${at} -76V76M-76 ${at}H76" stroke="#a8662a" stroke-width="7"/><path d="M${at - 2} -76V76M-76 ${at - 2}H76" stroke="#f3c377" stroke-width="2.4"/>`,
  );
  return `${under(disc(78, '#000'))}${disc(78, '#c98239')}<clipPath id="waffle"><circle r="74"/></clipPath><g clip-path="url(#waffle)">${disc(76, '#dd9d4e')}${lines.join('')}</g>${put({ x: -6, y: -8 }, 0, scoop(['#fff3dc', '#f0dcb4'])(random))}${scatter(random, 4, 56, 34, strawberry)}${scatter(random, 7, 60, 20, blueberry)}${put({ x: 18, y: -34 }, 0, mint(random))}`;
}

/**
 * One fruit is picked for the whole tart, and strawberry is listed twice to raise its chance. The
 * crust discs at radius 74 reach 83, beyond the base of 76, which makes the wavy edge; the filling
 * of radius 68 then covers their inner ends. Rings of 12 and 7 plus one in the middle give 20
 * fruits.
 */
function tart(random: Random): string {
  const fruit = random.pick([strawberry, strawberry, blueberry, kiwi]);
  const crust = slices(random, 26, () => disc(9, '#c98239') + disc(6, '#e3a75c'), 74);
  return `${under(disc(82, '#000'))}${disc(76, '#c98239')}${crust}${disc(68, '#fbe3a0')}${slices(random, 12, fruit, 52)}${slices(random, 7, fruit, 28)}${put({ x: 0, y: 0 }, 0, fruit(random))}`;
}

/**
 * `on` is finished markup, so its random choices are made before those of the 120 ice grains,
 * although it is painted above them.
 */
const whiteBowl = (random: Random, on: string) =>
  disc(100, '#eef3f5') + scatter(random, 120, 86, 0, () => disc(5, '#fff', 'opacity=".9"')) + on;

/**
 * `satisfies` checks the entries against Dish but keeps the exact keys, from which the table code
 * derives its dish names. That code also tests membership in this map to choose cutlery and
 * drinks, so moving a dish to another map changes its setting.
 */
export const sweets = {
  croissants: {
    vessel: 'plate',
    // The first call of `crescent` sets the topping, here none, and the second draws with the
    // random source.
    fill: r => put({ x: -8, y: -34 }, 8, crescent()(r)) + put({ x: 10, y: 22 }, 200, crescent()(r)),
  },
  saltBread: {
    vessel: 'board',
    fill: r =>
      put({ x: -22, y: -46 }, -14, crescent(salt)(r)) + put({ x: 20, y: 12 }, 6, crescent(salt)(r)),
  },
  toast: {
    vessel: 'board',
    fill: r =>
      put({ x: -8, y: 0 }, -8, row(r, 3, 34, slice)) +
      put({ x: 24, y: 4 }, 12, bar(20, 17, '#ffe27a', 3)),
  },
  loaf: {
    vessel: 'board',
    fill: r =>
      baked('M-72 0Q-70 -62 0 -64T72 0Q70 62 0 62T-72 0z', '#9b5a26', '#c98743') +
      '<path d="M-50 -4Q0 -34 50 -4M-44 20Q0 -8 46 18M-40 -28Q0 -56 42 -28" stroke="#f2dcb0" stroke-width="9" stroke-linecap="round" fill="none"/>' +
      scatter(r, 90, 62, 0, crumb('#fff3dc')),
  },
  bagels: {
    vessel: 'plate',
    // Rings have an outer radius of 42. The one at (-30, -24) is about 38 from the centre and so
    // reaches about 80, inside the clip at 100.
    fill: r =>
      put({ x: -30, y: -24 }, 0, ring('#b8742f', '#d99a4e', sesame)(r)) +
      put({ x: 30, y: 28 }, 0, ring('#b8742f', '#d99a4e', () => disc(1.6, '#2c211a'))(r)) +
      put(
        { x: 46, y: -38 },
        0,
        disc(20, '#fff') + disc(16, '#fdf6e8') + scatter(r, 9, 11, 5, () => disc(2, '#5f9e2f')),
      ),
  },
  doughnuts: {
    vessel: 'plate',
    fill: r =>
      put({ x: -38, y: -24 }, 0, ring('#d59a50', '#ff9dbb', sprinkle)(r)) +
      put({ x: 38, y: -22 }, 0, ring('#d59a50', '#5a2f19', sprinkle)(r)) +
      put({ x: 0, y: 44 }, 0, ring('#d59a50', '#fff6ea', () => disc(1.8, '#ffb04a'))(r)),
  },
  cookies: {
    vessel: 'plate',
    // The ring of cookies at 52 has inner edges at 24, so the middle cookie of radius 28 overlaps
    // them slightly and is painted last to lie on top.
    fill: r => slices(r, 5, cookie, 52) + put({ x: 0, y: 0 }, 0, cookie(r)),
  },
  cake: { vessel: 'plate', fill: scaled(1.15, cake) },
  tart: { vessel: 'plate', fill: tart },
  waffle: { vessel: 'plate', fill: waffle },
  custard: {
    vessel: 'bowl',
    fill: r =>
      disc(100, '#f6d98a') +
      disc(84, '#a8561a') +
      scatter(r, 40, 78, 8, x =>
        disc(between(x, 3, 11), x.pick(['#6f3210', '#c9762c', '#8a4315']), 'opacity=".55"'),
      ) +
      put({ x: 10, y: -8 }, 10, strawberry(r)) +
      put({ x: -14, y: 4 }, 0, blueberry(r)) +
      put({ x: 6, y: 18 }, 0, mint(r)),
  },
  riceSweets: {
    vessel: 'board',
    fill: r => scatter(r, 60, 76, 0, crumb('#fff3dc')) + scatter(r, 8, 54, 40, riceSweet),
  },
  beanIce: {
    vessel: 'bowl',
    fill: r =>
      whiteBowl(
        r,
        scatter(r, 90, 42, 5, redBean) +
          slices(r, 8, cube('#f3e2c4', '#fff'), 64) +
          put({ x: 0, y: -2 }, 0, scaled(0.7, scoop(['#fff3dc', '#f0dcb4']))(r)),
      ),
  },
  fruitIce: {
    vessel: 'bowl',
    // The fruit is chosen once, before scattering, so a bowl holds one kind. Choosing inside the
    // scattered piece would mix them.
    fill: r => {
      const fruit = r.chance(0.5) ? strawberry : cube('#ffab2e', '#ffd98a');
      return whiteBowl(
        r,
        scatter(r, 22, 66, 19, fruit) +
          put({ x: 0, y: 0 }, 0, cream(r)) +
          put({ x: 8, y: 10 }, 0, mint(r)),
      );
    },
  },
  iceCream: {
    vessel: 'bowl',
    // The first scoop has a fixed flavour; the other two each pick from their own pair of
    // palettes. With centres about 36 to 39 from the middle and a radius of 35, the scoops overlap
    // and stay well inside the bowl.
    fill: r =>
      disc(100, '#f6efe6') +
      put({ x: -32, y: -20 }, 0, scoop(['#fff0cf', '#f2d89a'])(r)) +
      put(
        { x: 34, y: -18 },
        0,
        scoop(
          r.pick([
            ['#f7a8b8', '#d9536f'],
            ['#a9c97a', '#7a9a4a'],
          ] as const),
        )(r),
      ) +
      put(
        { x: 0, y: 36 },
        0,
        scoop(
          r.pick([
            ['#6f432a', '#4a2814'],
            ['#b9adc9', '#6f5f8a'],
          ] as const),
        )(r),
      ) +
      put({ x: 2, y: -2 }, 0, mint(r)),
  },
  fruit: {
    vessel: 'bowl',
    fill: r => disc(100, '#e9e0d2') + scatter(r, 14, 64, 36, mandarin),
  },
} satisfies Record<string, Dish>;
