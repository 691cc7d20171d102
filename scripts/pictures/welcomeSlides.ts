import { existsSync, readFileSync } from 'node:fs';
import { text } from '../../sandbox/pictures/shapes';
import { drawnScreens } from './drawnScreens';
import { svg, toPng } from './svg';

/** Heights of the slides' pictures, which are 1170 wide; each system has its own frame. */
const heights = {
  ios: [1749, 1674, 1746, 1749],
  android: [1605, 1530, 1602, 1605],
} as const;

type System = keyof typeof heights;

const width = 1170;
const screen = { x: 156, y: 62, width: 858 };

/**
 * A screenshot, as "1.ios.png", is taken in place of the drawn screen: 390 points wide, from the
 * preview in the middle of what the slide tells of.
 */
function findScreenshot(slide: number, system: System): string | null {
  const file = `scripts/pictures/screenshots/${slide}.${system}.png`;
  if (!existsSync(file)) return null;
  const png = readFileSync(file).toString('base64');
  return `<image width="390" height="844" preserveAspectRatio="xMidYMin slice" xlink:href="data:image/png;base64,${png}"/>`;
}

const sheet = (x: number, y: number, w: number, round: number, bottom: number) =>
  `M${x} ${bottom}V${y + round}a${round} ${round} 0 0 1 ${round} ${-round}h${w - 2 * round}a${round} ${round} 0 0 1 ${round} ${round}V${bottom}z`;

/** A phone that reaches up from the lower edge, with the screen in it. */
function drawSlide(content: string, system: System, height = 1749): string {
  const round = system === 'ios' ? 118 : 78;
  const edge = 24;
  const scale = screen.width / 390;
  const middle = width / 2;
  const outer = sheet(
    screen.x - edge,
    screen.y - edge,
    screen.width + 2 * edge,
    round + edge,
    height,
  );
  const camera =
    system === 'ios'
      ? `<rect x="${middle - 128}" y="${screen.y + 26}" width="256" height="72" rx="36" fill="#111"/>`
      : `<circle cx="${middle}" cy="${screen.y + 52}" r="22" fill="#111"/>`;
  return svg(
    width,
    height,
    `<clipPath id="screen"><path d="${sheet(screen.x, screen.y, screen.width, round, height)}"/></clipPath><path d="${outer}" fill="#26262a"/><path d="${outer}" fill="none" stroke="#5a5a60" stroke-width="4"/><g clip-path="url(#screen)"><g transform="translate(${screen.x} ${screen.y}) scale(${scale})">${content}</g></g>${camera}`,
  );
}

const clock = text(44, 36, '9:41', { size: 16, fill: '#222', weight: 800 });
const battery =
  '<rect x="322" y="22" width="27" height="13" rx="4" fill="none" stroke="#222" stroke-opacity=".5"/><rect x="324.5" y="24.5" width="20" height="8" rx="2" fill="#222"/>';

export async function makeWelcomeSlides(save: (file: string, png: Buffer) => void): Promise<void> {
  for (const [index, drawScreen] of drawnScreens.entries()) {
    const slide = index + 1;
    const drawn = (await drawScreen()) + clock + battery;
    for (const system of ['ios', 'android'] as const) {
      const picture = drawSlide(
        findScreenshot(slide, system) ?? drawn,
        system,
        heights[system][index],
      );
      // Two pixels a point are sharp enough for a picture seen once, and half the size.
      save(
        `onboarding_${slide}${system === 'ios' ? '' : '_android'}.png`,
        await toPng(picture, 780),
      );
    }
  }
}
