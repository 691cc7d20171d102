/*
 * Builds the menu as SVG on a card with fixed coordinates, then shifts, tilts and scales that card
 * onto the middle of a table scene. The dishes come from the place data; paper, title, tilt and
 * cutlery side come from the random source passed in. The order of those draws is part of the
 * picture, so moving one changes what a given seed produces.
 */
import { placeKinds, type PlaceKind } from '../data/kinds';
import type { Random } from '../data/random';
import type { Scene } from './paint';
import { box, fitText, text } from './shapes';
import { drawCutlery, drawTableTop, light, place } from './table';

const papers = [
  { ground: '#2b3330', text: '#fdf6e3', accent: '#ffd479', clip: '#d9b45c' },
  { ground: '#fffaf0', text: '#3a2a1e', accent: '#d4511e', clip: '#3a2a1e' },
  { ground: '#f3e9d6', text: '#2c2c2c', accent: '#24533f', clip: '#24533f' },
  { ground: '#5a2418', text: '#fff2df', accent: '#ffb067', clip: '#d9b45c' },
  { ground: '#ffffff', text: '#222222', accent: '#FF6300', clip: '#9a9da1' },
];

/**
 * An array price is written from its first number, so one starting with 8000 gives "8,000~". That
 * is already text, which the last toLocaleString leaves alone; a plain 8000 becomes "8,000" there.
 */
function writePrice(price: PlaceKind['menu'][number][1]): string {
  if (price === '시가') return price;
  const lowest = Array.isArray(price) ? `${price[0].toLocaleString('ko-KR')}~` : price;
  return lowest.toLocaleString('ko-KR');
}

/**
 * A menu card on a table, for the kind of place with this `subtype`, or a random kind if that has too few dishes.
 * The card is narrow and centred, because lists crop photos to upright tiles.
 */
export function drawMenuCard(
  subtype: string,
  random: Random,
  width: number,
  height: number,
): Scene {
  const serving = placeKinds.filter(({ menu }) => menu.length > 3);
  const kind = serving.find(other => other.subtype === subtype) ?? random.pick(serving);
  const paper = random.pick(papers);
  // The card is 600 wide and 800 high.
  const lines = kind.menu.slice(0, 6).map(([name, price], i, { length }) => {
    // Four to six rows share 560 units below the title. With six, a step is 93.3 and the baselines
    // run from about 248 to 715, inside the card's 800.
    const step = 560 / length;
    const y = 190 + step * (i + 0.62);
    const cost = writePrice(price);
    const style = { fill: paper.text, weight: 800 } as const;
    // The price takes 24 units per character from the name's 484: "8,000" leaves 364, so ten
    // Korean letters shrink to about 40.
    return (
      text(48, y, name, { ...style, size: fitText(name, 484 - cost.length * 24, 44) }) +
      text(552, y, cost, { ...style, fill: paper.accent, size: 40, anchor: 'end' }) +
      (i === 0 ? '' : box(48, y - step * 0.62, 504, 2, paper.text, 'opacity=".2"'))
    );
  });
  const title = random.pick(['메뉴', '차림표', '메뉴판', 'MENU']);
  const card = [
    box(8, 14, 600, 800, '#000', 'rx="16" opacity=".2"'),
    box(3, 6, 600, 800, '#000', 'rx="16" opacity=".25"'),
    box(0, 0, 600, 800, paper.ground, 'rx="14"'),
    text(300, 136, title, { size: 68, fill: paper.accent, weight: 800, anchor: 'middle' }),
    box(210, -18, 180, 46, '#000', 'rx="10" opacity=".25"'),
    box(210, -24, 180, 46, paper.clip, 'rx="10"'),
    ...lines,
  ].join('');

  const unit = Math.min(width, height);
  const scale = unit / 900;
  const turn = random.pick([-3, -2, 0, 1, 2]);
  // At 1080 by 810 the untilted card covers x 270 to 810, and the cutlery goes to about 880 or 70,
  // beside it.
  const right = random.chance(0.6);
  const front = [
    `<defs>${light}</defs>`,
    drawTableTop(random, width, height),
    place(
      width / 2 + unit * (right ? 0.42 : -0.58),
      height / 2 - unit * 0.26,
      unit / 800,
      random.int(-7, 9),
      drawCutlery('korean', random),
    ),
    `<g transform="translate(${width / 2} ${height / 2}) rotate(${turn}) scale(${scale}) translate(-300 -396)">${card}</g>`,
    box(0, 0, width, height, 'url(#sun)'),
  ].join('');
  return { width, height, front };
}
