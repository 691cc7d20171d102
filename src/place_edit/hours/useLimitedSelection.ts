import { useState } from 'react';

/** A selection of up to `max` options, in their original order. */
export function useLimitedSelection<Option>(
  options: readonly Option[],
  selected: readonly Option[],
  max: number,
) {
  const [chosen, setChosen] = useState(() => options.filter(option => selected.includes(option)));

  function toggle(option: Option) {
    const isChosen = chosen.includes(option);
    if (!isChosen && chosen.length >= max) return;
    setChosen(options.filter(one => (one === option ? !isChosen : chosen.includes(one))));
  }
  return { chosen, toggle };
}
