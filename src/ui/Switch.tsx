import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { color } from './theme';
import { Touchable } from './Touchable';

interface Props {
  'aria-label': string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

const TRAVEL = 18;
const SLIDE = { duration: 150 };

/** Turns something on or off at once. */
export function Switch({ isOn, onChange, ...label }: Props) {
  const at = useSharedValue(isOn ? TRAVEL : 0);
  useEffect(() => at.set(withTiming(isOn ? TRAVEL : 0, SLIDE)), [at, isOn]);
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: at.get() }] }));
  return (
    <Touchable
      {...label}
      role="switch"
      aria-checked={isOn}
      hitSlop={12}
      style={[styles.track, isOn && styles.on]}
      onPress={() => onChange(!isOn)}
    >
      <Animated.View style={[styles.knob, place]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  track: { width: 46, height: 28, padding: 2, borderRadius: 14, backgroundColor: color.gray400 },
  on: { backgroundColor: color.orange500 },
  knob: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: color.background,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
});
