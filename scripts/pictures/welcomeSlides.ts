import { drawPhone, phoneSize } from './phoneFrame';
import type { Screenshots } from './screenshots';
import { svg, toPng } from './svg';

/** What each slide shows, and its height on both systems when it is 1170 wide. */
const slides = [
  { screen: 'home', ios: 1749, android: 1605 },
  { screen: 'brunch', ios: 1674, android: 1530 },
  { screen: 'pins', ios: 1746, android: 1602 },
  { screen: 'reviews', ios: 1749, android: 1605 },
] as const;

/** Two pixels a point are sharp enough for a picture seen once, and half the size. */
const width = 780;

/** Phones that reach up from the lower edge, with the app in them. */
export async function makeWelcomeSlides(
  screenshots: Screenshots,
  save: (file: string, png: Buffer) => void,
): Promise<void> {
  for (const [index, slide] of slides.entries()) {
    for (const system of ['ios', 'android'] as const) {
      const phone = await drawPhone(screenshots[slide.screen][system], system);
      const placed = `<g transform="translate(${(width - phoneSize.width) / 2} 26)">${phone}</g>`;
      const picture = svg(width, (slide[system] * width) / 1170, placed);
      const ending = system === 'ios' ? '' : '_android';
      save(`onboarding_${index + 1}${ending}.png`, await toPng(picture, width));
    }
  }
}
