import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';
import { color, size } from '../theme';
import { Touchable } from '../Touchable';
import { CheckMark } from './CheckMark';

interface Props {
  text: string;
  isChecked: boolean;
  onPress: () => void;
  /** What the answer says more exactly, chosen by itself. */
  children?: ReactNode;
}

/** An answer that is on or off. The whole row switches it. */
export const CheckboxRow = ({ text, isChecked, onPress, children }: Props) => (
  <Touchable role="none" accessible={false} onPress={() => onPress()}>
    <View style={table.rowContainer}>
      <Touchable
        role="checkbox"
        aria-checked={isChecked}
        aria-label={text}
        hitSlop={8}
        onPress={() => onPress()}
      >
        <CheckMark isChecked={isChecked} />
      </Touchable>
      <View style={styles.answer}>
        <Text style={[table.plainText, !isChecked && styles.off]}>{text}</Text>
        {children}
      </View>
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  answer: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    rowGap: 20,
    marginLeft: size.componentHorizontalPadding,
  },
  off: { color: color.gray600 },
});
