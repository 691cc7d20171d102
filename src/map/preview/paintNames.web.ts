import { fixFontWeight } from '../../ui/fixFontWeight';
import type { FontWeight } from '../../ui/fixFontWeight';
import { BLOCK, chance, crossing, isBuildable, streetKind } from '../basemap';
import { pointsAround, positionOf, toScreen } from '../geometry';
import type { Camera, Point, Size } from '../geometry';
import { greens, neighbourhoods, rivers, towns } from '../landscape';

/** A canvas waits for no typeface: it writes with the next one. So it asks for those that the app has. */
const letters = (weight: FontWeight, size: number) =>
  `${weight} ${size}px ${fixFontWeight(weight).fontFamily}, "Noto Sans KR", "Noto Sans CJK KR", sans-serif`;

const styles = {
  town: { font: letters('700', 14), color: '#5a544b' },
  neighbourhood: { font: letters('700', 14), color: '#5a544b' },
  green: { font: letters('600', 11), color: '#5d8d4c' },
  river: { font: letters('600', 12), color: '#5a95b8' },
  street: { font: letters('500', 10.5), color: '#8f887d' },
};

interface Name {
  text: string;
  style: keyof typeof styles;
  /** In the world. */
  at: Point;
  /** What the name runs along; names of areas stand upright. */
  along?: Point;
}

// oxfmt-ignore
const streetWords = ['은하수', '솔밭', '무지개', '달맞이', '은행나무', '느티나무', '돌담', '햇살', '별빛',
  '나루터', '샘터', '버들', '한마음', '해오름', '늘푸른', '모란', '장미', '까치', '구름', '새벽', '너른들',
  '배꽃', '진달래', '향나무'];
const streetEnds = { avenue: '대로', road: '로', street: '길', alley: '길' };
const streetName = (line: number, axis: number) =>
  streetWords[Math.floor(chance(line, axis, 6) * streetWords.length)]! +
  streetEnds[streetKind(line)];

/** Names again and again along each main street, at places that stay the same while the map moves. */
function streetNames(middle: Point, reach: number, zoom: number): Name[] {
  const blockPoints = pointsAround(zoom) * BLOCK;
  const every = 2 ** Math.max(0, Math.ceil(Math.log2(300 / blockPoints)));
  const distance = reach / BLOCK + 8;
  const step = zoom < 14.5 ? 16 : zoom < 16 ? 4 : 2;
  const found: Name[] = [];
  for (const axis of [0, 1]) {
    const [across, along] = axis === 0 ? [middle.x, middle.y] : [middle.y, middle.x];
    const firstLine = Math.floor((across / BLOCK - distance) / step) * step;
    for (let line = firstLine; line < across / BLOCK + distance; line += step) {
      const first = Math.floor((along / BLOCK - distance) / every) * every;
      const shift = Math.floor(chance(line, axis, 5) * every);
      for (let at = first + shift; at < along / BLOCK + distance; at += every) {
        const [from, to] =
          axis === 0
            ? [crossing(line, at), crossing(line, at + 1)]
            : [crossing(at, line), crossing(at + 1, line)];
        found.push({
          text: streetName(line, axis),
          style: 'street',
          at: { x: ((from.x + to.x) / 2) * BLOCK, y: ((from.y + to.y) / 2) * BLOCK },
          along: { x: to.x - from.x, y: to.y - from.y },
        });
      }
    }
  }
  return found;
}

/** The more important name first: it keeps its place where two would meet. */
function namesAt(camera: Camera, size: Size): Name[] {
  const { zoom } = camera;
  const around = pointsAround(zoom);
  const middle = positionOf(camera);
  const reach = Math.hypot(size.width, size.height) / 2 / around;
  const names: Name[] = [];
  if (zoom < 11.3) {
    names.push(...towns.map(({ name, middle: at }): Name => ({ text: name, style: 'town', at })));
  } else if (zoom < 17) {
    names.push(
      ...neighbourhoods.map(({ name, at }): Name => ({ text: name, style: 'neighbourhood', at })),
    );
  }
  for (const { name, width, course } of rivers) {
    if (width * around < 9 && zoom < 14) continue;
    for (let index = 8; index + 1 < course.length; index += 12) {
      const [at, next] = [course[index]!, course[index + 1]!];
      const along = { x: next.x - at.x, y: next.y - at.y };
      names.push({ text: name, style: 'river', at, along });
    }
  }
  for (const { name, middle: at, radius } of greens) {
    if (radius * around > 20) names.push({ text: name, style: 'green', at });
  }
  if (zoom >= 13) {
    names.push(...streetNames(middle, reach, zoom).filter(({ at }) => isBuildable(at)));
  }
  return names;
}

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Turns an upside-down name round. Names of upright streets all read upwards. */
function readable(angle: number): number {
  const most = toRadians(80);
  return most - ((((most - angle) % Math.PI) + Math.PI) % Math.PI);
}

/** Around the middle of a part of the screen. */
export interface Box extends Point {
  halfWidth: number;
  halfHeight: number;
}

const isFree = (box: Box, taken: readonly Box[]) =>
  taken.every(
    other =>
      Math.abs(other.x - box.x) >= other.halfWidth + box.halfWidth ||
      Math.abs(other.y - box.y) >= other.halfHeight + box.halfHeight,
  );

const way = (far: number, angle: number): Point => ({
  x: far * Math.cos(angle),
  y: far * Math.sin(angle),
});

/** Where a name may go when pins lie on its place: an area's to all sides, a street's along the street. */
const waysAround = [0, 20, 40, 60, 80].flatMap(far =>
  [2, 6, 0, 4, 1, 3, 5, 7].map(eighth => way(far, (eighth * Math.PI) / 4)),
);
const waysAlong = (angle: number) => [0, 35, -35, 70, -70].map(far => way(far, angle));

/** Writes the names that have room beside the pins and each other. */
export function paintNames(
  context: OffscreenCanvasRenderingContext2D,
  camera: Camera,
  size: Size,
  pixelRatio: number,
  pins: readonly Box[],
): void {
  const written: Box[] = [];
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.lineJoin = 'round';
  context.lineWidth = 3;
  context.strokeStyle = '#ffffffd9';
  for (const { text, style, at, along } of namesAt(camera, size)) {
    const { x, y } = toScreen(camera, size, at);
    if (x < -60 || y < -20 || x > size.width + 60 || y > size.height + 20) continue;
    const angle = along ? readable(Math.atan2(along.y, along.x) - toRadians(camera.heading)) : 0;
    const { font, color } = styles[style];
    context.font = font;
    const length = context.measureText(text).width + 10;
    const halfWidth = (Math.abs(Math.cos(angle)) * length + Math.abs(Math.sin(angle)) * 18) / 2;
    const halfHeight = (Math.abs(Math.sin(angle)) * length + Math.abs(Math.cos(angle)) * 18) / 2;
    const box = (along ? waysAlong(angle) : waysAround)
      .map(({ x: right, y: down }) => ({ x: x + right, y: y + down, halfWidth, halfHeight }))
      .find(place => isFree(place, pins));
    if (!box || !isFree(box, written)) continue;
    written.push(box);
    const [cosine, sine] = [Math.cos(angle) * pixelRatio, Math.sin(angle) * pixelRatio];
    context.setTransform(cosine, sine, -sine, cosine, box.x * pixelRatio, box.y * pixelRatio);
    context.strokeText(text, 0, 0);
    context.fillStyle = color;
    context.fillText(text, 0, 0);
  }
}
