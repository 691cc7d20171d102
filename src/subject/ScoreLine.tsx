import { StyleSheet, View } from 'react-native';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Star } from '../ui/ratings/Star';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { formatScore } from '../util/ratings';

interface Props {
  /** Undefined until it is known. The count is hidden then, too. */
  score: number | undefined;
  count: number | undefined;
  /** The place has permanently closed. */
  isClosed?: boolean;
}

/** The average rating and the number of ratings. */
export function ScoreLine({ score, count = 0, isClosed = false }: Props) {
  return (
    <View style={styles.line}>
      <Star filled={isClosed ? 0 : 1} size={20} />
      <Text style={[styles.score, isClosed && styles.closed]}>{formatScore(score ?? 0)}</Text>
      {score !== undefined && <Text style={styles.count}>{count}명 평가함</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  score: { ...typography.titlePrimary, marginRight: 8, marginLeft: 4, color: color.orange600 },
  closed: { color: color.gray500 },
  count: { ...typography.bodySecondary, ...fixFontWeight('500'), color: color.gray700 },
});
