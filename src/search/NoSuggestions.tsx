import { StyleSheet } from 'react-native';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';

/** The text invites to search anyway: a search may find results without any suggestions. */
const TEXT = '추천 검색어가 없습니다.\n검색을 눌러 찾아보세요.';

export function NoSuggestions({ text = TEXT }: { text?: string | undefined }) {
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
