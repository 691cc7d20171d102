import { StyleSheet, View } from 'react-native';
import type { RatingBands } from '../../util/records';
import { fixFontWeight } from '../fixFontWeight';
import { Text } from '../Text';
import { color } from '../theme';

/** The distribution of the ratings of a place or item over four ranges. */
export function RatingGraph(props: RatingBands) {
  const rows = [
    { word: '추천', range: ' (4.5-5)', count: props.recommendCount },
    { word: '좋음', range: ' (3.5~4)', count: props.goodCount },
    { word: '보통', range: ' (2.5~3)', count: props.averageCount },
    { word: '별로', range: ' (1~2)', count: props.subparCount },
  ];
  const total = rows.reduce((sum, { count }) => sum + count, 0);
  return (
    <View style={styles.graph}>
      {rows.map(({ word, range, count }) => {
        const share = total > 0 ? count / total : 0;
        return (
          <View key={word} style={styles.row}>
            <Text style={[styles.text, styles.label]} allowFontScaling={false} numberOfLines={1}>
              <Text style={styles.word}>{word}</Text>
              {range}
            </Text>
            <View style={styles.track}>
              <View style={[styles.fill, { width: `${share * 100}%` }]} />
            </View>
            <Text style={[styles.text, styles.percentage]} allowFontScaling={false}>
              {Math.round(share * 100)}%
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  graph: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { ...fixFontWeight('400'), fontSize: 12, color: '#999' },
  label: { width: 65, marginRight: 8 },
  word: fixFontWeight('700'),
  track: { flex: 1, height: 16, backgroundColor: '#ececec', overflow: 'hidden' },
  fill: { height: 16, backgroundColor: color.orange600 },
  percentage: { width: 36, marginLeft: 8 },
});
