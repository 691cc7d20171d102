/*
 * Keeps the chosen options in state and computes each toggle from the latest value, so several
 * taps before a render all count.
 */
import { useState } from 'react';

/** A selection of up to `max` options, in their original order. */
export function useLimitedSelection<Option>(
  options: readonly Option[],
  selected: readonly Option[],
  max: number,
) {
  const [chosen, setChosen] = useState(() => options.filter(option => selected.includes(option)));

  const toggle = (option: Option) =>
    setChosen(current => {
      const isChosen = current.includes(option);
      // At the limit additions are ignored, but a chosen option can still be removed.
      if (!isChosen && current.length >= max) return current;
      return options.filter(one => (one === option ? !isChosen : current.includes(one)));
    });
  return { chosen, toggle };
}
