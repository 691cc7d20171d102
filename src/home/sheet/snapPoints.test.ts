/*
 * Checks which snap point `nearestSnapPoint` picks for a given end position, also in a tie and
 * beyond both limits.
 */
import { nearestSnapPoint } from './snapPoints';

/**
 * The tie case depends on these numbers: 161 is exactly halfway between 0 and 322.
 */
const offsets = { closed: 0, halfOpen: 322, open: 537, max: 632 };

test.each([
  ['to the nearest snap point', 500, false, 'open'],
  ['to "halfOpen" instead of "open" if a pin is selected', 500, true, 'halfOpen'],
  ['to the upper one of two equally near snap points', 161, false, 'closed'],
  ['to "closed" from above the top', -400, false, 'closed'],
  ['to "max" from below the bottom', 900, false, 'max'],
] as const)('a released sheet goes %s', (_, end, isPinSelected, target) => {
  expect(nearestSnapPoint(offsets, end, isPinSelected)).toBe(target);
});
