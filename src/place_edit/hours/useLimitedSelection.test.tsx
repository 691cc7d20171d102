/*
 * Checks that toggles made within one render build on each other and that the limit holds.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useLimitedSelection } from './useLimitedSelection';

test('all quick taps count, up to the limit', () => {
  const { result } = renderHook(() => useLimitedSelection([1, 2, 3, 4], [4], 3));
  // Starting from [4], 2 and 1 fill the three slots, so 3 is ignored.
  act(() => {
    for (const option of [2, 1, 3]) result.current.toggle(option);
  });
  expect(result.current.chosen).toEqual([1, 2, 4]);
  act(() => result.current.toggle(4));
  expect(result.current.chosen).toEqual([1, 2]);
});
