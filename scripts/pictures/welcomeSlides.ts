import { drawPhone, phoneSize } from './phoneFrame';
import type { Screenshots } from './screenshots';
import { svg, toPng } from './svg';

/** The screenshot of each slide, and the slide's height on both platforms at a width of 1170. */
const slides = [
  { screen: 'home', ios: 1749, android: 1605 },
  { screen: 'brunch', ios: 1674, android: 1530 },
  { screen: 'pins', ios: 1746, android: 1602 },
  { screen: 'reviews', ios: 1749, android: 1605 },
] as const;

/** Two pixels per point are sharp enough for an image that is seen once, and halve its size. */
const width = 780;

/** Draws a phone with a screenshot on each slide, cut off by its bottom edge. */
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
