import { Resvg, type ResvgRenderOptions } from '@resvg/resvg-js';
import sharp from 'sharp';

export const svg = (width: number, height: number, content: string, from = '0 0') =>
  `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" viewBox="${from} ${width} ${height}">${content}</svg>`;

const fontFiles = ['Medium', 'ExtraBold'].map(face =>
  require.resolve(`pretendard/dist/public/static/Pretendard-${face}.otf`),
);

/** Texts are drawn in the app's font, never in a font of the computer. */
export const renderOptions = (picture: string, width: number): ResvgRenderOptions => ({
  fitTo: { mode: 'width', value: width },
  font: {
    loadSystemFonts: false,
    defaultFontFamily: 'Pretendard',
    fontFiles: picture.includes('<text') ? fontFiles : [],
  },
});

export const render = (picture: string, width: number): Buffer =>
  new Resvg(picture, renderOptions(picture, width)).render().asPng();

/** A small PNG with at most 256 colours, which makes no visible difference in flat drawings. */
export const toPng = (picture: string, width: number): Promise<Buffer> =>
  sharp(render(picture, width)).png({ palette: true, quality: 90, effort: 7 }).toBuffer();
