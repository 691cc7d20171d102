import { use, useEffect, useLayoutEffect, useRef } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { onKeyboardInsetChange } from '../../platform/keyboardInset';
import { screen } from '../../platform/screen';
import { useAccessibilityFocus } from '../../platform/screenReader';
import { easeOutCubic } from '../../util/easing';
import { clipPages } from '../navigation/slide';
import { modal } from '../styles/modal';
import { Touchable } from '../Touchable';
import { PopupFade } from './PopupFade';

type Props = {
  /** Answers a tap beside the sheet; without it the sheet stays. */
  close?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const timing = { duration: 200, easing: easeOutCubic };

/**
 * A sheet at the foot of the window, over a page that dims. It rises from below the window, sinks again when
 * its layer fades away, and stays above the keyboard.
 */
export function BottomSheet({ close, style, children }: Props) {
  const fade = use(PopupFade);
  const sheet = useAccessibilityFocus();
  const risen = useSharedValue(0);
  const height = useSharedValue(screen.height);
  const keyboard = useSharedValue(0);
  useLayoutEffect(() => {
    fade?.isSheet.set(true);
    return () => fade?.isSheet.set(false);
  }, [fade]);
  useEffect(() => {
    risen.set(withTiming(1, timing));
    return onKeyboardInsetChange(covered => {
      keyboard.set(withTiming(Math.max(0, covered - screen.bottomBarHeight), timing));
    });
  }, [risen, keyboard]);
  const layerShown = fade?.shown ?? risen;
  const dimming = useAnimatedStyle(() => ({ opacity: layerShown.get() }));
  const rising = useAnimatedStyle(() => {
    const below = 1 - Math.min(risen.get(), layerShown.get());
    return { transform: [{ translateY: below * height.get() - keyboard.get() }] };
  });

  return (
    <View role="dialog" aria-modal style={styles.window}>
      <Animated.View style={[StyleSheet.absoluteFill, dimming]}>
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
      </Animated.View>
      <Animated.View
        ref={sheet}
        style={[modal.background, style, rising]}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      >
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

const styles = StyleSheet.create({
  /** Android's navigation bar lies below it, and would let the sunken sheet show through. */
  window: { ...StyleSheet.absoluteFill, ...clipPages },
  homeIndicator: { height: screen.bottomBarHeight },
});
