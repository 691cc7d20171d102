import { shownOfUsers, withAdditions, withRemoval, withRevival } from './keywords';
import type { Keywords } from './keywords';

const start: Keywords = {
  confirmed: ['라면'],
  ofUsers: ['야식', '캠핑'],
  added: [],
  removed: [],
};

type Step = [change: (keywords: Keywords, text: string) => Partial<Keywords>, text: string];

test.each<[what: string, steps: Step[], shown: string[], added: string[], removed: string[]]>([
  [
    'one text holds several words',
    [[withAdditions, '  a  b\u3000c\n']],
    ['야식', '캠핑', 'a', 'b', 'c'],
    ['a', 'b', 'c'],
    [],
  ],
  ["a user's word is marked", [[withRemoval, '야식']], ['캠핑'], [], ['야식']],
  [
    'and revived at its place',
    [
      [withRemoval, '야식'],
      [withRevival, '야식'],
    ],
    ['야식', '캠핑'],
    [],
    [],
  ],
  [
    'an added word that the service has confirmed is only taken back',
    [
      [withAdditions, '라면'],
      [withRemoval, '라면'],
    ],
    ['야식', '캠핑'],
    [],
    [],
  ],
  [
    'one that was there and was added goes in two steps',
    [
      [withAdditions, '야식 신상 야식'],
      [withRemoval, '야식'],
      [withRemoval, '야식'],
    ],
    ['캠핑', '신상', '야식'],
    ['신상', '야식'],
    ['야식'],
  ],
])('%s', (_, steps, shown, added, removed) => {
  let keywords = start;
  for (const [change, text] of steps) keywords = { ...keywords, ...change(keywords, text) };
  expect(shownOfUsers(keywords)).toEqual(shown);
  expect(keywords).toMatchObject({ added, removed });
});
