import { StyleSheet } from 'react-native';
import { hairline } from '../ui/measures';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  text: string;
  /** `filled` for an action to offer, `outlined` for a current state, `danger` for a block. */
  variant: 'filled' | 'outlined' | 'danger';
  onPress: () => void;
  /** A smaller font, for use beside a long text. */
  small?: boolean;
}

/** Shows the viewer's relation to a user, and changes it. */
export function PillButton({ text, variant, onPress, small = false }: Props) {
  const font = small ? typography.titleTertiary : typography.titleSecondary;
  return (
    <Touchable
      key={text}
      style={[userBlock.followButton, styles[variant]]}
      hitSlop={8}
      onPress={onPress}
    >
      <Text allowFontScaling={false} style={[font, { color: textColors[variant] }]}>
        {text}
      </Text>
    </Touchable>
  );
}

const textColors = { filled: color.background, outlined: color.gray800, danger: color.onDelete };

const styles = StyleSheet.create({
  filled: { backgroundColor: color.orange500 },
  outlined: { borderWidth: 1, borderColor: color.gray400, backgroundColor: color.background },
  danger: {
    borderWidth: hairline,
    borderColor: color.onDelete,
    backgroundColor: color.background,
  },
});
