/*
 * Asks for a star rating in a bottom sheet and hands the answer to the opener. The chosen number
 * stays in local state until the user confirms it or skips; both presses go through `closeOnce`,
 * which receives the call of `rate` as a callback. Whether the confirm button or the skip link
 * appears depends on that state alone, so the button can't report 0.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../ui/Button';
import { BottomSheet, useCloseOnce } from '../ui/popups/BottomSheet';
import { StarRating } from '../ui/ratings/StarRating';
import { Text } from '../ui/Text';
import { color, font, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { starsOf } from './review';
import type { PostRating, TaggedItem, TaggedPlace } from './review';

interface Props {
  place: TaggedPlace | null;
  item: TaggedItem | null;
  /** The initial rating. */
  rating?: PostRating | undefined;
  /** Called with 0 if the rating is skipped. Not called if the popup is dismissed. */
  rate: (rating: number) => void;
  close: () => void;
}

/** Asks for a rating of the place or item that is reviewed. */
export function PostRatingPopup({ place, item, rating: first = 0, rate, close }: Props) {
  // The prop only seeds the state: a `rating` that changes while the popup is open doesn't move
  // the stars. Without a rating, `starsOf` gets 0.
  const [rating, setRating] = useState(starsOf(first));
  const closeOnce = useCloseOnce(close);
  return (
    <BottomSheet style={styles.sheet}>
      <Text style={styles.title}>평가하기</Text>
      <Text style={styles.question}>{questionAbout(place, item)}</Text>
      <StarRating rating={rating} rate={setRating} cancelRating={() => setRating(0)} />
      <View style={styles.action}>
        {rating > 0 ? (
          <Button
            text="확인"
            enabled
            style={styles.button}
            onPress={() => closeOnce(() => rate(rating))}
          />
        ) : (
          <Touchable hitSlop={8} onPress={() => closeOnce(() => rate(0))}>
            <Text style={styles.skip}>평가 건너뛰기</Text>
          </Touchable>
        )}
      </View>
    </BottomSheet>
  );
}

/**
 * A place wins over an item if both are set. The category 'restaurant' asks about the meal, other
 * categories about the visit. With neither place nor item the question is an empty text.
 */
function questionAbout(place: TaggedPlace | null, item: TaggedItem | null): string {
  if (place?.category === 'restaurant') return `‘${place.name}’의 식사 경험을 평가해주세요`;
  if (place) return `‘${place.name}’의 방문 경험을 평가해주세요`;
  return item ? `‘${item.name}’의 경험을 평가해주세요` : '';
}

const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    paddingTop: 32,
    paddingHorizontal: 16,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
  },
  title: { ...font.bold22, fontSize: 24, lineHeight: 30 },
  question: { ...typography.body, marginTop: 12, color: color.gray700, textAlign: 'center' },
  action: { justifyContent: 'center', height: 50, marginBottom: 24 },
  button: { width: 244 },
  skip: { ...typography.body, color: color.gray700, textDecorationLine: 'underline' },
});
