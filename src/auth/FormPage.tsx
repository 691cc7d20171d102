import { useEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { onKeyboardChange } from '../platform/keyboard';
import { os } from '../platform/os';
import { screen } from '../platform/screen';
import { Button } from '../ui/Button';
import { FieldsScrollView } from '../ui/FieldsScrollView';
import { login } from '../ui/styles/login';
import { color, size } from '../ui/theme';
import { FormHeader } from './FormHeader';

interface Props {
  onPressBack?: () => void;
  step?: 1 | 2 | 3;
  button: string;
  enabled: boolean;
  /** The button waits for an answer. */
  busy?: boolean;
  onPress: () => void;
  /** A tap beside the fields leaves the keyboard open. */
  keepsKeyboard?: boolean;
  children: ReactNode;
}

const SPRING = { mass: 1, stiffness: 340, damping: 37 };

/** A page of signing up or logging in: its fields, and one button that stays above the keyboard. */
export function FormPage(props: Props) {
  const { onPressBack, step, button, enabled, busy = false, onPress, keepsKeyboard } = props;
  const rise = useKeyboardRise();
  const raised = useSharedValue(0);
  useEffect(() => raised.set(withSpring(rise, SPRING)), [raised, rise]);
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -raised.get() }] }));

  return (
    <View style={styles.page}>
      <FormHeader onPressBack={onPressBack} step={step} />
      <FieldsScrollView
        style={[login.pageContainer, { marginBottom: rise }]}
        keyboardShouldPersistTaps={keepsKeyboard ? 'always' : 'handled'}
        keyboardDismissMode="interactive"
      >
        {props.children}
      </FieldsScrollView>
      <Animated.View style={[styles.bar, place]}>
        <Button text={button} enabled={enabled && !busy} onPress={onPress} />
        {busy && (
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

/** How far the button has to rise. Android's window ends above the keyboard by itself. */
function useKeyboardRise(): number {
  const [rise, setRise] = useState(0);
  useEffect(() => {
    if (os === 'android') return undefined;
    return onKeyboardChange((open, height) => {
      setRise(open ? height - size.componentVerticalPadding - screen.bottomBarHeight : 0);
    });
  }, []);
  return rise;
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
