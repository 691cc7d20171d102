import { StyleSheet } from 'react-native';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

/** Opens the options to edit or report a place or item. */
export const CorrectionsLink = ({ onPress }: { onPress: () => void }) => (
  <Touchable role="link" hitSlop={13} onPress={onPress}>
    <Text style={styles.text}>정보 수정/신고</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  text: { ...typography.bodySecondary, color: color.gray700, textDecorationLine: 'underline' },
});
