import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';
import { size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  label: string;
  /** Called after a tap anywhere on the row. */
  onPress: () => void;
  /** Lets screen readers focus the text field instead of the row. */
  holdsTextField?: boolean;
  children: ReactNode;
}

/** A row of the signup with a label and its field. */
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
