import { useEffect, useRef } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { onKeyboardCover } from '../../platform/keyboardCover';
import { screen } from '../../platform/screen';
import { easeOutCubic } from '../../util/easing';
import { modal } from '../styles/modal';
import { Touchable } from '../Touchable';

type Props = {
  /** Answers a tap beside the sheet; without it the sheet stays. */
  close?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const RISE = 56;
const timing = { duration: 200, easing: easeOutCubic };

/**
 * A sheet at the foot of the window, over a dimmed page. It rises while its layer fades in, and
 * stays above the keyboard.
 */
export function BottomSheet({ close, style, children }: Props) {
  const below = useSharedValue(RISE);
  useEffect(() => {
    below.set(withTiming(0, timing));
    return onKeyboardCover(height => {
      below.set(withTiming(Math.min(0, screen.bottomBarHeight - height), timing));
    });
  }, [below]);
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: below.get() }] }));

  return (
    <View role="dialog" aria-modal style={StyleSheet.absoluteFill}>
      {close ? (
        <Touchable
          aria-label="닫기"
          style={modal.backgroundOverlay}
          pressedStyle={null}
          onPress={() => close()} // the press would count as an answer
        />
      ) : (
        <View style={modal.backgroundOverlay} />
      )}
      <Animated.View style={[modal.background, style, rising]}>
        {children}
        <View style={styles.homeIndicator} />
      </Animated.View>
    </View>
  );
}

/**
 * A popup answers once: what is pressed while it fades away counts no more. The answer comes before
 * the end, so a popup that it opens takes the place of this one.
 */
export function useAnswerOnce(close: () => void) {
  const answered = useRef(false);
  return (answer?: () => void) => {
    if (answered.current) return;
    answered.current = true;
    answer?.();
    close();
  };
}

const styles = StyleSheet.create({ homeIndicator: { height: screen.bottomBarHeight } });
