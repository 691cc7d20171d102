import { readFileSync } from 'node:fs';
import { parse } from 'opentype.js';

/** Converts a text in the app's font to one outline, so that it can be displayed without the font. */
export function drawText(
  text: string,
  {
    face,
    size,
    spacing = 0,
    x = 0,
    y = 0,
  }: { face: string; size: number; spacing?: number; x?: number; y?: number },
): { outline: string; width: number } {
  const file = require.resolve(`pretendard/dist/public/static/Pretendard-${face}.otf`);
  const { buffer } = new Uint8Array(readFileSync(file));
  const font = parse(buffer);
  let outline = '';
  let pen = x;
  for (const letter of text) {
    const glyph = font.charToGlyph(letter);
    outline += glyph.getPath(pen, y, size).toPathData(1);
    pen += (glyph.advanceWidth / font.unitsPerEm) * size + spacing;
  }
  return { outline, width: pen - spacing - x };
}
