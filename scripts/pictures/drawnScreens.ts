import { createRandom } from '../../sandbox/data/random';
import { drawDish } from '../../sandbox/pictures/dishes';
import { paint } from '../../sandbox/pictures/paint';
import { drawPortrait } from '../../sandbox/pictures/portrait';
import { box, text } from '../../sandbox/pictures/shapes';
import { readOutline } from './iconSets';
import { mapPins } from './mapPins';

// Stand-ins for the welcome slides until there are screenshots: screens 390 wide and 780 high.

const orange = '#FF6300';
const dark = '#333333';
const gray = '#898887';
const light = '#F2F1F1';

const bold = (x: number, y: number, content: string, size: number, fill = dark, anchor = 'start') =>
  text(x, y, content, { size, fill, weight: 800, anchor });
const plain = (x: number, y: number, content: string, size = 13, fill = gray, anchor = 'start') =>
  text(x, y, content, { size, fill, weight: 500, anchor });
const icon = (name: string, x: number, y: number, size: number, fill: string) =>
  `<path d="${readOutline(name)}" fill="${fill}" transform="translate(${x} ${y}) scale(${size / 24})"/>`;
const stars = (x: number, y: number, count: number) =>
  [0, 1, 2, 3, 4]
    .map(i => icon('star', x + i * 17, y, 17, i < count ? orange : '#E6E5E4'))
    .join('');

let clips = 0;
function picture(
  jpeg: Buffer,
  x: number,
  y: number,
  width: number,
  height: number,
  round = 8,
): string {
  clips += 1;
  return `<clipPath id="clip${clips}"><rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}"/></clipPath><image clip-path="url(#clip${clips})" x="${x}" y="${y}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice" xlink:href="data:image/jpeg;base64,${jpeg.toString('base64')}"/>`;
}
async function photo(
  dish: string,
  x: number,
  y: number,
  width: number,
  height: number,
): Promise<string> {
  const scene = drawDish(dish, createRandom(dish.length * 31 + x + y), 900, (900 * height) / width);
  return picture(await paint(scene, width * 2.4, 'image/jpeg'), x, y, width, height);
}
const face = async (seed: string, x: number, y: number, size: number) =>
  picture(
    await paint(
      drawPortrait(seed, createRandom(seed.length * 7 + x + y)),
      size * 2.4,
      'image/jpeg',
    ),
    x,
    y,
    size,
    size,
    size / 2,
  );

function chips(y: number, labels: string[], chosen: number): string {
  let x = 16;
  return labels
    .map((label, i) => {
      const width = label.length * 13 + 26;
      const on = i < chosen;
      const chip =
        box(x, y, width, 34, on ? orange : '#fff', `rx="17" stroke="${on ? orange : '#E6E5E4'}"`) +
        text(x + width / 2, y + 22, label, {
          size: 14,
          fill: on ? '#fff' : dark,
          weight: on ? 800 : 500,
          anchor: 'middle',
        });
      x += width + 8;
      return chip;
    })
    .join('');
}

const searchBar = (content: string) =>
  box(16, 62, 358, 48, '#fff', 'rx="24" stroke="#E6E5E4"') +
  icon('search', 30, 74, 24, orange) +
  plain(62, 92, content, 16, content.endsWith('검색') ? '#A8A7A6' : dark);

async function drawMap(): Promise<string> {
  const streets =
    [-40, 60, 150, 255, 350].map(x => `M${x} 0l70 780`).join('') +
    [130, 240, 330, 450, 560].map(y => `M0 ${y}l390 -60`).join('');
  const lanes =
    [10, 105, 205, 300].map(x => `M${x} 0l70 780`).join('') +
    [185, 285, 390, 505].map(y => `M0 ${y}l390 -60`).join('');
  const pin = (x: number, y: number, rank: number, chosen = false) =>
    `<g transform="translate(${x} ${y}) scale(${chosen ? 1.15 : 0.85})">${chosen ? mapPins.search_selected : mapPins.search}${bold(24, 38.5, String(rank), 16, chosen ? '#FFA064' : '#fff', 'middle')}</g>`;
  return [
    box(0, 0, 390, 780, '#eef0e6'),
    box(236, 150, 96, 84, '#cfe3bd', 'rx="14" transform="rotate(-8 280 190)"'),
    box(40, 420, 80, 66, '#cfe3bd', 'rx="14" transform="rotate(-8 80 450)"'),
    `<path d="${lanes}" stroke="#fff" stroke-width="5"/><path d="${streets}" stroke="#fff" stroke-width="13"/>`,
    '<path d="M0 640q120 -70 220 -20t170 -40v200H0z" fill="#bfdcec"/>',
    pin(52, 190, 4),
    pin(300, 250, 7),
    pin(118, 400, 5),
    pin(244, 430, 2),
    pin(30, 320, 9),
    pin(306, 130, 12),
    pin(170, 262, 1, true),
    pin(210, 160, 3),
    searchBar('장소, 지역, 메뉴 검색'),
    chips(122, ['한식', '카페', '고깃집', '베이커리'], 0),
    box(14, 560, 362, 132, '#fff', 'rx="16"'),
    await photo('된장찌개', 26, 572, 108, 108),
    text(148, 596, '1위', { size: 15, fill: orange, weight: 800 }),
    bold(176, 596, '소담식당', 18),
    plain(148, 619, '한식 · 성수동 · 320m'),
    stars(146, 630, 5),
    bold(236, 644, '4.8', 14),
    plain(148, 668, '된장찌개, 고등어구이, 계란말이'),
  ].join('');
}

async function drawList(): Promise<string> {
  const places = [
    ['느린아침', '브런치 · 연남동 · 450m', '4.7', ['샌드위치', '샐러드', '라떼']],
    ['햇살주방', '브런치 · 망원동 · 1.2km', '4.6', ['와플', '봉골레', '자몽주스']],
    ['아침의 접시', '브런치 · 합정동 · 1.6km', '4.5', ['크루아상', '토마토파스타', '커피']],
  ] as const;
  let rows = '';
  for (const [i, [name, about, score, dishes]] of places.entries()) {
    const y = 196 + i * 196;
    rows +=
      bold(16, y, `${i + 1}`, 20, orange) +
      bold(38, y, name, 18) +
      icon('star', 322, y - 15, 17, orange) +
      bold(342, y, score, 15) +
      plain(38, y + 21, about);
    for (const [j, dish] of dishes.entries())
      rows += await photo(dish, 16 + j * 121, y + 34, 116, 116);
  }
  return (
    box(0, 0, 390, 780, '#fff') +
    searchBar('브런치') +
    chips(122, ['분위기 좋은', '주차', '평점순', '가격대'], 2) +
    rows
  );
}

async function drawRecords(): Promise<string> {
  const counts = [
    ['다녀온 곳', '128'],
    ['가고 싶은 곳', '42'],
    ['리뷰', '96'],
  ];
  const dishes = [
    '비빔밥',
    '아메리카노',
    '피자',
    '냉면',
    '케이크',
    '초밥',
    '떡볶이',
    '버거',
    '칼국수',
    '빙수',
    '삼겹살',
    '소금빵',
  ];
  let grid = '';
  for (const [i, dish] of dishes.entries()) {
    const [x, y] = [(i % 3) * 131, 292 + Math.floor(i / 3) * 131];
    grid +=
      (await photo(dish, x, y, 128, 128)) +
      box(x + 6, y + 101, 44, 21, '#000', 'rx="10" opacity=".55"') +
      icon('star', x + 10, y + 104, 15, '#FFB347') +
      text(x + 26, y + 116, ['5.0', '4.5', '4.0'][i % 3] ?? '', {
        size: 12,
        fill: '#fff',
        weight: 800,
      });
  }
  return [
    box(0, 0, 390, 780, '#fff'),
    await face('me', 20, 70, 76),
    bold(112, 100, '코끝여행자', 21),
    plain(112, 124, '국물과 빵을 좋아해요', 14),
    ...counts.map(
      ([label = '', count = ''], i) =>
        bold(68 + i * 127, 184, count, 21, orange, 'middle') +
        plain(68 + i * 127, 206, label, 13, gray, 'middle'),
    ),
    box(0, 226, 390, 8, light),
    bold(16, 270, '2026년 5월', 18),
    plain(374, 270, '12곳', 14, gray, 'end'),
    grid,
  ].join('');
}

async function drawReviews(): Promise<string> {
  const review = async (
    y: number,
    name: string,
    place: string,
    score: number,
    lines: string[],
    dishes: [string, string],
  ) =>
    [
      await face(name, 16, y, 44),
      bold(70, y + 18, name, 16),
      plain(70, y + 38, place),
      stars(288, y + 4, score),
      ...lines.map((line, i) => plain(16, y + 74 + i * 23, line, 15, dark)),
      await photo(dishes[0], 16, y + 90 + (lines.length - 1) * 23, 176, 176),
      await photo(dishes[1], 198, y + 90 + (lines.length - 1) * 23, 176, 176),
      icon('favorite', 16, y + 278 + (lines.length - 1) * 23, 22, '#EE2255'),
      plain(43, y + 294 + (lines.length - 1) * 23, '24', 14),
      icon('chat-bubble-outline', 78, y + 278 + (lines.length - 1) * 23, 22, gray),
      plain(105, y + 294 + (lines.length - 1) * 23, '6', 14),
    ].join('');
  return [
    box(0, 0, 390, 780, '#fff'),
    bold(16, 88, '팔로잉', 22),
    bold(92, 88, '추천', 22, '#BCBBBA'),
    await review(
      116,
      '국밥탐험대',
      '새벽종국밥 · 을지로',
      5,
      ['새벽 두 시에도 줄이 있는 집이에요.', '국물이 맑고 끝까지 따뜻했어요.'],
      ['순대국', '김치찌개'],
    ),
    box(0, 452, 390, 8, light),
    await review(
      480,
      '빵보다커피',
      '로스터리 온기 · 서촌',
      4,
      ['창가 자리에서 마신 라떼, 또 가고 싶어요.'],
      ['라떼 ', '케이크'],
    ),
  ].join('');
}

export const drawnScreens = [drawMap, drawList, drawRecords, drawReviews];
