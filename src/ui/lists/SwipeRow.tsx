/*
 * Lets a row slide left to uncover a button behind it. The gesture writes `shift`, from which the
 * row's style is derived without a render, and a press on the button closes the row again.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { easeOutCubic } from '../../util/easing';
import { backSwipeEdge } from '../measures';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';

interface Props {
  /** The text of the button that a swipe to the left reveals. */
  label: string;
  onPress: () => void;
  children: ReactNode;
}

const BUTTON_WIDTH = 80;
const timing = { duration: 200, easing: easeOutCubic };

/** A row with a hidden button at its right end. */
export function SwipeRow({ label, onPress, children }: Props) {
  const shift = useSharedValue(0);
  // Where the row was when the drag began, so that an open row continues from there instead of
  // jumping.
  const start = useSharedValue(0);
  const rowStyle = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));

  // Vertical movement of ten points makes the gesture fail, which leaves the touch to the list
  // around the row.
  const pan = Gesture.Pan()
    .hitSlop({ left: -backSwipeEdge })
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(() => start.set(shift.get()))
    .onUpdate(({ translationX }) => {
      // Keeps the row between open and closed: from -80, a drag of 30 to the right gives -50, and
      // one of 100 stops at 0.
      shift.set(Math.min(0, Math.max(-BUTTON_WIDTH, start.get() + translationX)));
    })
    .onEnd(({ velocityX }) => {
      // A quick flick decides by its direction alone. Otherwise the position does: released slowly
      // at -50 the row opens, at -30 it closes.
      const isOpening = velocityX < -100 || (velocityX < 100 && shift.get() < -BUTTON_WIDTH / 2);
      shift.set(withTiming(isOpening ? -BUTTON_WIDTH : 0, timing));
    });

  function pressed() {
    shift.set(withTiming(0, timing));
    onPress();
  }
  // The button comes first and so lies under the children, which need an opaque background to hide
  // it.
  return (
    <View style={styles.row}>
      <Touchable style={styles.button} onPress={pressed}>
        <Text style={styles.label}>{label}</Text>
      </Touchable>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={rowStyle}>{children}</Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', backgroundColor: color.onDelete },
  button: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: BUTTON_WIDTH,
  },
  label: { ...typography.titlePrimary, color: '#fff' },
});
