import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { screen } from '../platform/screen';
import { Button } from '../ui/Button';
import { FieldsScrollView } from '../ui/FieldsScrollView';
import { login } from '../ui/styles/login';
import { color, size } from '../ui/theme';
import { useKeyboardRise } from '../ui/useKeyboardRise';

interface Props {
  header: ReactNode;
  button: string;
  enabled: boolean;
  /** Shows a spinner and disables the button. */
  isBusy?: boolean;
  onPress: () => void;
  /** Keeps the keyboard open after a tap outside the fields. */
  keepsKeyboard?: boolean;
  children: ReactNode;
}

/** A page with fields and a button above the keyboard, for the steps of the login and signup. */
export function FormPage(props: Props) {
  const { header, button, enabled, isBusy = false, onPress, keepsKeyboard } = props;
  const { rise, place } = useKeyboardRise(size.componentVerticalPadding + screen.bottomBarHeight);

  return (
    <View style={styles.page}>
      {header}
      <FieldsScrollView
        style={[login.pageContainer, { marginBottom: rise }]}
        keyboardShouldPersistTaps={keepsKeyboard ? 'always' : 'handled'}
        keyboardDismissMode="interactive"
      >
        {props.children}
      </FieldsScrollView>
      <Animated.View style={[styles.bar, place]}>
        <Button text={button} enabled={enabled && !isBusy} onPress={onPress} />
        {isBusy && (
          <ActivityIndicator
            aria-label="잠시 기다려주세요"
            color={color.background}
            style={styles.busy}
          />
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  bar: {
    paddingTop: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: size.cardVerticalPadding + screen.bottomBarHeight,
    backgroundColor: color.background,
  },
  busy: {
    position: 'absolute',
    top: 2 * size.componentVerticalPadding,
    right: size.pageHorizontalPadding + size.componentHorizontalPadding,
    height: 24,
  },
});
