import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AccessibilityActionEvent } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { selectionHaptic } from '../../platform/haptics';
import { contentWidth } from '../../ui/measures';
import { color, elevation } from '../../ui/theme';

interface Props {
  /** What it sets and what it stands on, for screen readers. */
  label: string;
  text: string;
  count: number;
  index: number;
  onChange: (index: number) => void;
}

const THUMB = 28;
const SETTLE = { duration: 150 };

/**
 * A slider across a sheet that rests on a few stops, each in the middle of its share of the width.
 * The thumb follows the finger and then slides to the nearest stop.
 */
export function StepSlider({ label, text, count, index, onChange }: Props) {
  const share = contentWidth / count;
  const position = useSharedValue(index);
  const chosen = useSharedValue(index);
  const isHeld = useSharedValue(false);

  useEffect(() => {
    if (isHeld.get()) return; // the finger may be further on by now
    chosen.set(index);
    position.set(withTiming(index, SETTLE));
  }, [index, chosen, isHeld, position]);

  const drag = useMemo(() => {
    function choose(stop: number) {
      selectionHaptic();
      onChange(stop);
    }
    function follow(x: number) {
      'worklet';
      position.set(Math.min(count - 1, Math.max(0, x / share - 0.5)));
      const stop = Math.round(position.get());
      if (stop === chosen.get()) return;
      chosen.set(stop);
      scheduleOnRN(choose, stop);
    }
    return Gesture.Pan()
      .minDistance(0)
      .onBegin(({ x }) => {
        isHeld.set(true);
        follow(x);
      })
      .onUpdate(({ x }) => follow(x))
      .onFinalize(() => {
        isHeld.set(false);
        position.set(withTiming(chosen.get(), SETTLE));
      });
  }, [chosen, count, isHeld, onChange, position, share]);

  const thumb = useAnimatedStyle(() => ({
    transform: [{ translateX: (position.get() + 0.5) * share - THUMB / 2 }],
  }));
  function adjusted({ nativeEvent }: AccessibilityActionEvent) {
    const next = index + (nativeEvent.actionName === 'increment' ? 1 : -1);
    if (next >= 0 && next < count) onChange(next);
  }

  return (
    <GestureDetector gesture={drag}>
      <View
        accessible
        accessibilityRole="adjustable" // an iPhone turns nothing that is called a slider
        aria-label={label}
        // Without the number of the stop, which TalkBack would read first.
        aria-valuetext={text}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={adjusted}
        style={styles.touchArea}
      >
        <View style={[styles.track, { marginHorizontal: share / 2 }]} />
        <Animated.View style={[styles.thumb, thumb]} />
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  touchArea: { justifyContent: 'center', height: 48 },
  track: { height: 4, borderRadius: 2, backgroundColor: color.orange500 },
  thumb: {
    ...elevation.elevation4,
    position: 'absolute',
    left: 0,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
  },
});
