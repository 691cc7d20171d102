import { StyleSheet, View } from 'react-native';
import { starQuarters } from '../../util/starQuarters';
import { Star } from './Star';

/** A score from 0 to 5 as a row of stars. */
export function RatingStars({ score }: { score: number }) {
  return (
    <View accessible role="img" aria-label={`별점 ${score.toFixed(1)}`} style={styles.row}>
      {starQuarters(score).map((quarters, index) => (
        <View key={`star_${index}`} style={styles.star}>
          <Star filled={quarters / 4} size={24} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  star: { marginRight: 8 },
});
