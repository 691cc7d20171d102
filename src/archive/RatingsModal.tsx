/*
 * Lets the viewer toggle ratings in a local draft and hands it to `update` only when the sheet is
 * confirmed. The chips for stars and those for old ratings work on the same draft.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipGroup } from '../home/filters/ChipGroup';
import { FilterSheet } from '../home/filters/FilterSheet';
import { contentWidth } from '../ui/measures';
import { useCloseOnce } from '../ui/popups/BottomSheet';
import type { RatingFilterFlags } from '../util/filterArguments';
import { OLD_RATINGS, STARS, toggleRating } from './ratingFilter';
import type { Rating } from './ratingFilter';

interface Props {
  ratings: RatingFilterFlags;
  update: (ratings: RatingFilterFlags) => void;
  close: () => void;
}

/** Five chips per row, with gaps of 8 points. */
const CHIP = Math.min(63, Math.floor((contentWidth - 4 * 8) / 5));

/** Filters an archive by rating. Without a selection it shows all ratings. */
export function RatingsModal({ ratings, update, close }: Props) {
  // The prop is only the initial value. Closing without confirming drops the draft and leaves the
  // filter as it was.
  const [chosen, setChosen] = useState(ratings);
  const closeOnce = useCloseOnce(close);
  // Shared by both groups, so their chips have equal widths: a `contentWidth` of 343 gives
  // floor((343 - 32) / 5) = 62.
  const chips = {
    isOn: (rating: Rating) => chosen[rating],
    onPress: (rating: Rating) => setChosen(toggleRating(chosen, rating)),
    chipWidth: CHIP,
  };
  return (
    <FilterSheet
      title="별점"
      close={() => closeOnce()}
      done={() => closeOnce(() => update(chosen))}
    >
      <ChipGroup options={STARS} icon="action/favorite" {...chips} />
      <View style={styles.oldRatings}>
        <ChipGroup options={OLD_RATINGS} {...chips} />
      </View>
    </FilterSheet>
  );
}

const styles = StyleSheet.create({ oldRatings: { marginTop: 10 } });
