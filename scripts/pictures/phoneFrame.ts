import sharp from 'sharp';
import type { System } from './screenshots';

const screen = { width: 572, height: 1238 };
const edge = 16;
export const phoneSize = { width: screen.width + 2 * edge, height: screen.height + 2 * edge };

const cornerRadius = { ios: 78, android: 52 };
const middle = phoneSize.width / 2;
const cameras = {
  ios: `<rect x="${middle - 84}" y="${edge + 17}" width="168" height="48" rx="24" fill="#111"/>`,
  android: `<circle cx="${middle}" cy="${edge + 30}" r="13" fill="#111"/>`,
};

/** Draws a phone that shows a screenshot, as SVG. */
export async function drawPhone(screenshot: Buffer, system: System): Promise<string> {
  // Resized beforehand, because the renderer would make small letters ragged.
  const resized = await sharp(screenshot).resize(screen.width, screen.height).png().toBuffer();
  const box = (inset: number, more: string) =>
    `<rect x="${inset}" y="${inset}" width="${phoneSize.width - 2 * inset}" height="${phoneSize.height - 2 * inset}" rx="${cornerRadius[system] + edge - inset}" ${more}/>`;
  return [
    `<clipPath id="screen">${box(edge, '')}</clipPath>`,
    box(1, 'fill="#26262a" stroke="#5a5a60" stroke-width="2"'),
    `<image clip-path="url(#screen)" x="${edge}" y="${edge}" width="${screen.width}" height="${screen.height}" xlink:href="data:image/png;base64,${resized.toString('base64')}"/>`,
    cameras[system],
  ].join('');
}
