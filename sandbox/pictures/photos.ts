import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { PaintRequest, PaintResult } from './painter';

type Picture = { body: Buffer; type: string };

/** Default sizes of the full pictures; the URL can set another `height`. */
const fullSizes: Record<string, [width: number, height: number]> = {
  food: [1080, 810],
  front: [1080, 810],
  menu: [1080, 810],
  interior: [1080, 810],
  banner: [1170, 390],
  portrait: [480, 480],
};

/** The cache's folder is named after a hash of this folder's code: any change draws all pictures again. */
function openCache(): string {
  const version = createHash('sha1');
  for (const file of readdirSync(__dirname)) version.update(readFileSync(join(__dirname, file)));
  const folder = join(process.cwd(), 'node_modules/.cache/sandbox-pictures', version.digest('hex'));
  mkdirSync(folder, { recursive: true });
  return folder;
}

/** Starts a worker thread for drawing, so that the server stays responsive. */
function startPainter() {
  const painter = new Worker(join(__dirname, 'painterThread.js'));
  const pending = new Map<number, (result: PaintResult) => void>();
  let no = 0;
  painter.unref();
  painter.on('message', (result: PaintResult) => {
    pending.get(result.no)?.(result);
    pending.delete(result.no);
    if (pending.size === 0) painter.unref();
  });
  return async (request: Omit<PaintRequest, 'no'>): Promise<Buffer | null> => {
    no += 1;
    const finished = new Promise<PaintResult>(resolve => pending.set(no, resolve));
    painter.ref();
    // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a thread, no window
    painter.postMessage({ ...request, no } satisfies PaintRequest);
    const { body, error } = await finished;
    if (error !== undefined) throw new Error(error);
    return body && Buffer.from(body);
  };
}

let cache: string | undefined;
let painter: ReturnType<typeof startPainter> | undefined;
const pendingPictures = new Map<string, Promise<Picture | null>>();

function readNumber(text: string | null, [min, usual, max]: [number, number, number]): number {
  const number = Number(text ?? usual);
  return Number.isInteger(number) ? Math.min(Math.max(number, min), max) : usual;
}

async function draw({ href, pathname, searchParams: parameters }: URL): Promise<Picture | null> {
  const [, kind = '', seed = '', ending = ''] =
    /^\/pictures\/(\w+)\/([\w-]+)\.(jpg|png)$/.exec(pathname) ?? [];
  const full = fullSizes[kind];
  if (!full) return null;
  const type = ending === 'png' ? 'image/png' : 'image/jpeg';

  cache ??= openCache();
  const file = join(cache, createHash('sha1').update(href).digest('hex'));
  const cached = await readFile(file).catch(() => null);
  if (cached) return { body: cached, type };

  const [width, usualHeight] = full;
  const height = readNumber(parameters.get('height'), [300, usualHeight, 1920]);
  const subject =
    parameters.get('dish') ??
    parameters.get('name') ??
    parameters.get('subtype') ??
    parameters.get('of') ??
    '';
  painter ??= startPainter();
  const body = await painter({
    picture: { kind, seed, width, height, subject },
    isSquare: parameters.has('square'),
    width: readNumber(parameters.get('size'), [16, width, width]),
    type,
  });
  if (!body) return null;
  // Renamed once it is complete, so that other sandboxes never read an incomplete picture.
  await writeFile(`${file}.${process.pid}`, body);
  await rename(`${file}.${process.pid}`, file);
  return { body, type };
}

/**
 * Draws the picture for a URL such as "/pictures/food/p12.jpg?dish=김치찌개&size=480"; null for unknown URLs.
 * `square` crops it to its centre. Kinds: food, front (`name` on the sign), menu (`subtype` of the place),
 * interior, banner (`name`) and portrait (`of`).
 */
export function drawPicture(path: string): Promise<Picture | null> {
  const address = new URL(path, 'http://localhost');
  const cached = pendingPictures.get(address.href);
  if (cached) return cached;
  const drawing = draw(address).finally(() => pendingPictures.delete(address.href));
  pendingPictures.set(address.href, drawing);
  return drawing;
}
