import { createAvatar } from '@dicebear/core';
import * as lorelei from '@dicebear/lorelei';
import * as notionists from '@dicebear/notionists';
import * as openPeeps from '@dicebear/open-peeps';
import type { Random } from '../data/random';
import { stand } from './drawing';
import type { Scene } from './paint';

const grounds = ['ffd9c0', 'c9e4de', 'd5d6ea', 'f6eac2', 'f9c6cf', 'c6def1', 'e2cfc4', 'dbcdf0'];
const animals = [
  'dog-face',
  'cat-face',
  'hamster',
  'rabbit-face',
  'bear',
  'panda',
  'fox',
  'frog',
  'front-facing-baby-chick',
  'hedgehog',
  'penguin',
  'koala',
  'tiger-face',
  'otter',
];

/** A drawn person, or the animal that some choose instead. */
export function drawPortrait(seed: string, random: Random): Scene {
  const ground = random.pick(grounds);
  const side = 480;
  if (random.chance(0.22)) {
    const animal = stand(random.pick(animals), { x: side / 2, y: side * 0.84, size: side * 0.68 });
    const front = `<path d="M0 0h${side}v${side}H0z" fill="#${ground}"/>${animal.svg}`;
    return { width: side, height: side, front };
  }
  const options = { seed, size: side, backgroundColor: [ground] };
  const person = random.pick([
    () => createAvatar(notionists, options),
    () =>
      createAvatar(lorelei, {
        ...options,
        mouth: ['happy01', 'happy04', 'happy07', 'happy11', 'happy16'],
      }),
    () =>
      createAvatar(openPeeps, {
        ...options,
        face: ['smile', 'smileBig', 'cute', 'calm', 'lovingGrin1', 'cheeky', 'driven'],
        maskProbability: 0,
        skinColor: ['ffdbb4', 'edb98a'],
        headContrastColor: ['2c1b18', '4a312c', 'a55728'],
      }),
  ]);
  return { width: side, height: side, front: person().toString() };
}
