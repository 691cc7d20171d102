import { useState } from 'react';

/** Some of the options, in their order. Only while there are fewer than `most` can another one be added. */
export function useSomeOf<Option>(
  options: readonly Option[],
  selected: readonly Option[],
  most: number,
) {
  const [chosen, setChosen] = useState(() => options.filter(option => selected.includes(option)));

  function toggle(option: Option) {
    const isChosen = chosen.includes(option);
    if (!isChosen && chosen.length >= most) return;
    setChosen(options.filter(one => (one === option ? !isChosen : chosen.includes(one))));
  }
  return { chosen, toggle };
}
