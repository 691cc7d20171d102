import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

export const svg = (width: number, height: number, content: string, from = '0 0') =>
  `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="${from} ${width} ${height}">${content}</svg>`;

/** A face of the app's typeface. Pictures never use the fonts of the machine that draws them. */
export const fontFile = (face: string) =>
  require.resolve(`pretendard/dist/public/static/Pretendard-${face}.otf`);

export const render = (picture: string, width: number): Buffer =>
  new Resvg(picture, { fitTo: { mode: 'width', value: width } }).render().asPng();

/** A small PNG: at most 256 colours, which nobody sees in flat drawings. */
export const toPng = (picture: string, width: number): Promise<Buffer> =>
  sharp(render(picture, width)).png({ palette: true, quality: 90, effort: 10 }).toBuffer();
