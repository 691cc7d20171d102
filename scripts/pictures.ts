import { copyFileSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { appIcons } from './pictures/appIcons';
import { makeIconTable } from './pictures/iconTable';
import { makeLaunchAnimation } from './pictures/launchAnimation';
import { makeLogoOutlines } from './pictures/logo';
import { mapPins } from './pictures/mapPins';
import { render, svg, toPng } from './pictures/svg';
import { drawTypePicture, typePictures } from './pictures/typePictures';
import { makeWelcomeSlides } from './pictures/welcomeSlides';

// Makes the app's pictures from their sources. What it makes is committed.

function save(file: string, content: string | Buffer): void {
  mkdirSync(dirname(`src/${file}`), { recursive: true });
  writeFileSync(`src/${file}`, content);
}

async function makeMapPins(): Promise<void> {
  for (const [name, pin] of Object.entries(mapPins)) {
    const png = await toPng(pin, 144);
    // Phones take the second file for its size in points; browsers know only the first.
    save(`img/map/${name}.png`, png);
    save(`img/map/${name}@3x.png`, png);
  }
}

/** For browsers: the 2,780 most used Korean syllables, a third of the font that phones have built in. */
function copyFonts(): void {
  const faces = { 400: 'Regular', 500: 'Medium', 600: 'SemiBold', 700: 'Bold', 800: 'ExtraBold' };
  mkdirSync('public/fonts', { recursive: true });
  for (const [weight, face] of Object.entries(faces)) {
    const subset = `pretendard/dist/web/static/woff2-subset/Pretendard-${face}.subset.woff2`;
    copyFileSync(require.resolve(subset), `public/fonts/Pretendard-${weight}.woff2`);
  }
}

async function main(): Promise<void> {
  save('img/icons.ts', makeIconTable());
  save('img/logoOutlines.ts', makeLogoOutlines());
  // The theme's orange of each system.
  save('shell/launchAnimation.android.json', makeLaunchAnimation([1, 0.48, 0.15]));
  save('shell/launchAnimation.ios.json', makeLaunchAnimation([1, 0.39, 0]));
  copyFonts();
  await makeMapPins();
  for (const [file, drawing] of Object.entries(typePictures)) {
    save(`img/${file}.png`, await drawTypePicture(drawing));
  }
  for (const { file, width, picture } of appIcons) {
    save(`img/app/${file}.png`, await toPng(picture, width));
  }
  await makeWelcomeSlides((file, png) => save(`img/onboarding/${file}`, png));
  const shade = `<linearGradient id="a" x2="0" y2="1"><stop stop-opacity=".45"/><stop offset="1" stop-opacity="0"/></linearGradient><path d="M0 0h4v64H0z" fill="url(#a)"/>`;
  save('img/bg_gradient.png', render(svg(4, 64, shade), 4));
}

void main();
