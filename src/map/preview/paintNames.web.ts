import { fixFontWeight } from '../../ui/fixFontWeight';
import type { FontWeight } from '../../ui/fixFontWeight';
import { BLOCK, chance, crossing, isBuildable, streetKind } from '../basemap';
import { worldWidth, positionOf, toScreen } from '../geometry';
import type { Camera, Point, Size } from '../geometry';
import { greens, neighbourhoods, rivers, towns } from '../landscape';

/** A canvas does not wait for a font, but uses the next one in the list. So it gets the fonts that the app loads. */
const fontOf = (weight: FontWeight, size: number) =>
  `${weight} ${size}px ${fixFontWeight(weight).fontFamily}, "Noto Sans KR", "Noto Sans CJK KR", sans-serif`;

const styles = {
  town: { font: fontOf('700', 14), color: '#5a544b' },
  neighbourhood: { font: fontOf('700', 14), color: '#5a544b' },
  green: { font: fontOf('600', 11), color: '#5d8d4c' },
  river: { font: fontOf('600', 12), color: '#5a95b8' },
  street: { font: fontOf('500', 10.5), color: '#8f887d' },
};

interface Name {
  text: string;
  style: keyof typeof styles;
  /** A position in the world. */
  at: Point;
  /** The direction in which the name is written; names of areas are horizontal. */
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

/** Repeats the names of main streets along them, at positions that do not change while the map moves. */
function streetNames(middle: Point, radius: number, zoom: number): Name[] {
  const blockPoints = worldWidth(zoom) * BLOCK;
  const interval = 2 ** Math.max(0, Math.ceil(Math.log2(300 / blockPoints)));
  const distance = radius / BLOCK + 8;
  const step = zoom < 14.5 ? 16 : zoom < 16 ? 4 : 2;
  const found: Name[] = [];
  for (const axis of [0, 1]) {
    const [across, along] = axis === 0 ? [middle.x, middle.y] : [middle.y, middle.x];
    const firstLine = Math.floor((across / BLOCK - distance) / step) * step;
    for (let line = firstLine; line < across / BLOCK + distance; line += step) {
      const first = Math.floor((along / BLOCK - distance) / interval) * interval;
      const shift = Math.floor(chance(line, axis, 5) * interval);
      for (let at = first + shift; at < along / BLOCK + distance; at += interval) {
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

/** The names that can be visible. The more important ones come first, and win if two would overlap. */
function namesAt(camera: Camera, size: Size): Name[] {
  const { zoom } = camera;
  const worldPoints = worldWidth(zoom);
  const middle = positionOf(camera);
  const viewRadius = Math.hypot(size.width, size.height) / 2 / worldPoints;
  const names: Name[] = [];
  if (zoom < 11.3) {
    names.push(...towns.map(({ name, middle: at }): Name => ({ text: name, style: 'town', at })));
  } else if (zoom < 17) {
    names.push(
      ...neighbourhoods.map(({ name, at }): Name => ({ text: name, style: 'neighbourhood', at })),
    );
  }
  for (const { name, width, course } of rivers) {
    if (width * worldPoints < 9 && zoom < 14) continue;
    for (let index = 8; index + 1 < course.length; index += 12) {
      const [at, next] = [course[index]!, course[index + 1]!];
      const along = { x: next.x - at.x, y: next.y - at.y };
      names.push({ text: name, style: 'river', at, along });
    }
  }
  for (const { name, middle: at, radius } of greens) {
    if (radius * worldPoints > 20) names.push({ text: name, style: 'green', at });
  }
  if (zoom >= 13) {
    names.push(...streetNames(middle, viewRadius, zoom).filter(({ at }) => isBuildable(at)));
  }
  return names;
}

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Rotates names that would be upside down. Names of vertical streets all read upwards. */
function readable(angle: number): number {
  const maxAngle = toRadians(80);
  return maxAngle - ((((maxAngle - angle) % Math.PI) + Math.PI) % Math.PI);
}

/** A rectangle on the screen, by its centre. */
export interface Box extends Point {
  halfWidth: number;
  halfHeight: number;
}

const isFree = (box: Box, otherBoxes: readonly Box[]) =>
  otherBoxes.every(
    other =>
      Math.abs(other.x - box.x) >= other.halfWidth + box.halfWidth ||
      Math.abs(other.y - box.y) >= other.halfHeight + box.halfHeight,
  );

const offset = (distance: number, angle: number): Point => ({
  x: distance * Math.cos(angle),
  y: distance * Math.sin(angle),
});

/** Where a name can move if pins cover it: in all directions for an area, along the street for a street. */
const offsetsAround = [0, 20, 40, 60, 80].flatMap(distance =>
  [2, 6, 0, 4, 1, 3, 5, 7].map(eighth => offset(distance, (eighth * Math.PI) / 4)),
);
const offsetsAlong = (angle: number) =>
  [0, 35, -35, 70, -70].map(distance => offset(distance, angle));

/** Draws the names that overlap neither the pins nor each other. */
export function paintNames(
  context: OffscreenCanvasRenderingContext2D,
  camera: Camera,
  size: Size,
  pixelRatio: number,
  pins: readonly Box[],
): void {
  const drawnBoxes: Box[] = [];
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
    const box = (along ? offsetsAlong(angle) : offsetsAround)
      .map(({ x: right, y: down }) => ({ x: x + right, y: y + down, halfWidth, halfHeight }))
      .find(place => isFree(place, pins));
    if (!box || !isFree(box, drawnBoxes)) continue;
    drawnBoxes.push(box);
    const [cosine, sine] = [Math.cos(angle) * pixelRatio, Math.sin(angle) * pixelRatio];
    context.setTransform(cosine, sine, -sine, cosine, box.x * pixelRatio, box.y * pixelRatio);
    context.strokeText(text, 0, 0);
    context.fillStyle = color;
    context.fillText(text, 0, 0);
  }
}
