import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipGroup } from '../home/filters/ChipGroup';
import { FilterSheet } from '../home/filters/FilterSheet';
import { contentWidth } from '../ui/measures';
import { useAnswerOnce } from '../ui/popups/BottomSheet';
import type { RatingFilterFlags } from '../util/filterArguments';
import { OLD_RATINGS, STARS, toggleRating } from './ratingFilter';
import type { Rating } from './ratingFilter';

interface Props {
  ratings: RatingFilterFlags;
  update: (ratings: RatingFilterFlags) => void;
  close: () => void;
}

/** Five in a row, with 8 between them. */
const CHIP = Math.min(63, Math.floor((contentWidth - 4 * 8) / 5));

/** Chooses by which ratings an archive is narrowed down; with none chosen it shows them all. */
export function RatingsModal({ ratings, update, close }: Props) {
  const [chosen, setChosen] = useState(ratings);
  const answer = useAnswerOnce(close);
  const chips = {
    isOn: (rating: Rating) => chosen[rating],
    onPress: (rating: Rating) => setChosen(toggleRating(chosen, rating)),
    chipWidth: CHIP,
  };
  return (
    <FilterSheet title="별점" close={() => answer()} done={() => answer(() => update(chosen))}>
      <ChipGroup options={STARS} icon="action/favorite" {...chips} />
      <View style={styles.verdicts}>
        <ChipGroup options={OLD_RATINGS} {...chips} />
      </View>
    </FilterSheet>
  );
}

const styles = StyleSheet.create({ verdicts: { marginTop: 10 } });
