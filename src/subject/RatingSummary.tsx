/*
 * Shows the score as stars and as a number, with the graph below. The score is split off from the
 * props, and everything else passed in goes on to the graph.
 */
import { StyleSheet, View } from 'react-native';
import { RatingGraph } from '../ui/ratings/RatingGraph';
import { RatingStars } from '../ui/ratings/RatingStars';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import type { RatingBands } from '../util/records';

/** The average rating of a place or item, and its distribution. */
export function RatingSummary({ ratingScore, ...bands }: RatingBands & { ratingScore: number }) {
  // One decimal is kept even for whole scores, so 4 is shown as "4.0".
  return (
    <>
      <View style={styles.score}>
        <RatingStars score={ratingScore} />
        <Text style={styles.scoreText}>{ratingScore.toFixed(1)}</Text>
      </View>
      <RatingGraph {...bands} />
    </>
  );
}

const styles = StyleSheet.create({
  score: { flexDirection: 'row', alignItems: 'center', marginBottom: 16 },
  scoreText: { ...typography.titlePrimary, color: color.orange600 },
});
