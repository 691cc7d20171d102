import { StyleSheet } from 'react-native';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  text: string;
  /** For a button that opens something else, instead of expanding its own block. */
  isAccented?: boolean;
  onPress: () => void;
}

/** A button at the end of a block, with the full width. */
export function OutlinedButton({ text, isAccented = false, onPress }: Props) {
  return (
    <Touchable
      style={[
        isAccented ? placeMainInfoBlock.reservationButton : placeMoreInfoBlock.moreButtonContainer,
        styles.button,
      ]}
      pressedStyle={styles.pressed}
      onPress={onPress}
    >
      <Text style={[placeMoreInfoBlock.moreButtonText, !isAccented && styles.quiet]}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 12, paddingVertical: size.componentVerticalPadding },
  pressed: { backgroundColor: color.gray200 },
  quiet: { color: color.gray700 },
});
