/*
 * Composes a table seen from above as one SVG scene. drawTable chooses the size and position of
 * the main dish, asks findSetting what goes with it, and stacks table top, companions, cutlery,
 * dish and a final wash of light. serve joins a dish's food with its vessel, in units where the
 * food has radius 100, and place moves, scales and turns such a drawing into picture coordinates.
 * Shadows and shading refer to gradients by id, so the markup needs the definitions in `light`
 * within the same picture.
 */
import type { Random } from '../data/random';
import { drinks } from './drinks';
import { meals, sideDishes } from './meals';
import type { Scene } from './paint';
import type { Dish, Vessel } from './pieces';
import { sweets } from './sweets';
import { worldFood } from './worldFood';

/**
 * On equal keys the later map wins silently, so a dish name has to be unique across the four maps.
 */
export const dishes = { ...meals, ...worldFood, ...sweets, ...drinks };
export type DishName = keyof typeof dishes;

/**
 * The first two tones alternate between planks and the third draws joints and grain. A cutting
 * board uses the first and third.
 */
const woods = [
  ['#b98350', '#a8723f', '#7b4d26'],
  ['#8b5a35', '#7c4d2b', '#532f17'],
  ['#d9b48a', '#cfa679', '#a47b50'],
  ['#5b3d2a', '#4f3322', '#2f1c11'],
  ['#e9dccb', '#e0d0bb', '#bfa98d'],
] as const;

const clays = ['#fbfaf7', '#f3ece1', '#dfe7e4', '#e6d3bf', '#fdfdfb', '#8fa7a3', '#40444a'];
/**
 * Each pair is the cup, then its saucer.
 */
const cups = [
  ['#ffffff', '#f4efe8'],
  ['#e9c9a9', '#f6e9da'],
  ['#3f5a55', '#5b7771'],
  ['#f3f3f1', '#c96f45'],
] as const;
const metals = [
  ['#c9ccd0', '#f7f8fa'],
  ['#8a5a34', '#b98254'],
  ['#d9b45c', '#f7e3a6'],
] as const;

/** A table top: wooden planks, or a plain cloth or stone. */
export function drawTableTop(random: Random, width: number, height: number): string {
  // A plain top returns early, before any wood or plank size is chosen.
  if (random.chance(0.25)) {
    const fill = random.pick(['#e9e4dc', '#3d4347', '#cfd8d3', '#f2e3d3', '#5f6f64']);
    return `<path d="M0 0h${width}v${height}H0z" fill="${fill}"/>`;
  }
  const [light, other, dark] = random.pick(woods);
  const plank = random.int(170, 260);
  // As long as the picture's diagonal, so that the planks reach the corners at any angle. They must not be
  // longer: the renderer fails on transparent shapes far outside the picture.
  const half = Math.hypot(width, height) / 2;
  let planks = '';
  // The start is shifted left by up to one plank, so the joints vary while the left edge stays
  // covered. For 800 by 600, half is 500; with planks of 200 and a shift of 50, x runs -550, -350
  // and so on to 450, giving six planks that end at 650.
  for (let x = -half - random.int(0, plank), i = 0; x < half; x += plank, i += 1) {
    planks += `<path d="M${x} ${-half}h${plank}v${2 * half}h${-plank}z" fill="${i % 2 === 0 ? light : other}"/>`;
    planks += `<path d="M${x} ${-half}v${2 * half}" stroke="${dark}" stroke-width="4" stroke-opacity=".6"/>`;
    for (let grain = 0; grain < 5; grain += 1) {
      // Grain starts at least 10 from a joint. The curve bends by half the offset of its control
      // point, so by at most 12.
      const at = x + random.int(10, plank - 10);
      planks += `<path d="M${at} ${-half}Q${at + random.int(-24, 24)} 0 ${at} ${half}" stroke="${dark}" fill="none" stroke-width="${random.int(1, 4)}" stroke-opacity=".16"/>`;
    }
  }
  // The planks are built around the origin, so they are turned first and then moved to the middle
  // of the picture. Listing 0 twice makes straight planks more likely.
  return `<g transform="translate(${width / 2} ${height / 2}) rotate(${random.pick([0, 0, 90, 8, -10])})">${planks}</g>`;
}

/**
 * `more` is appended as raw attributes and must not repeat `r` or `fill`, since a duplicate
 * attribute is invalid in XML.
 */
const disc = (radius: number, fill: string, more = '') =>
  `<circle r="${radius}" fill="${fill}" ${more}/>`;
/**
 * The gradient scales with the circle and fades over its outer 22 percent, so a radius of 134
 * stays dark to about 105. The offset puts the shadow to the lower right.
 */
const shadow = (radius: number) => disc(radius, 'url(#soft)', 'cx="8" cy="13"');
/**
 * `width` is how far the rim extends beyond the food. It paints a full disc, not a ring, so it
 * belongs below the food. With width 13 the disc has radius 113 and the edge line lies at 111.
 */
const rim = (color: string, edge: string, width: number) =>
  disc(100 + width, color) +
  disc(98 + width, 'none', `stroke="${edge}" stroke-width="3" opacity=".7"`);

/** The rim of a glass. */
const clear = `${disc(108, '#fff', 'opacity=".55"')}${disc(107, 'none', 'stroke="#fff" stroke-width="2.5" opacity=".9"')}`;

/** The vessel below the food and its parts above the food, which fills a circle of radius 100. */
const vessels: Record<Vessel, (random: Random) => [below: string, above: string]> = {
  // The handles are one bar across the whole pot. The rim covers it up to radius 115, leaving 17
  // visible at either end.
  pot: () => [
    `${shadow(134)}<path d="M-132 -20h264v40h-264z" fill="#26221f"/>${rim('#332c28', '#5b504a', 15)}`,
    disc(100, 'url(#shade)'),
  ],
  iron: () => [
    shadow(134) + rim('#1f1f21', '#4c4c50', 10),
    disc(100, 'url(#gloss)', 'opacity=".5"'),
  ],
  bowl: random => [shadow(135) + rim(random.pick(clays), '#fff', 13), disc(100, 'url(#shade)')],
  plate: random => [
    `${shadow(152)}${disc(128, random.pick(clays))}${disc(100, '#000', 'opacity=".05"')}${disc(127, 'none', 'stroke="#fff" opacity=".5" stroke-width="2.5"')}`,
    '',
  ],
  // The handle starts at x 100, inside the board's radius of 122, and the board is painted over
  // it, which hides the joint at whichever angle is picked.
  board: random => {
    const [light, , dark] = random.pick(woods);
    return [
      `${shadow(146)}<path d="M100 -15h62a15 15 0 0 1 0 30h-62z" fill="${light}" transform="rotate(${random.pick([40, 130, 220])})"/>${disc(122, light)}${disc(121, 'none', `stroke="${dark}" stroke-width="3" opacity=".5"`)}${disc(84, 'none', `stroke="${dark}" stroke-width="3" opacity=".14"`)}${disc(48, 'none', `stroke="${dark}" stroke-width="4" opacity=".14"`)}`,
      '',
    ];
  },
  // The disc below the shadow is what the glass stands on, so it has to come first to receive the
  // shadow.
  glass: random => [
    disc(128, random.pick(['#d9b48a', '#3d4347', '#f3ece1'])) + shadow(122) + clear,
    disc(100, 'url(#shade)', 'opacity=".7"'),
  ],
  mug: random => [
    `${shadow(122)}<path d="M90 -34h40a26 26 0 0 1 26 26v16a26 26 0 0 1 -26 26h-40" fill="none" stroke="#eef3f5" stroke-width="17" opacity=".85" transform="rotate(${random.int(-50, 50)})"/>${clear}`,
    disc(100, 'url(#shade)', 'opacity=".5"'),
  ],
  brass: () => [shadow(132) + rim('#d9a93f', '#fbe9a8', 12), disc(100, 'url(#shade)')],
  // The rim is painted after the handle and hides its inner end. The saucer and its shading come
  // before both.
  cup: random => {
    const [cup, saucer] = random.pick(cups);
    const handle = `<path d="M96 -16h52a16 16 0 0 1 0 32h-52z" fill="${cup}" transform="rotate(${random.int(-60, 60)})"/>`;
    return [
      `${shadow(172)}${disc(146, saucer)}${disc(146, 'url(#shade)', 'opacity=".35"')}${handle}${rim(cup, '#fff', 10)}`,
      disc(100, 'url(#shade)'),
    ];
  },
};

/**
 * These vessels are drawn smaller as the main dish, and their contents turn only slightly.
 */
const small = new Set<Vessel>(['cup', 'glass', 'mug', 'brass']);

/**
 * Only the food is turned; the parts above it stay fixed, so the shading of the vessel keeps its
 * direction. A table can hold two clip paths with the id `inside`. That works because both are the
 * same circle, measured in the coordinates of the group that uses it, so keep them identical.
 */
function serve(dish: DishName, random: Random): string {
  const { vessel, fill }: Dish = dishes[dish];
  const [below, above] = vessels[vessel](random);
  const turn = small.has(vessel) ? random.int(-35, 35) : random.int(0, 359);
  return `${below}<clipPath id="inside"><circle r="100"/></clipPath><g clip-path="url(#inside)"><g transform="rotate(${turn})">${fill(random)}</g></g>${above}`;
}

type Cutlery = 'korean' | 'western' | 'none';

/**
 * Draws in its own units with the origin at the top left and a length of about 420. Chopsticks end
 * at x 28 and the spoon starts at 29.5, so they lie side by side without touching.
 */
export function drawCutlery(cutlery: Cutlery, random: Random): string {
  if (cutlery === 'none') return '';
  const [fill, light] = random.pick(metals);
  const chopstick = (x: number) =>
    `<path d="M${x} 0h11l-2 420h-7z" fill="${fill}"/><path d="M${x + 3} 2h2v410h-2z" fill="${light}"/>`;
  const spoon = `<path d="M55 120h9l3 300h-15z" fill="${fill}"/><ellipse cx="59.5" cy="66" rx="30" ry="62" fill="${fill}"/><ellipse cx="59.5" cy="68" rx="23" ry="52" fill="${light}" opacity=".55"/>`;
  const fork = `<path d="M0 0h7v74h8V0h7v74h8V0h7v90q0 34 -13 42l4 288h-19l4 -288Q0 124 0 90z" fill="${fill}"/>`;
  const knife = `<path d="M58 200V24q0 -24 20 -24v200zM60 200h16l3 220h-21z" fill="${fill}"/><path d="M74 6v190" stroke="${light}" stroke-width="3"/>`;
  const pieces =
    cutlery === 'western'
      ? fork + knife
      : chopstick(0) + chopstick(17) + (random.chance(0.7) ? spoon : '');
  // The shadow is the same drawing with its colours turned black. The pattern expects double
  // quotes and leaves `stroke-width` alone. It would also turn `fill="none"` black, so an unfilled
  // shape added above would cast a solid shadow.
  const shade = pieces.replaceAll(/(fill|stroke)="[^"]+"/g, '$1="#000"');
  return `<g opacity=".28" transform="translate(7 10)">${shade}</g>${pieces}`;
}

/** The gradients for the shading of everything on a table. */
export const light =
  '<radialGradient id="soft"><stop offset=".78" stop-opacity=".5"/><stop offset="1" stop-opacity="0"/></radialGradient><radialGradient id="shade" cx=".54" cy=".56" r=".52"><stop offset=".74" stop-opacity="0"/><stop offset="1" stop-opacity=".42"/></radialGradient><linearGradient id="gloss" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".4"/><stop offset=".45" stop-color="#fff" stop-opacity="0"/></linearGradient><linearGradient id="sun" x2="1" y2="1"><stop stop-color="#ffe2b0" stop-opacity=".42"/><stop offset=".55" stop-color="#ffd9a0" stop-opacity="0"/><stop offset="1" stop-color="#2a1408" stop-opacity=".34"/></linearGradient>';

/**
 * SVG applies the transforms from right to left: content is turned and scaled about its own
 * origin, then moved. `left` and `top` are therefore where the origin lands, which is the centre
 * for a dish but a corner for cutlery.
 */
export const place = (left: number, top: number, scale: number, turn: number, content: string) =>
  `<g transform="translate(${left.toFixed(0)} ${top.toFixed(0)}) scale(${scale.toFixed(3)}) rotate(${turn})">${content}</g>`;

/**
 * Exceptions in worldFood that keep the Korean cutlery.
 */
const eastern = new Set<DishName>(['sushi', 'skewers', 'riceBalls', 'lunchBox', 'oysters']);
/**
 * Dishes outside worldFood that still get a knife and fork.
 */
const western = new Set<DishName>(['pizza', 'creamPasta', 'tomatoPasta', 'saladBowl', 'curry']);

/** The cutlery for a dish, and what may stand beside it; without `extras` these are side dishes. */
function findSetting(dish: DishName): { cutlery: Cutlery; extras?: DishName[] } {
  if (dish in sweets) return { cutlery: 'none', extras: ['latte', 'coffee', 'tea'] };
  // Tested before the drinks as a whole, so that these get bar food rather than pastry.
  if (dish === 'beer' || dish === 'wine' || dish === 'highball') {
    return { cutlery: 'none', extras: ['fries', 'cheeseBoard', 'garlicShrimp'] };
  }
  if (dish in drinks || dish === 'latte') {
    return { cutlery: 'none', extras: ['cookies', 'croissants', 'cake'] };
  }
  // A burger is in worldFood and gets western cutlery; sushi is too, but `eastern` lets it fall
  // through to the last return.
  if (western.has(dish) || (dish in worldFood && !eastern.has(dish))) {
    return { cutlery: 'western', extras: ['juice', 'wine', 'beer'] };
  }
  return { cutlery: 'korean' };
}

/** A table seen from above, with a dish, cutlery and side dishes or drinks. */
export function drawTable(dish: DishName, random: Random, width: number, height: number): Scene {
  const { vessel }: Dish = dishes[dish];
  // The shorter side sets the scale, so the dish fits both ways. With `next()` from 0 to 1, a
  // picture of 1000 by 800 gives a radius of 288 to 360, or about 219 to 274 for a small vessel.
  const radius =
    Math.min(width, height) * (0.36 + random.next() * 0.09) * (small.has(vessel) ? 0.76 : 1);
  const x = width * (0.44 + random.next() * 0.12);
  const y = height * (0.46 + random.next() * 0.1);
  const { cutlery, extras } = findSetting(dish);
  const isCutleryRight = random.chance(0.75);

  /** Places something diagonally beside the dish, at one of the four corners. */
  const beside = (corner: number, factor: number, scale: number, content: string) => {
    const distance = radius * (factor + random.next() * 0.25);
    // As y grows downwards, corner 0 is lower right, 1 lower left, 2 upper left and 3 upper right,
    // each varied by up to 14 degrees.
    const turn = (45 + corner * 90 + random.int(-14, 14)) * (Math.PI / 180);
    const [left, top] = [x + Math.cos(turn) * distance, y + Math.sin(turn) * distance];
    return place(left, top, (radius / 100) * scale, random.int(0, 90), content);
  };
  const sideDish = () =>
    `${shadow(122)}<circle r="100" fill="${random.pick(['#fdfbf7', '#efe6d8', '#dfe7e4', '#f6f1ea'])}"/><circle r="78" fill="#000" opacity=".06"/>${random.pick(sideDishes)(random)}`;
  // A single companion goes to the side away from the cutlery: corners 1 and 2 are left, 0 and 3
  // right. Side dishes may use any corner, so one can end up partly under the cutlery, which is
  // painted later.
  const besideDish = extras
    ? beside(
        random.pick(isCutleryRight ? [1, 2] : [0, 3]),
        1.95,
        0.58,
        serve(random.pick(extras), random),
      )
    : random
        .some([0, 1, 2, 3], random.int(2, 4))
        .map(corner => beside(corner, 1.72, 0.46, sideDish()))
        .join('');
  // At this scale the cutlery is about 1.8 radii long, so starting 0.9 above the centre lines it
  // up with the dish. The spoon's far edge at 89.5 adds about 0.38 radii, which is why the left
  // offset is 1.85 and the right one 1.5: both leave a similar gap to the dish.
  const tools = place(
    isCutleryRight ? x + radius * 1.5 : x - radius * 1.85,
    y - radius * 0.9,
    radius / 235,
    random.int(-7, 9),
    drawCutlery(cutlery, random),
  );
  // The string order is the stacking order, with the main dish over its companions and the light
  // over everything. Dividing by 112 rather than 100 makes the food slightly smaller than
  // `radius`, and a plate of 128 reaches about 1.14 times `radius`.
  const front = `<defs>${light}</defs>${drawTableTop(random, width, height)}${besideDish}${tools}${place(x, y, radius / 112, 0, serve(dish, random))}<path d="M0 0h${width}v${height}H0z" fill="url(#sun)"/>`;
  return { width, height, front };
}
