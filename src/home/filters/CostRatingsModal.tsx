import { useState } from 'react';
import { useCloseOnce } from '../../ui/popups/BottomSheet';
import type { CostFilterFlags } from '../../util/filterArguments';
import { ChipGroup } from './ChipGroup';
import { FilterSheet } from './FilterSheet';
import { COST_RATINGS } from './filterTexts';

interface Props {
  costRatings: CostFilterFlags;
  update: (costRatings: CostFilterFlags) => void;
  close: () => void;
}

/** Sets which price levels a list shows; without a selection it shows all. */
export function CostRatingsModal({ costRatings, update, close }: Props) {
  const [selected, setSelected] = useState(costRatings);
  const closeOnce = useCloseOnce(close);
  return (
    <FilterSheet
      title="가격대"
      close={() => closeOnce()}
      done={() => closeOnce(() => update(selected))}
    >
      <ChipGroup
        options={COST_RATINGS}
        isOn={rating => selected[rating]}
        onPress={rating => setSelected({ ...selected, [rating]: !selected[rating] })}
      />
    </FilterSheet>
  );
}
