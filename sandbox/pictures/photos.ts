import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { Delivery, Order } from './painter';

type Picture = { body: Buffer; type: string };

/** Width and height of the full picture; an address may ask for another `height`. */
const fullSizes: Record<string, [width: number, height: number]> = {
  food: [1080, 810],
  front: [1080, 810],
  menu: [1080, 810],
  interior: [1080, 810],
  banner: [1170, 390],
  portrait: [480, 480],
};

/** Pictures that an older version of this folder drew are never found again. */
function openCache(): string {
  const version = createHash('sha1');
  for (const file of readdirSync(__dirname)) version.update(readFileSync(join(__dirname, file)));
  const folder = join(process.cwd(), 'node_modules/.cache/sandbox-pictures', version.digest('hex'));
  mkdirSync(folder, { recursive: true });
  return folder;
}

/** Draws in a thread of its own: the server goes on answering, also while the drawings are loaded. */
function hirePainter() {
  const painter = new Worker(join(__dirname, 'painterThread.js'));
  const waiting = new Map<number, (delivery: Delivery) => void>();
  let no = 0;
  painter.unref();
  painter.on('message', (delivery: Delivery) => {
    waiting.get(delivery.no)?.(delivery);
    waiting.delete(delivery.no);
    if (waiting.size === 0) painter.unref();
  });
  return async (order: Omit<Order, 'no'>): Promise<Buffer | null> => {
    no += 1;
    const delivered = new Promise<Delivery>(resolve => waiting.set(no, resolve));
    painter.ref();
    // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a thread, no window
    painter.postMessage({ ...order, no } satisfies Order);
    const { body, error } = await delivered;
    if (error !== undefined) throw new Error(error);
    return body && Buffer.from(body);
  };
}

let cache: string | undefined;
let painter: ReturnType<typeof hirePainter> | undefined;
const beingDrawn = new Map<string, Promise<Picture | null>>();

function readNumber(text: string | null, [min, usual, max]: [number, number, number]): number {
  const number = Number(text ?? usual);
  return Number.isInteger(number) ? Math.min(Math.max(number, min), max) : usual;
}

async function draw({ href, pathname, searchParams: asked }: URL): Promise<Picture | null> {
  const [, kind = '', seed = '', ending = ''] =
    /^\/pictures\/(\w+)\/([\w-]+)\.(jpg|png)$/.exec(pathname) ?? [];
  const full = fullSizes[kind];
  if (!full) return null;
  const type = ending === 'png' ? 'image/png' : 'image/jpeg';

  cache ??= openCache();
  const file = join(cache, createHash('sha1').update(href).digest('hex'));
  const known = await readFile(file).catch(() => null);
  if (known) return { body: known, type };

  const [width, usualHeight] = full;
  const height = readNumber(asked.get('height'), [300, usualHeight, 1920]);
  const subject =
    asked.get('dish') ?? asked.get('name') ?? asked.get('subtype') ?? asked.get('of') ?? '';
  painter ??= hirePainter();
  const body = await painter({
    wish: { kind, seed, width, height, subject },
    isSquare: asked.has('square'),
    width: readNumber(asked.get('size'), [16, width, width]),
    type,
  });
  if (!body) return null;
  // Renamed when whole, so that another sandbox never reads half a picture.
  await writeFile(`${file}.${process.pid}`, body);
  await rename(`${file}.${process.pid}`, file);
  return { body, type };
}

/**
 * Draws the picture at this address, such as "/pictures/food/p12.jpg?dish=김치찌개&size=480"; null when
 * there is none. `square` asks for its middle only. Kinds: food, front (`name` on its sign), menu
 * (`subtype` of the place), interior, banner (`name`) and portrait (`of`).
 */
export function drawPicture(path: string): Promise<Picture | null> {
  const address = new URL(path, 'http://localhost');
  const known = beingDrawn.get(address.href);
  if (known) return known;
  const drawing = draw(address).finally(() => beingDrawn.delete(address.href));
  beingDrawn.set(address.href, drawing);
  return drawing;
}
