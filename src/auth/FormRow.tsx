import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';
import { size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  label: string;
  /** The whole row can be pressed, not only its box. */
  onPress: () => void;
  /** Screen readers go to a text field by itself. */
  holdsTextField?: boolean;
  children: ReactNode;
}

/** One thing that a new user tells: its name, and a box that holds the answer. */
export function FormRow({ label, onPress, holdsTextField = false, children }: Props) {
  return (
    <Touchable
      style={styles.row}
      onPress={onPress}
      {...(holdsTextField && { role: 'none', accessible: false, pressedStyle: null })}
    >
      <Text style={login.inputLabelText}>{label}</Text>
      <View style={login.signupInput}>{children}</View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: size.componentVerticalPadding },
});
