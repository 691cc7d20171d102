/*
 * Makes a square portrait scene from a short text. A person is an avatar whose features are
 * narrowed by gender and age before the avatar library draws it, with a shirt added behind the
 * head; the dog is an icon, and anything else is left to the dish drawing.
 */
import { createAvatar } from '@dicebear/core';
import * as lorelei from '@dicebear/lorelei';
import type { Random } from '../data/random';
import { drawDish } from './dishes';
import { drawIcon } from './drawing';
import type { Scene } from './paint';

const grounds = ['#ffd9c0', '#c9e4de', '#d5d6ea', '#f6eac2', '#f9c6cf', '#c6def1', '#dbcdf0'];
const shirts = ['#f5f1ea', '#4c7a9a', '#e2725b', '#34495e', '#7d9a6b', '#f2b84b', '#2f2f33'];

/** The numbers of the fitting variants in the avatar set. */
const features = {
  woman: {
    young: [13, 14, 15, 16, 17, 19, 21, 23, 29, 31, 32, 33, 35, 40, 42, 46, 48],
    older: [18, 24, 29, 32, 38, 42],
    eyes: [4, 6, 14, 19, 21, 23],
    eyebrows: [2, 5, 7, 8],
    lips: 'b5483f',
  },
  man: {
    young: [3, 4, 6, 7, 8, 9, 11, 12, 22, 43],
    older: [1, 2, 3, 8, 28, 47],
    eyes: [4, 6, 13, 16, 19],
    eyebrows: [3, 8, 10],
    lips: '3a2420',
  },
};
/**
 * A colour listed twice is twice as likely: '4d3426' comes up in two of five draws for the young.
 */
const hairColors = {
  young: ['241d1b', '33241d', '4d3426', '4d3426', '8a5a3b'],
  older: ['241d1b', '33241d', '33241d', '5f5853'],
};

function drawPerson(gender: string, born: number, random: Random): string {
  // Someone born in 1980 is still "older"; 1981 is the first "young" year.
  const age = born > 1980 ? 'young' : 'older';
  // "other" is decided by chance, and every remaining word, not just "male", gives a man.
  const isWoman = gender === 'female' || (gender === 'other' && random.chance(0.5));
  const { [age]: haircuts, eyes, eyebrows, lips } = features[isWoman ? 'woman' : 'man'];
  // Turns 4 into ["variant04"]. A list of one leaves the library no choice. The cast hides the
  // names from the type checker, so a wrong number is not noticed when compiling.
  const variant = <T>(numbers: number[]) =>
    [`variant${String(random.pick(numbers)).padStart(2, '0')}`] as T[];
  // The seed settles what is still open here: which mouth, and whether glasses or earrings appear.
  const face = createAvatar(lorelei, {
    seed: String(random.int(0, 9999)),
    size: 480,
    hair: variant(haircuts),
    hairColor: [random.pick(hairColors[age])],
    skinColor: [random.pick(['ffe3cd', 'ffdcc2', 'f8d0b0'])],
    eyes: variant(eyes),
    eyebrows: variant(eyebrows),
    nose: variant([2, 3, 4, 6]),
    mouth: ['happy01', 'happy02', 'happy05', 'happy06'],
    mouthColor: [lips],
    glasses: variant([1, 3, 4]),
    glassesProbability: age === 'older' ? 50 : 20,
    earringsProbability: isWoman ? 30 : 0,
    beardProbability: 0,
    frecklesProbability: 0,
    hairAccessoriesProbability: 0,
  });
  // The shirt comes before the face, so the neck covers it. Its lower edge at 520 falls outside
  // the 480 frame, which hides the closing outline.
  const shirt = `<path d="M0 520C14 446 56 414 150 392H330C424 414 456 446 470 520z" fill="${random.pick(shirts)}" stroke="#000" stroke-width="5"/>`;
  return `<g transform="translate(-12 -16) scale(1.05)">${shirt}${face.toString()}</g>`;
}

/** Draws a person, given as "female-1992", or else a dog or a dish. */
export function drawPortrait(subject: string, random: Random): Scene {
  const side = 480;
  const [, gender, born] = /^(\w+)-(\d{4})$/.exec(subject) ?? [];
  // Dishes return here, before a ground colour is drawn.
  if (gender === undefined && subject !== '강아지') return drawDish(subject, random, side, side);
  const drawn =
    gender === undefined
      ? drawIcon('dog-face', { x: side / 2, y: side * 0.84, size: side * 0.68 }).svg
      : drawPerson(gender, Number(born), random);
  const front = `<path d="M0 0h${side}v${side}H0z" fill="${random.pick(grounds)}"/>${drawn}`;
  return { width: side, height: side, front };
}
