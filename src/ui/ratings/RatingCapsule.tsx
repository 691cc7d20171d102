import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import type { OldRating } from '../../util/apiTypes';
import { fixFontWeight } from '../fixFontWeight';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';
import { oldRatingLabels } from './oldRatingLabels';
import { Star } from './Star';

interface RatingCapsuleProps {
  /** `star`, or `old` for posts that have one of four words instead of stars. */
  mode: string;
  rating: number | null;
  ratingOld: OldRating | null;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The rating that a post gives its place or item. */
export function RatingCapsule({ mode, rating, ratingOld, onPress, style }: RatingCapsuleProps) {
  const stars = mode === 'star' && rating !== null && rating > 0 ? rating.toFixed(1) : null;
  const oldRatingLabel = mode === 'old' && ratingOld ? oldRatingLabels[ratingOld] : undefined;
  const containerStyle = [style, styles.capsule];
  const label = stars ? `별점 ${stars}` : (oldRatingLabel?.text ?? '평가');
  const content = (
    <>
      {stars && (
        <>
          <Star filled={1} size={16} />
          <Text style={styles.score}>{stars}</Text>
        </>
      )}
      {oldRatingLabel && (
        <Text
          allowFontScaling={false}
          style={[styles.oldRatingLabel, { color: oldRatingLabel.color }]}
        >
          {oldRatingLabel.text}
        </Text>
      )}
    </>
  );
  if (!onPress) {
    return (
      <View accessible role="img" aria-label={label} style={containerStyle}>
        {content}
      </View>
    );
  }
  return (
    <Touchable
      aria-label={label}
      style={containerStyle}
      pressedStyle={styles.pressed}
      onPress={onPress}
    >
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  pressed: { backgroundColor: color.gray200 },
  score: {
    ...typography.titleSecondary,
    ...fixFontWeight('700'),
    marginLeft: 4,
    color: color.orange600,
  },
  oldRatingLabel: { ...typography.titleTertiary, ...fixFontWeight('700') },
});
