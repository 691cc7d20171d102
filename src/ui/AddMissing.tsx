import { StyleSheet, View } from 'react-native';
import { Icon } from './Icon';
import { Text } from './Text';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

interface Props {
  question: string;
  button: string;
  onPress: () => void;
}

/** The end of search results, with a button to add what was not found. */
export function AddMissing({ question, button, onPress }: Props) {
  return (
    <View style={styles.block}>
      <Text style={styles.question}>{question}</Text>
      <Touchable style={styles.button} pressedStyle={styles.pressed} onPress={() => onPress()}>
        <Icon name="action/plus" size={20} color={color.orange500} />
        <Text allowFontScaling={false} style={styles.buttonText}>
          {button}
        </Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingTop: 24, paddingBottom: 40, gap: 12 },
  question: { ...typography.bodySecondary, color: color.gray700 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.orange500,
  },
  pressed: { backgroundColor: color.orange100 },
  buttonText: { ...typography.titleSecondary, color: color.orange500 },
});
