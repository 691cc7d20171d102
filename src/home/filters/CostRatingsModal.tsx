import { useState } from 'react';
import { useAnswerOnce } from '../../ui/popups/BottomSheet';
import type { CostFilterFlags } from '../../util/filterArguments';
import { ChipGroup } from './ChipGroup';
import { FilterSheet } from './FilterSheet';
import { COST_RATINGS } from './filterTexts';

interface Props {
  costRatings: CostFilterFlags;
  update: (costRatings: CostFilterFlags) => void;
  close: () => void;
}

/** Chooses how much a meal may cost; with nothing chosen any price will do. */
export function CostRatingsModal({ costRatings, update, close }: Props) {
  const [chosen, setChosen] = useState(costRatings);
  const answer = useAnswerOnce(close);
  return (
    <FilterSheet title="가격대" close={() => answer()} done={() => answer(() => update(chosen))}>
      <ChipGroup
        options={COST_RATINGS}
        isOn={rating => chosen[rating]}
        onPress={rating => setChosen({ ...chosen, [rating]: !chosen[rating] })}
      />
    </FilterSheet>
  );
}
