/*
 * Shows a post's rating as either a star with a number or a coloured word, chosen by mode. Both
 * values are worked out before rendering, at most one of them is set, and the accessible label
 * follows the same choice. When neither applies, the capsule is drawn without content and is
 * labelled '평가'.
 */
import { Pressable, StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { fixFontWeight } from './fixFontWeight';
import { Star } from './Star';
import { Text } from './Text';
import { color, typography } from './theme';

export interface RatingCapsuleProps {
  /** Older posts carry one of four words instead of stars. */
  mode: string;
  rating: number | null;
  ratingOld: string | null;
  /**
   * Without a handler the capsule is disabled and loses its button role, so it reads as plain
   * content.
   */
  onPress?: () => void;
  /**
   * Applied before the capsule's own styles, so it can add margins or a background but cannot
   * change the row layout or the radius. While pressed, the grey background replaces the caller's.
   */
  style?: StyleProp<ViewStyle>;
}

const verdicts: Record<string, { text: string; color: string }> = {
  recommend: { text: '추천해요', color: color.onRecommend },
  good: { text: '좋아요', color: color.onGood },
  deferred: { text: '평가보류', color: color.onDefer },
  subpar: { text: '별로예요', color: color.onSubpar },
};

/** How a post rates its place or item. */
export function RatingCapsule({ mode, rating, ratingOld, onPress, style }: RatingCapsuleProps) {
  // A rating of 4 becomes '4.0'. Null and 0 count as no rating and show no star.
  const stars = mode === 'star' && rating !== null && rating > 0 ? rating.toFixed(1) : null;
  // A null or unknown word finds no entry and leaves the verdict undefined.
  const verdict = mode === 'old' ? verdicts[ratingOld ?? ''] : undefined;
  return (
    <Pressable
      disabled={!onPress}
      onPress={onPress}
      role={onPress ? 'button' : undefined}
      aria-label={stars ? `별점 ${stars}` : (verdict?.text ?? '평가')}
      style={({ pressed }) => [style, styles.capsule, pressed && styles.pressed]}
    >
      {stars && (
        <>
          <Star filled={1} size={16} />
          <Text style={styles.score}>{stars}</Text>
        </>
      )}
      {verdict && (
        <Text allowFontScaling={false} style={[styles.verdict, { color: verdict.color }]}>
          {verdict.text}
        </Text>
      )}
    </Pressable>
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
  verdict: { ...typography.titleTertiary, ...fixFontWeight('700') },
});
