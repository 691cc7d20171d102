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
  /** The name of the setting and its current value, for screen readers. */
  label: string;
  text: string;
  count: number;
  index: number;
  onChange: (index: number) => void;
}

const THUMB = 28;
const SNAP_ANIMATION = { duration: 150 };

/**
 * A slider with a few stops, each in the centre of an equal share of the width. The thumb follows the
 * finger and then snaps to the nearest stop.
 */
export function StepSlider({ label, text, count, index, onChange }: Props) {
  const stopWidth = contentWidth / count;
  const position = useSharedValue(index);
  const selected = useSharedValue(index);
  const isDragging = useSharedValue(false);

  useEffect(() => {
    if (isDragging.get()) return; // the finger may have reached another stop by now
    selected.set(index);
    position.set(withTiming(index, SNAP_ANIMATION));
  }, [index, selected, isDragging, position]);

  const drag = useMemo(() => {
    function select(stop: number) {
      selectionHaptic();
      onChange(stop);
    }
    function moveThumb(x: number) {
      'worklet';
      position.set(Math.min(count - 1, Math.max(0, x / stopWidth - 0.5)));
      const stop = Math.round(position.get());
      if (stop === selected.get()) return;
      selected.set(stop);
      scheduleOnRN(select, stop);
    }
    return Gesture.Pan()
      .minDistance(0)
      .onBegin(({ x }) => {
        isDragging.set(true);
        moveThumb(x);
      })
      .onUpdate(({ x }) => moveThumb(x))
      .onFinalize(() => {
        isDragging.set(false);
        position.set(withTiming(selected.get(), SNAP_ANIMATION));
      });
  }, [selected, count, isDragging, onChange, position, stopWidth]);

  const thumbStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: (position.get() + 0.5) * stopWidth - THUMB / 2 }],
  }));
  function handleAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    const next = index + (nativeEvent.actionName === 'increment' ? 1 : -1);
    if (next >= 0 && next < count) onChange(next);
  }

  return (
    <GestureDetector gesture={drag}>
      <View
        accessible
        accessibilityRole="adjustable" // VoiceOver cannot adjust an element with the role "slider"
        aria-label={label}
        // Only the text: TalkBack would read the number of the stop first.
        aria-valuetext={text}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={handleAccessibilityAction}
        style={styles.touchArea}
      >
        <View style={[styles.track, { marginHorizontal: stopWidth / 2 }]} />
        <Animated.View style={[styles.thumb, thumbStyle]} />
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
