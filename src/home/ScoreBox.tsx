import { StyleSheet, View } from 'react-native';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { formatScore } from '../util/ratings';
import type { PlaceRecord } from '../util/records';

/** The service keeps permanently closed places, because people still search for them. */
export const isGone = ({ status }: Pick<PlaceRecord, 'status'>) =>
  status === 'permanently_closed' || status === 'expired';

/** A place's average rating. */
export function ScoreBox({ place }: { place: Pick<PlaceRecord, 'status' | 'ratingScore'> }) {
  const { ratingScore } = place;
  const fill = isGone(place) ? styles.gone : ratingScore > 0 ? styles.rated : styles.unrated;
  return (
    <View style={[expandedSearchItem.ratingScoreBox, styles.box, fill]}>
      <Text style={expandedSearchItem.ratingScore}>{formatScore(ratingScore)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginRight: 0 },
  gone: { backgroundColor: color.gray500 },
  rated: { backgroundColor: color.orange500 },
  unrated: { backgroundColor: color.orange300 },
});
