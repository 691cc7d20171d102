/*
 * Builds SVG markup for finger food, western dishes and bar food. Local pieces are combined with
 * shared ones by helpers that place, scatter or line them up, and the exported map pairs the
 * result with a vessel. Fill functions run with the random source of the table being drawn, so
 * portions vary in colour, tilt and position. The table code clips food to a circle of radius 100,
 * and what is written later lies on top.
 */
import {
  bar,
  between,
  chili,
  cube,
  disc,
  egg,
  friedPiece,
  halfEgg,
  leaf,
  mushroom,
  put,
  row,
  scaled,
  scallion,
  scatter,
  sesame,
  shrimp,
  slices,
  stick,
  under,
  type Dish,
  type Piece,
} from './pieces';

// Finger food, dishes eaten with knife and fork, and bar food.

const fry: Piece = random =>
  bar(
    between(random, 34, 50),
    7,
    random.pick(['#f2bd48', '#e8a933', '#fad06a']),
    1.5,
    'stroke="#c98a26" stroke-width=".8"',
  );

/**
 * Layers run from bottom to top. Lettuce discs of radius 10 placed at 50 reach 60, and the corners
 * of the cheese reach about 62, so both peek out from under the bun of radius 51. The lettuce
 * colour is picked per disc, which gives the ruffled edge its mixed greens.
 */
const burger: Piece = random =>
  under(disc(57, '#000')) +
  slices(random, 20, () => disc(10, random.pick(['#6fae3c', '#8cc653', '#5b9a2f'])), 50) +
  `<path d="M-44 -44H44V44H-44z" fill="#ffc53a" transform="rotate(${random.int(0, 80)})"/>` +
  disc(51, '#a85f20') +
  disc(48, '#d3862f') +
  disc(38, '#e8a552', 'cx="-6" cy="-8" opacity=".75"') +
  scatter(random, 30, 37, 9, () => '<ellipse rx="3.4" ry="2" fill="#fff1cf"/>');

const tomatoSlice: Piece = () => disc(11, '#c92f1c') + disc(9, '#ea5a3e') + disc(3, '#f9b59a');
/**
 * Returns markup directly instead of a piece, because nothing in it is random; pass the result to
 * `put` without calling it again.
 */
const dip = (color: string) => under(disc(19, '#000')) + disc(19, '#fff') + disc(15.5, color);

/** Half a sandwich, lying on its side so that the filling shows. */
const sandwich: Piece = random => {
  // The layers go from one crust to the other and pair by index with `heights`, so both lists need
  // the same length and order.
  const layers = [
    '#e3b36d',
    '#fbeccb',
    '#7db63f',
    '#e2512a',
    '#ffd25a',
    '#f0a3a0',
    '#fbeccb',
    '#e3b36d',
  ];
  // The heights add up to 63, and y starts at -31.5, so the stack is centred and ends at 31.5.
  // Changing a height means changing that start as well.
  const heights = [5, 12, 7, 8, 5, 9, 12, 5];
  let y = -31.5;
  const drawn = layers.map((fill, i) => {
    const height = heights[i] ?? 0;
    y += height;
    // Only the fillings, indexes 2 to 5, may stick out, by up to 4 on either side. Both bread and
    // crust layers keep a straight edge.
    const edge = i > 1 && i < 6 ? random.int(0, 4) : 0;
    // y has already moved past this layer, so its top is y minus its height. The extra 0.5 runs
    // under the next layer and hides hairline gaps between them.
    return `<rect x="${-40 - edge}" y="${y - height}" width="${80 + 2 * edge}" height="${height + 0.5}" rx="3" fill="${fill}"/>`;
  });
  return under(bar(82, 64, '#000', 6)) + drawn.join('');
};

/**
 * Six fillings sit at fixed steps of 16 along the shell, so none of it stays empty; height, angle
 * and kind are random. `pick` returns a piece, which is then called with the same random source.
 */
const taco: Piece = random =>
  `${under('<ellipse rx="62" ry="23"/>')}<ellipse rx="62" ry="23" fill="#e0a032"/><ellipse rx="59" ry="19" fill="#f6cd62"/><ellipse rx="54" ry="12" fill="#7a4526"/>${[
    -40, -24, -8, 8, 24, 40,
  ]
    .map(x =>
      put(
        { x, y: between(random, -4, 4) },
        random.int(0, 359),
        random.pick([leaf, tomatoSlice, cube('#8a4b2c', '#c08058'), () => bar(16, 5, '#fff6df')])(
          random,
        ),
      ),
    )
    .join('')}`;

/**
 * The rice is 56 wide and the topping 50, so 3 of rice shows at either end. The inner function
 * ignores the random source but keeps the form of a piece.
 */
const nigiri =
  (flesh: string, line: string): Piece =>
  () =>
    under(bar(54, 25, '#000', 11)) +
    bar(56, 24, '#fffdf7', 11) +
    bar(50, 25, flesh, 10) +
    `<path d="M-17 -12l7 24M-4 -12l7 24M9 -12l7 24" stroke="${line}" stroke-width="3" opacity=".8"/>`;

/**
 * The position in this list decides the place on the board: even indexes go left, odd ones right,
 * two to a row. Index 5 lands at (32, 37). A seventh entry would land at y 74, or 92.5 after the
 * scaling by 1.25, and be cut off by the edge.
 */
const nigiris = [
  nigiri('#ff8f5e', '#ffd0b5'),
  nigiri('#c9343a', '#e8757a'),
  nigiri('#fbeee6', '#f2b9a4'),
  nigiri('#ffd45c', '#f3b93a'),
  nigiri('#ff8f5e', '#ffd0b5'),
  nigiri('#f7b9a0', '#fff'),
];

/**
 * The shell outline appears in both the shadow and the shell, so the two paths have to change
 * together.
 */
const oyster: Piece = random =>
  `${under('<path d="M-30 8L-24 -14L-8 -26L8 -23L26 -12L31 6L16 24L-8 27L-24 22z"/>')}<path d="M-30 8L-24 -14L-8 -26L8 -23L26 -12L31 6L16 24L-8 27L-24 22z" fill="#6b6460" stroke="#6b6460" stroke-width="4" stroke-linejoin="round"/><path d="M-22 6Q-22 -17 2 -19T24 3Q15 19 -4 18T-22 6z" fill="#f3f1ea"/><path d="M-15 6Q-16 -8 -2 -10T17 0Q14 12 0 12T-15 6z" fill="#d8c9ac"/><path d="M-12 5Q-4 -6 12 -2" stroke="#fff" stroke-width="3" stroke-linecap="round" fill="none" opacity=".8"/>${put(
    { x: 2, y: 5 },
    0,
    scatter(random, 3, 6, 5, () => disc(1.8, '#3f8035')),
  )}`;

/**
 * Pieces alternate along the stick: even ones take the main colour with a highlight, odd ones are
 * narrower and pick a green or the main colour again. They are centred around -7 rather than 0, so
 * more bare stick is left at one end, like a handle.
 */
const skewer =
  ([color, light]: readonly [color: string, light: string]): Piece =>
  random =>
    under(bar(172, 5, '#000')) +
    bar(172, 4.5, '#d9b47c') +
    [-46, -20, 6, 32]
      .map((x, i) =>
        put(
          { x, y: 0 },
          between(random, -6, 6),
          i % 2 === 0
            ? bar(23, 22, color, 6) + bar(15, 5, light, 2, 'transform="translate(0 -5)"')
            : bar(16, 19, random.pick(['#e9f3c4', '#7db63f', color]), 5),
        ),
      )
      .join('');

/**
 * Main colour and highlight, in the order `skewer` takes them.
 */
const grilled = [
  ['#8a4b2c', '#c98a5c'],
  ['#c9762c', '#f0b066'],
] as const;

const steakSlice: Piece = () =>
  under(bar(17, 78, '#000', 7)) +
  bar(17, 78, '#5a2f1c', 7) +
  bar(13, 66, '#c9584c', 5) +
  bar(6, 58, '#e58a7a', 3);

/**
 * The dark band is painted after the rice and ends at y 29, level with the bottom edge. The sesame
 * is placed around y -14, above the band.
 */
const riceBall: Piece = random =>
  `${under('<path d="M0 -34Q8 -34 13 -25L34 14Q38 28 24 29H-24Q-38 28 -34 14L-13 -25Q-8 -34 0 -34z"/>')}<path d="M0 -34Q8 -34 13 -25L34 14Q38 28 24 29H-24Q-38 28 -34 14L-13 -25Q-8 -34 0 -34z" fill="#fffdf7"/><path d="M-15 2H15V29H-15z" fill="#26332a"/>${put({ x: 0, y: -14 }, 0, scatter(random, 8, 9, 4, sesame))}`;

const cheese: Piece = () =>
  `${under('<path d="M-20 14L18 14L18 -12z"/>')}<path d="M-20 14L18 14L18 -12z" fill="#f9c94a" stroke="#f0b42c" stroke-width="4" stroke-linejoin="round"/><circle cx="8" cy="7" r="3" fill="#d9982a"/>`;
const ham: Piece = () =>
  '<path d="M-22 4Q-16 -16 0 -10T22 -4Q16 14 0 10T-22 4z" fill="#c9463e"/><path d="M-16 2Q-8 -8 2 -4T17 -2" stroke="#f9c4b4" stroke-width="3.5" fill="none" stroke-linecap="round"/>';
const grape: Piece = () =>
  under(disc(8, '#000')) + disc(8, '#5f2a5a') + disc(2.4, '#b98ab5', 'cx="-2.5" cy="-3"');
/**
 * Plain markup rather than a piece, so it is passed to `put` as it is and looks the same each
 * time.
 */
const rosemary =
  '<path d="M-34 0H34" stroke="#4f6b34" stroke-width="3"/><path d="M-26 0l-6 -9M-14 0l-6 -10M-2 0l-6 -10M10 0l-6 -10M22 0l-6 -9M-26 0l-6 9M-14 0l-6 10M-2 0l-6 10M10 0l-6 10M22 0l-6 9" stroke="#6b8f47" stroke-width="3.4" stroke-linecap="round"/>';

/**
 * `satisfies` keeps the exact keys for the dish names. Being in this map also means western
 * cutlery in the table code, unless the name is listed there as an exception.
 */
export const worldFood = {
  burger: {
    vessel: 'board',
    // The fries come first so that the burger covers the end of the heap. The dip at (12, 66)
    // reaches about 86 from the centre, inside the clip at 100.
    fill: r =>
      put({ x: 48, y: 4 }, 74, scatter(r, 26, 36, 5, fry)) +
      put({ x: -26, y: -8 }, 0, burger(r)) +
      put({ x: 12, y: 66 }, 0, dip('#c9281c')),
  },
  fries: {
    vessel: 'board',
    // About half of the portions carry two fried pieces on top. The dip comes last so that no fry
    // lies across it.
    fill: r =>
      scatter(r, 58, 62, 4, fry) +
      (r.chance(0.5)
        ? put({ x: -24, y: -18 }, 20, friedPiece(r)) + put({ x: -4, y: 12 }, 80, friedPiece(r))
        : '') +
      put({ x: 44, y: 40 }, 0, dip(r.pick(['#c9281c', '#fff3c9']))),
  },
  sandwich: {
    vessel: 'board',
    fill: scaled(
      1.2,
      r => put({ x: -8, y: -35 }, -8, sandwich(r)) + put({ x: 8, y: 35 }, 5, sandwich(r)),
    ),
  },
  taco: {
    vessel: 'plate',
    // The tacos are 44 apart and their shells 46 high, so neighbours overlap by about 2 and the
    // lower one lies in front. Opposite tilts of 3 degrees spread the outer two a little.
    fill: r => put({ x: 0, y: -44 }, -3, taco(r)) + taco(r) + put({ x: 0, y: 44 }, 3, taco(r)),
  },
  steak: {
    vessel: 'iron',
    // The dark disc fills the pan to the edge of the clip. The 17 given to `row` matches the width
    // of a slice, so the cuts lie close together like one carved steak.
    fill: r =>
      disc(100, '#2a2a2c') +
      put({ x: -4, y: -14 }, 14, row(r, 7, 17, steakSlice)) +
      put({ x: -36, y: 58 }, -16, rosemary) +
      put({ x: 34, y: 56 }, 0, scatter(r, 4, 20, 20, tomatoSlice)) +
      put({ x: 64, y: -34 }, 0, scatter(r, 3, 16, 18, mushroom)),
  },
  sushi: {
    vessel: 'board',
    fill: scaled(
      1.25,
      r =>
        nigiris
          .map((piece, i) =>
            put({ x: i % 2 === 0 ? -32 : 32, y: (Math.floor(i / 2) - 1) * 37 }, -14, piece(r)),
          )
          .join('') + put({ x: 6, y: 68 }, 0, disc(6, '#9ccc54')),
    ),
  },
  oysters: {
    vessel: 'plate',
    // The oysters sit around the plate at 60, leaving room for the yellow disc of radius 19 in the
    // middle. The pale chips are drawn before them so that the shells rest on the ice.
    fill: r =>
      disc(96, '#e6eef2') +
      scatter(r, 60, 90, 6, () => bar(13, 11, '#fff', 3, 'opacity=".8"')) +
      slices(r, 7, oyster, 60) +
      disc(19, '#f0c419') +
      disc(16, '#fbe573'),
  },
  skewers: {
    vessel: 'plate',
    // A skewer is drawn lying flat, so it is turned by 90 degrees inside the row. The palette is
    // picked within the callback, which lets neighbouring skewers differ.
    fill: r =>
      row(r, 4, 33, x => put({ x: 0, y: 0 }, 90, skewer(x.pick(grilled))(x))) +
      scatter(r, 40, 70, 6, sesame),
  },
  eggs: {
    vessel: 'iron',
    fill: r =>
      disc(100, '#2f2f31') +
      disc(90, r.pick(['#c9391a', '#3a3a3d'])) +
      scatter(r, 3, 44, 52, scaled(1.5, egg)) +
      scatter(r, 26, 80, 12, scallion),
  },
  riceBalls: { vessel: 'plate', fill: r => slices(r, 3, riceBall, 54) },
  garlicShrimp: {
    vessel: 'iron',
    // Painted from the bottom up: two tones of oil, shrimp, garlic, chili, then leaves. Moving the
    // shrimp later would bury the small pieces, since the shrimp are enlarged by 1.35.
    fill: r =>
      disc(100, '#b8781f') +
      disc(76, '#e3ac4a', 'opacity=".6"') +
      scatter(r, 9, 66, 34, scaled(1.35, shrimp)) +
      scatter(
        r,
        12,
        76,
        16,
        () => '<ellipse rx="8" ry="5.5" fill="#f6e3b0" stroke="#c99a4c" stroke-width="1.6"/>',
      ) +
      scatter(r, 6, 70, 24, chili('#d8281a')) +
      scatter(r, 8, 76, 20, leaf),
  },
  cheeseBoard: {
    vessel: 'board',
    // Four groups, each scattered or lined up around its own centre in one quarter of the board,
    // which keeps the kinds apart.
    fill: r =>
      put({ x: -34, y: -32 }, 0, scatter(r, 5, 32, 26, cheese)) +
      put({ x: 36, y: -28 }, 0, scatter(r, 7, 32, 19, ham)) +
      put({ x: -32, y: 38 }, 0, scatter(r, 11, 26, 13, grape)) +
      put(
        { x: 34, y: 40 },
        -20,
        row(r, 5, 11, () => under(disc(17, '#000')) + disc(17, '#d9a55c') + disc(13, '#f0ca8a')),
      ),
  },
  lunchBox: {
    vessel: 'plate',
    // Rice fills a disc of radius 50 to the left, and the other foods are grouped around it. The
    // disc reaches about 84 from the centre, so it stays clear of the clip edge.
    fill: r =>
      put({ x: -34, y: -4 }, 0, disc(50, '#fffdf7') + scatter(r, 26, 40, 6, sesame)) +
      put(
        { x: 40, y: -42 },
        10,
        row(
          r,
          3,
          22,
          () =>
            under(bar(20, 30, '#000', 8)) + bar(20, 30, '#f9d24a', 8) + bar(8, 18, '#fbe58a', 4),
        ),
      ) +
      put({ x: 46, y: 18 }, 0, scatter(r, 5, 24, 22, cube('#9b5a36', '#d59a6b'))) +
      put({ x: 6, y: 62 }, 0, scatter(r, 40, 24, 0, stick(['#3f8035', '#57a043'], 22))) +
      put({ x: -44, y: 56 }, 0, halfEgg(r)),
  },
} satisfies Record<string, Dish>;
