import { Text } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { buttonLarge } from './styles/buttonLarge';
import { color } from './theme';
import { Touchable } from './Touchable';

/** "완료" at the foot of a sheet: what was chosen there now counts. */
export function DoneButton({
  onPress,
  style,
}: {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Touchable
      style={[buttonLarge.touchableHighlight, filled, style]}
      pressedStyle={pressed}
      onPress={onPress}
    >
      <Text style={[buttonLarge.text, label]} allowFontScaling={false}>
        완료
      </Text>
    </Touchable>
  );
}

const filled = {
  flex: 0,
  paddingVertical: 15,
  borderWidth: 0,
  backgroundColor: color.orange500,
} as const;
const pressed = { backgroundColor: color.orange300 };
const label = { color: color.background };
