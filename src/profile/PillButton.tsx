import { StyleSheet } from 'react-native';
import { hairline } from '../ui/measures';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  text: string;
  /** An offer is filled, what holds already is outlined, and what shuts somebody out is red. */
  look: 'offer' | 'state' | 'warning';
  onPress: () => void;
  /** Beside a text that needs the room. */
  small?: boolean;
}

/** Says how the viewer stands to somebody, and changes it. */
export function PillButton({ text, look, onPress, small = false }: Props) {
  const font = small ? typography.titleTertiary : typography.titleSecondary;
  return (
    <Touchable
      key={text}
      style={[userBlock.followButton, styles[look]]}
      hitSlop={8}
      onPress={onPress}
    >
      <Text allowFontScaling={false} style={[font, { color: textColors[look] }]}>
        {text}
      </Text>
    </Touchable>
  );
}

const textColors = { offer: color.background, state: color.gray800, warning: color.onDelete };

const styles = StyleSheet.create({
  offer: { backgroundColor: color.orange500 },
  state: { borderWidth: 1, borderColor: color.gray400, backgroundColor: color.background },
  warning: {
    borderWidth: hairline,
    borderColor: color.onDelete,
    backgroundColor: color.background,
  },
});
