/*
 * Composes a banner as SVG strings: text on the left, two icons on the right, over a coloured
 * ground with faint circles. drawBanner picks one event and uses it to fill in whatever the given
 * name leaves open, then joins the parts into the single front layer of a Scene. Positions and
 * sizes are fractions of width and height, so the layout scales with the picture.
 */
import type { Random } from '../data/random';
import { drawIcon } from './drawing';
import type { Scene } from './paint';
import { ellipse, fitText, text } from './shapes';

const events = [
  ['이번 주말, 어디 갈까?', '동네 사람들이 고른 빙수 맛집', ['shaved-ice', 'strawberry']],
  ['리뷰 한 줄이면 충분해요', '첫 리뷰를 남기면 배지를 드려요', ['steaming-bowl', 'beer-mug']],
  ['빵지순례 지도', '소금빵이 맛있는 집 30곳', ['croissant', 'bread']],
  ['퇴근길 한 잔', '혼자 가도 좋은 바를 모았어요', ['cocktail-glass', 'olive']],
  ['국물이 생각나는 날', '뜨끈한 국밥집 순위', ['pot-of-food', 'cooked-rice']],
] as const;
/** The drawings for the titles of the sandbox's own banners. */
const drawingsOf: Record<string, readonly [string, string]> = {
  '칼국수 지도 만들기': ['steaming-bowl', 'round-pushpin'],
  '첫 리뷰를 남겨 보세요': ['memo', 'glowing-star'],
  '누비코 소식 모아 보기': ['newspaper', 'speech-balloon'],
  '우리 동네 맛집 랭킹': ['trophy', 'fork-and-knife'],
};
const grounds = ['#FF7B27', '#24533f', '#31354f', '#c9553d', '#f2b632', '#4a7c8c'];

/** An event banner with its title and drawings. */
export function drawBanner(name: string, random: Random, width: number, height: number): Scene {
  const [usual, explanation, drawings] = random.pick(events);
  const title = name === '' ? usual : name;
  // A name listed in drawingsOf brings its own icons; any other name borrows those of the picked
  // event, so the pick is needed even when a title is given.
  const [main, beside] = drawingsOf[name] ?? drawings;
  const circles = [0, 1, 2].map(
    i =>
      `<circle cx="${width * (0.7 + i * 0.12)}" cy="${height * random.next()}" r="${height * (0.35 + i * 0.2)}" fill="#fff" opacity=".09"/>`,
  );
  const white = { fill: '#fff', weight: 500 } as const;
  // The order is the paint order: the ground comes first, and the main icon last because it may
  // overlap the one beside it.
  const front = [
    `<path d="M0 0h${width}v${height}H0z" fill="${random.pick(grounds)}"/>`,
    ...circles,
    text(width * 0.06, height * 0.5, title, {
      ...white,
      weight: 800,
      size: fitText(title, width * 0.56, height * 0.17),
    }),
    name === ''
      ? text(width * 0.06, height * 0.7, explanation, { ...white, size: height * 0.095 })
      : '',
    ellipse(width * 0.8, height * 0.86, width * 0.16, height * 0.05, '#000', 'opacity=".2"'),
    drawIcon(beside, { x: width * 0.91, y: height * 0.86, size: height * 0.4 }).svg,
    drawIcon(main, { x: width * 0.77, y: height * 0.88, size: height * 0.72 }).svg,
  ].join('');
  return { width, height, front };
}
