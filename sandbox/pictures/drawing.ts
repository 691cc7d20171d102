import { Resvg } from '@resvg/resvg-js';
import { readDrawing } from '../../scripts/pictures/iconSets';
import { svg } from '../../scripts/pictures/svg';

type Drawing = {
  /** The side length of the square drawing, in its own units. */
  side: number;
  /** The visible part of the square, as fractions of the side length. */
  box: { x: number; y: number; width: number; height: number };
  content: string;
};

const drawings = new Map<string, Drawing>();

function findVisibleBox(picture: string): Drawing['box'] {
  const side = 64;
  const { pixels } = new Resvg(picture, { fitTo: { mode: 'width', value: side } }).render();
  const visible: number[] = [];
  for (let i = 0; i < side * side; i += 1) if ((pixels[i * 4 + 3] ?? 0) > 60) visible.push(i);
  const columns = visible.map(i => i % side);
  const rows = visible.map(i => Math.floor(i / side));
  const [x, y] = [Math.min(...columns), Math.min(...rows)];
  return {
    x: x / side,
    y: y / side,
    width: (Math.max(...columns) + 1 - x) / side,
    height: (Math.max(...rows) + 1 - y) / side,
  };
}

function findDrawing(name: string): Drawing {
  const cached = drawings.get(name);
  if (cached) return cached;
  const { width: side, body } = readDrawing('noto', name);
  // A picture can contain several drawings, so the ids of gradients get the drawing's name as a prefix.
  const content = body.replace(/(id="|url\(#|href="#)/g, `$1${name}-`);
  const drawing = { side, box: findVisibleBox(svg(side, side, content)), content };
  drawings.set(name, drawing);
  return drawing;
}

/** Draws an icon that stands on the point (x, y). `size` is the longer side of its visible part. */
export function drawIcon(
  name: string,
  { x, y, size, flipped = false }: { x: number; y: number; size: number; flipped?: boolean },
): { svg: string; width: number; height: number } {
  const { side, box, content } = findDrawing(name);
  const scale = size / Math.max(box.width, box.height);
  const left = (box.x + box.width / 2) * scale;
  const top = (box.y + box.height) * scale;
  return {
    svg: `<g transform="translate(${x} ${y}) scale(${flipped ? -1 : 1} 1) translate(${-left} ${-top}) scale(${scale / side})">${content}</g>`,
    width: box.width * scale,
    height: box.height * scale,
  };
}
