import { SVGPathData } from 'svg-pathdata';
import { drawWord, eyes, nose, pin } from './logo';

// The launch animation in Lottie's format: within one second the logo rises, sniffs and winks.

type Point = [x: number, y: number];
type Curve = { c: true; v: Point[]; i: Point[]; o: Point[] };

const round = (number: number) => Math.round(number * 100) / 100;
const constant = (k: unknown) => ({ a: 0, k });

/** A value that moves from one keyframe to the next, slowing down at both ends. */
const animated = (...keyframes: [frame: number, value: number[]][]) => ({
  a: 1,
  k: keyframes.map(([t, s]) => ({
    t,
    s,
    i: { x: s.map(() => 0.5), y: s.map(() => 1) },
    o: { x: s.map(() => 0.5), y: s.map(() => 0) },
  })),
});

/** Converts an outline for Lottie, where the handles of a curve are relative to its points. */
function toCurves(outline: string): Curve[] {
  const { commands } = new SVGPathData(outline)
    .toAbs()
    .normalizeHVZ(false)
    .normalizeST()
    .qtToC()
    .aToC();
  const curves: Curve[] = [];
  let from: Point = [0, 0];
  for (const command of commands) {
    const curve = curves.at(-1);
    if (command.type === SVGPathData.CLOSE_PATH) continue;
    if (!('x' in command && 'y' in command)) throw new Error('A command that is no line');
    const to: Point = [command.x, command.y];
    if (command.type === SVGPathData.MOVE_TO) {
      curves.push({ c: true, v: [to], i: [[0, 0]], o: [[0, 0]] });
    } else if (curve) {
      const isCurve = command.type === SVGPathData.CURVE_TO;
      if (isCurve) curve.o[curve.o.length - 1] = [command.x1 - from[0], command.y1 - from[1]];
      curve.v.push(to);
      curve.i.push(isCurve ? [command.x2 - to[0], command.y2 - to[1]] : [0, 0]);
      curve.o.push([0, 0]);
    }
    from = to;
  }
  for (const curve of curves) closeCurve(curve);
  return curves;
}

/** Removes the last point if it is at the same position as the first, which would leave a notch there. */
function closeCurve(curve: Curve): void {
  const [first, last] = [curve.v[0], curve.v.at(-1)];
  if (!first || !last || Math.hypot(first[0] - last[0], first[1] - last[1]) > 0.01) return;
  curve.i[0] = curve.i.at(-1) ?? [0, 0];
  curve.v.pop();
  curve.i.pop();
  curve.o.pop();
}

const roundPoints = (points: Point[]) => points.map(([x, y]) => [round(x), round(y)]);

type Motion = { pivot?: Point; scale?: unknown; rotation?: unknown };

function shape(outline: string, color: number[], { pivot = [0, 0], scale, rotation }: Motion = {}) {
  const curves = toCurves(outline).map(({ c, v, i, o }) => ({
    ty: 'sh',
    ks: constant({ c, v: roundPoints(v), i: roundPoints(i), o: roundPoints(o) }),
  }));
  const fill = { ty: 'fl', c: constant([...color, 1]), o: constant(100), r: 1 };
  const transform = {
    ty: 'tr',
    a: constant(pivot),
    p: constant(pivot),
    s: scale ?? constant([100, 100]),
    r: rotation ?? constant(0),
    o: constant(100),
  };
  return { ty: 'gr', it: [...curves, fill, transform] };
}

const white = [1, 1, 1];

const layer = (ind: number, nm: string, ks: object, shapes: unknown[]) => ({
  ddd: 0,
  ind,
  ty: 4,
  nm,
  sr: 1,
  ip: 0,
  op: 61,
  st: 0,
  bm: 0,
  ks,
  shapes,
});

export function makeLaunchAnimation(orange: number[]): string {
  const half = drawWord(44).width / 2;
  const wink = animated([36, [100, 100]], [40, [118, 24]], [45, [118, 24]], [50, [100, 100]]);
  const sniff = animated([12, [0]], [16, [-9]], [20, [7]], [24, [-7]], [28, [5]], [33, [0]]);
  const logo = [
    shape(eyes[0], white),
    shape(eyes[1], white, { pivot: [65, 36], scale: wink }),
    shape(nose, white, { pivot: [46, 34], rotation: sniff }),
    shape(pin, orange),
    shape(drawWord(44, { x: 48 - half, y: 148 }).outline, orange),
  ];
  const easing = { i: { x: 0, y: 1 }, o: { x: 0, y: 0 } };
  const rise = {
    r: constant(0),
    a: constant([48, 76, 0]),
    o: {
      a: 1,
      k: [
        { t: 0, s: [0], i: { x: [0], y: [1] }, o: { x: [0], y: [0] } },
        { t: 33, s: [100] },
      ],
    },
    p: {
      a: 1,
      k: [
        { t: 0, s: [195, 447.29, 0], ...easing, to: [0, 0, 0], ti: [0, 0, 0] },
        { t: 33, s: [195, 422, 0] },
      ],
    },
    s: {
      a: 1,
      k: [
        { t: 0, s: [110, 110, 100], h: 1 },
        {
          t: 27,
          s: [110, 110, 100],
          i: { x: [0, 0, 0], y: [1, 1, 1] },
          o: { x: [0.5, 0.5, 0.5], y: [0, 0, 0] },
        },
        { t: 60, s: [100, 100, 100] },
      ],
    },
  };
  return `${JSON.stringify({
    v: '5.7.4',
    fr: 60,
    ip: 0,
    op: 60,
    w: 390,
    h: 844,
    nm: 'launch',
    ddd: 0,
    assets: [],
    layers: [layer(1, 'logo', rise, logo)],
    markers: [],
  })}\n`;
}
