import { StyleSheet } from 'react-native';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';

export function NoSuggestions({ text = '추천 검색어가 없습니다.' }: { text?: string | undefined }) {
  return <Text style={styles.nothing}>{text}</Text>;
}

const styles = StyleSheet.create({
  nothing: {
    ...typography.bodySecondary,
    paddingVertical: 32,
    color: color.gray700,
    textAlign: 'center',
  },
});
