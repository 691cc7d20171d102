// opentype.js has no types. These cover the parts that the logo needs.
declare module 'opentype.js' {
  type Glyph = {
    advanceWidth: number;
    getPath(x: number, y: number, size: number): { toPathData(decimals: number): string };
  };
  type Font = { unitsPerEm: number; charToGlyph(letter: string): Glyph };
  export function parse(file: ArrayBuffer): Font;
}
