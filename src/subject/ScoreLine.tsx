import { StyleSheet, View } from 'react-native';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Star } from '../ui/ratings/Star';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { formatScore } from '../util/ratings';

interface Props {
  /** Undefined while nobody knows: then how many have rated says nothing either. */
  score: number | undefined;
  count: number | undefined;
  /** The place has closed for good. */
  isGone?: boolean;
}

/** Is it good, and how many say so? */
export function ScoreLine({ score, count = 0, isGone = false }: Props) {
  return (
    <View style={styles.line}>
      <Star filled={isGone ? 0 : 1} size={20} />
      <Text style={[styles.score, isGone && styles.gone]}>{formatScore(score ?? 0)}</Text>
      {score !== undefined && <Text style={styles.count}>{count}명 평가함</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  score: { ...typography.titlePrimary, marginRight: 8, marginLeft: 4, color: color.orange600 },
  gone: { color: color.gray500 },
  count: { ...typography.bodySecondary, ...fixFontWeight('500'), color: color.gray700 },
});
