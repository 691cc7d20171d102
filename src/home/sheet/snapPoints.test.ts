import { nearestSnapPoint } from './snapPoints';

const offsets = { closed: 0, halfOpen: 322, open: 537, max: 632 };

test.each([
  ['nearest to its end', 500, false, 'open'],
  ['with a pin selected, never back to the mere header', 500, true, 'halfOpen'],
  ['halfway, to the upper place', 161, false, 'closed'],
  ['past the top', -400, false, 'closed'],
  ['past the foot', 900, false, 'max'],
] as const)('a released sheet goes %s', (_, end, isPinSelected, target) => {
  expect(nearestSnapPoint(offsets, end, isPinSelected)).toBe(target);
});
