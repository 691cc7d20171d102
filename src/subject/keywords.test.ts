/*
 * Runs sequences of edits on the same starting keywords and compares the visible user keywords and
 * the pending changes at the end.
 */
import { visibleUserKeywords, withAdditions, withRemoval, withRestored } from './keywords';
import type { Keywords } from './keywords';

/**
 * Shared by all cases, which works because the edits return new arrays and leave their input
 * alone.
 */
const start: Keywords = {
  confirmed: ['라면'],
  userKeywords: ['야식', '캠핑'],
  added: [],
  removed: [],
};

type Step = [change: (keywords: Keywords, text: string) => Partial<Keywords>, text: string];

// `shown` leaves out confirmed keywords. In the last case, `added` is first 야식, 신상, 야식; one
// removal marks the saved 야식, the next drops the first new one, and 신상, 야식 remain.
test.each<[what: string, steps: Step[], shown: string[], added: string[], removed: string[]]>([
  [
    'a text can contain several keywords',
    [[withAdditions, '  a  b\u3000c\n']],
    ['야식', '캠핑', 'a', 'b', 'c'],
    ['a', 'b', 'c'],
    [],
  ],
  ["a user's keyword is marked for removal", [[withRemoval, '야식']], ['캠핑'], [], ['야식']],
  [
    'a restored keyword returns to its position',
    [
      [withRemoval, '야식'],
      [withRestored, '야식'],
    ],
    ['야식', '캠핑'],
    [],
    [],
  ],
  [
    'removing a new duplicate of a confirmed keyword only discards it',
    [
      [withAdditions, '라면'],
      [withRemoval, '라면'],
    ],
    ['야식', '캠핑'],
    [],
    [],
  ],
  [
    'a keyword that existed and was added again takes two steps to remove',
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
  // An edit returns only the list it changed, so it is merged before the next step.
  for (const [change, text] of steps) keywords = { ...keywords, ...change(keywords, text) };
  expect(visibleUserKeywords(keywords)).toEqual(shown);
  expect(keywords).toMatchObject({ added, removed });
});
