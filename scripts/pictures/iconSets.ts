import { readFileSync } from 'node:fs';

type IconSet = {
  icons: Record<string, { body: string; width?: number }>;
  aliases?: Record<string, { parent: string }>;
  width?: number;
};

const sets: Record<string, IconSet> = {};

function readSet(name: string): IconSet {
  const file = require.resolve(`@iconify-json/${name}/icons.json`);
  return (sets[name] ??= JSON.parse(readFileSync(file, 'utf8')) as IconSet);
}

export type Drawing = { width: number; body: string };

/** A drawing from an icon set. It is square, so `width` is also its height. */
export function readDrawing(set: string, name: string): Drawing {
  const { icons, aliases, width = 16 } = readSet(set);
  const icon = icons[name] ?? icons[aliases?.[name]?.parent ?? ''];
  if (!icon) throw new Error(`${set} has no icon "${name}"`);
  return { width: icon.width ?? width, body: icon.body };
}

/** The outline of a single-colour symbol of 24 × 24. It is a Material symbol, unless its name starts with "set:". */
export function readOutline(symbol: string): string {
  const [set, name] = symbol.includes(':')
    ? (symbol.split(':') as [string, string])
    : ['material-symbols', `${symbol}-rounded`];
  const { width, body } = readDrawing(set, name);
  const outline = /^<path (?:fill="currentColor" )?d="([^"]+)"\/>$/.exec(body)?.[1];
  if (width !== 24 || outline === undefined) {
    throw new Error(`${symbol} is more than one filled path in a box of 24`);
  }
  return outline;
}
