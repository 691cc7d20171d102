/*
 * Turns a scene's SVG into the bytes of an image file. The front and the optional back are
 * rendered separately to raw pixels, the back is blurred and laid underneath, and the result is
 * encoded.
 */
import { renderAsync } from '@resvg/resvg-js';
import sharp, { type Sharp } from 'sharp';
import { renderOptions, svg } from '../../scripts/pictures/svg';

export type Scene = {
  width: number;
  height: number;
  /** SVG of the background, which is drawn out of focus. */
  back?: string;
  front: string;
};

/** Crops a scene to the square in its centre. */
export function cutSquare({ width, height, back, front }: Scene): Scene {
  // A scene of 1080 by 810 becomes 810 wide with its content moved 135 to the left; what then lies
  // outside the frame is cut off.
  const side = Math.min(width, height);
  const move = (content: string) =>
    `<g transform="translate(${(side - width) / 2} ${(side - height) / 2})">${content}</g>`;
  return {
    width: side,
    height: side,
    ...(back !== undefined && { back: move(back) }),
    front: move(front),
  };
}

async function render(content: string, scene: Scene, width: number) {
  const whole = svg(scene.width, scene.height, content);
  const picture = await renderAsync(whole, renderOptions(whole, width));
  // Raw pixels carry no dimensions, so sharp has to be told the size that was really rendered.
  const raw = { width: picture.width, height: picture.height, channels: 4 as const };
  return { input: picture.pixels, raw };
}

async function compose(scene: Scene, width: number): Promise<Sharp> {
  const front = await render(scene.front, scene, width);
  if (scene.back === undefined) return sharp(front.input, { raw: front.raw });
  // Rendering it at a third of the size and enlarging it is a cheap blur.
  const back = await render(scene.back, scene, Math.ceil(width / 3));
  // Rounding can alter the small picture's proportions. Stretching with "fill" gives exactly the
  // front's size, which the next step relies on.
  const ground = await sharp(back.input, { raw: back.raw })
    .resize(front.raw.width, front.raw.height, { kernel: 'cubic', fit: 'fill' })
    .toBuffer();
  return sharp(ground, { raw: front.raw }).composite([{ ...front, premultiplied: true }]);
}

export async function paint(scene: Scene, width: number, type: string): Promise<Buffer> {
  const picture = (await compose(scene, width)).removeAlpha();
  // Any type other than PNG is encoded as JPEG.
  return (
    type === 'image/png' ? picture.png({ palette: true }) : picture.jpeg({ quality: 82 })
  ).toBuffer();
}
