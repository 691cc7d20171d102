import sharp from 'sharp';
import { drawPhone, phoneSize } from './phoneFrame';
import type { Screenshots, System } from './screenshots';
import { render, svg } from './svg';

/** Creates the images at the top of README.md, one for each platform. */
export async function makeReadmePictures({ home, card }: Screenshots): Promise<void> {
  const { width, height } = phoneSize;
  const save = async (file: string, screenshot: Buffer, system: System) => {
    const phone = svg(width, height, await drawPhone(screenshot, system));
    await sharp(render(phone, 480)).webp({ quality: 80 }).toFile(`scripts/pictures/${file}.webp`);
  };
  await save('home', home.ios, 'ios');
  await save('card', card.android, 'android');
}
