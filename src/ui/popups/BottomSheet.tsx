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
  /** Called on a tap outside the sheet. Without it the sheet stays open. */
  close?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const timing = { duration: 200, easing: easeOutCubic };

/**
 * A sheet that slides up from the bottom of the window and stays above the keyboard. The
 * page behind it is dimmed. The sheet slides down again while its popup layer fades out.
 */
export function BottomSheet({ close, style, children }: Props) {
  const fade = use(PopupFade);
  const focusRef = useAccessibilityFocus();
  const progress = useSharedValue(0);
  const height = useSharedValue(screen.height);
  const keyboardInset = useSharedValue(0);
  useLayoutEffect(() => {
    fade?.isSheet.set(true);
    return () => fade?.isSheet.set(false);
  }, [fade]);
  useEffect(() => {
    progress.set(withTiming(1, timing));
    return onKeyboardInsetChange(inset => {
      keyboardInset.set(withTiming(Math.max(0, inset - screen.bottomBarHeight), timing));
    });
  }, [progress, keyboardInset]);
  const layerOpacity = fade?.shown ?? progress;
  const backdropStyle = useAnimatedStyle(() => ({ opacity: layerOpacity.get() }));
  const sheetStyle = useAnimatedStyle(() => {
    const hiddenShare = 1 - Math.min(progress.get(), layerOpacity.get());
    return { transform: [{ translateY: hiddenShare * height.get() - keyboardInset.get() }] };
  });

  return (
    <View role="dialog" aria-modal style={styles.window}>
      <Animated.View style={[StyleSheet.absoluteFill, backdropStyle]}>
        {close ? (
          <Touchable
            aria-label="닫기"
            style={modal.backgroundOverlay}
            pressedStyle={null}
            onPress={() => close()} // without the event, which could be taken for a callback
          />
        ) : (
          <View style={modal.backgroundOverlay} />
        )}
      </Animated.View>
      <Animated.View
        ref={focusRef}
        style={[modal.background, style, sheetStyle]}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      >
        {children}
        <View style={styles.homeIndicator} />
      </Animated.View>
    </View>
  );
}

/**
 * Returns a function that runs a callback and closes the popup. It works only once, so presses are ignored
 * while the popup fades out. The callback runs before `close`, so that a popup opened by it replaces this one.
 */
export function useCloseOnce(close: () => void) {
  const isClosed = useRef(false);
  return (callback?: () => void) => {
    if (isClosed.current) return;
    isClosed.current = true;
    callback?.();
    close();
  };
}

const styles = StyleSheet.create({
  /** Clipped, because the closed sheet would show through Android's navigation bar below. */
  window: { ...StyleSheet.absoluteFill, ...clipPages },
  homeIndicator: { height: screen.bottomBarHeight },
});
