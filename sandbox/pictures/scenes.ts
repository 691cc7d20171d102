/*
 * Chooses the drawing function for a kind of picture and hands it a random source seeded from the
 * kind and the seed text. Size and subject stay out of the seed, so they do not change the
 * sequence of random numbers a picture starts with.
 */
import { createRandom } from '../data/random';
import { drawBanner } from './banner';
import { drawDish } from './dishes';
import { drawInterior } from './interior';
import { drawMenuCard } from './menuCard';
import type { Scene } from './paint';
import { drawPortrait } from './portrait';
import { drawShopFront, randomShopName } from './shopFront';

export type PictureOptions = {
  kind: string;
  /** The same seed always gives the same picture. */
  seed: string;
  width: number;
  height: number;
  /** What the picture shows: a dish, the name on the sign, the place's subtype or a person. */
  subject: string;
};

function numberFrom(text: string): number {
  let number = 2166136261;
  // Math.imul keeps the low 32 bits exactly; an ordinary product could grow too large for a number
  // to hold precisely.
  for (const letter of text) number = Math.imul(number ^ (letter.codePointAt(0) ?? 0), 16777619);
  // Makes the signed result a number from 0 to 4294967295.
  return number >>> 0;
}

export function drawScene({ kind, seed, width, height, subject }: PictureOptions): Scene | null {
  const random = createRandom(numberFrom(`${kind}/${seed}`));
  switch (kind) {
    case 'food':
      return drawDish(subject, random, width, height);
    case 'front':
      return drawShopFront(
        subject === '' ? randomShopName(random) : subject,
        random,
        width,
        height,
      );
    case 'menu':
      return drawMenuCard(subject, random, width, height);
    case 'interior':
      return drawInterior(random, width, height);
    case 'banner':
      return drawBanner(subject, random, width, height);
    case 'portrait':
      // Portraits ignore the requested size and are 480 square.
      return drawPortrait(subject, random);
    default:
      return null;
  }
}
