/*
 * Draws a sliding switch that keeps no on/off state of its own: a press passes the opposite of
 * `isOn` to `onChange`, and the knob moves only once the owner passes the new `isOn` back. The
 * slide runs through a shared value, which the effect sets and the knob's animated style reads.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { os } from '../platform/os';
import { color } from './theme';
import { Touchable } from './Touchable';

interface Props {
  'aria-label': string;
  isOn: boolean;
  enabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/**
 * The way left for the knob: track width 46, minus padding 2 on both sides, minus knob width 24,
 * is 18. Change it together with those sizes.
 */
const TRAVEL = 18;
const SLIDE = { duration: 150 };

/** A switch whose change takes effect immediately. */
export function Switch({ 'aria-label': label, isOn, enabled = true, onChange }: Props) {
  const offset = useSharedValue(isOn ? TRAVEL : 0);
  // `offset` already starts at the position for the first `isOn`, so a switch that is on at first
  // does not slide into place.
  useEffect(() => offset.set(withTiming(isOn ? TRAVEL : 0, SLIDE)), [offset, isOn]);
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return (
    <Touchable
      role="switch"
      aria-label={label}
      aria-checked={isOn}
      disabled={!enabled}
      hitSlop={12}
      style={[styles.track, isOn && styles.trackOn, !enabled && styles.disabled]}
      onPress={() => onChange(!isOn)}
    >
      <Animated.View style={[styles.knob, isOn && styles.knobOn, knobStyle]} />
    </Touchable>
  );
}

const isAndroid = os === 'android';

const styles = StyleSheet.create({
  track: { width: 46, height: 28, padding: 2, borderRadius: 14, backgroundColor: color.gray300 },
  trackOn: { backgroundColor: isAndroid ? color.orange200 : color.orange400 },
  disabled: { opacity: 0.5 },
  knob: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: isAndroid ? color.gray150 : color.background,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
  knobOn: { backgroundColor: isAndroid ? color.orange500 : color.background },
});
