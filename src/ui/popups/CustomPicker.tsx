import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { ScrollEventPolyfill } from '../lists/ScrollEventPolyfill';
import { ScrollView } from '../lists/ScrollView';
import { Text } from '../Text';
import { color, size, typography } from '../theme';
import { Touchable } from '../Touchable';

export type PickerValue = string | number;
export type PickerOption<Value> = { value: Value; label: string };

export type PickerHandle<Value> = {
  /** Turns the wheel there, without telling `onValueChange`. */
  setValue: (value: Value) => void;
  /** Stops a wheel that still turns, and tells what it shows; undefined without options. */
  stop: () => Value | undefined;
};

type Props<Value> = {
  options: PickerOption<Value>[];
  /** Shown first; the wheel keeps its own value from then on. */
  selectedValue?: Value | undefined;
  /** Told the row on which the wheel has come to rest. */
  onValueChange?: (value: Value) => void;
  /** What the wheel chooses, for screen readers. */
  label?: string | undefined;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PickerHandle<Value>>;
};

const ROW = 40;
/** The room above the first row, which then stands in the middle. */
const MARGIN = 80;
/** So long after its last movement a wheel is at rest. */
const QUIET = 100;

/** A wheel of values, as Android draws none of its own. */
export function CustomPicker<Value extends PickerValue>(props: Props<Value>) {
  const { options, selectedValue, onValueChange, label, style, ref } = props;
  const scroll = useRef<ScrollView>(null);
  const [shown, setShown] = useState(() =>
    Math.max(
      0,
      options.findIndex(option => option.value === selectedValue),
    ),
  );
  const row = useRef(shown);
  const at = useRef(shown * ROW);
  const held = useRef(false);
  /** Who has been turning the wheel since it last rested. */
  const turnedBy = useRef<'user' | 'app'>(undefined);
  const quiet = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(quiet.current), []);

  function turnTo(next: number, animated: boolean) {
    row.current = next;
    setShown(next);
    turnedBy.current = 'app';
    scroll.current?.scrollTo({ y: next * ROW, animated });
    settleWhenQuiet();
  }

  function settle(animated: boolean) {
    clearTimeout(quiet.current);
    const byUser = turnedBy.current === 'user';
    turnedBy.current = undefined;
    const nearest = Math.min(Math.max(Math.round(at.current / ROW), 0), options.length - 1);
    const option = options[nearest];
    if (!byUser || !option) return;
    turnTo(nearest, animated);
    onValueChange?.(option.value);
  }

  function settleWhenQuiet() {
    clearTimeout(quiet.current);
    if (!held.current) quiet.current = setTimeout(() => settle(true), QUIET);
  }

  function touched() {
    held.current = true;
    turnedBy.current = 'user';
    clearTimeout(quiet.current);
  }

  function released(velocity?: number) {
    held.current = false;
    if (velocity !== undefined && Math.abs(velocity) < 0.5) settle(true);
    else settleWhenQuiet();
  }

  function scrolled(y: number) {
    at.current = y;
    // A mouse turns it without a touch.
    turnedBy.current ??= 'user';
    settleWhenQuiet();
  }

  useImperativeHandle(ref, () => ({
    setValue(value) {
      const next = options.findIndex(option => option.value === value);
      if (next >= 0 && next !== row.current) turnTo(next, true);
    },
    stop() {
      held.current = false;
      settle(false);
      return options[row.current]?.value;
    },
  }));

  function choose(next: number) {
    const option = options[next];
    if (!option) return;
    turnTo(next, true);
    onValueChange?.(option.value);
  }

  return (
    <View
      accessible
      role="slider"
      aria-label={label}
      aria-valuetext={options[shown]?.label}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={event =>
        choose(row.current + (event.nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      style={[styles.wheel, style]}
    >
      <View style={styles.band} />
      <ScrollEventPolyfill
        style={StyleSheet.absoluteFill}
        offset={() => at.current}
        onDragStart={touched}
        onDragEnd={() => released()}
      >
        <ScrollView
          ref={scroll}
          // TalkBack would go on from row to row, and turn the wheel to its end on the way to "완료".
          importantForAccessibility="no-hide-descendants"
          showsVerticalScrollIndicator={false}
          nestedScrollEnabled
          overScrollMode="never"
          // Android takes `snapToInterval` in whole pixels: many rows on, that adds up to a third of a row.
          snapToOffsets={options.map((_, index) => index * ROW)}
          scrollEventThrottle={16}
          contentContainerStyle={styles.rows}
          onContentSizeChange={() => turnTo(row.current, false)}
          onScroll={event => scrolled(event.nativeEvent.contentOffset.y)}
          onScrollBeginDrag={touched}
          onScrollEndDrag={event => released(event.nativeEvent.velocity?.y)}
        >
          {options.map((option, index) => (
            <Touchable
              key={`${option.value} ${option.label}`}
              role="none"
              accessible={false}
              tabIndex={-1}
              style={styles.row}
              onPress={() => choose(index)}
            >
              <Text style={typography.body} numberOfLines={1} maxFontSizeMultiplier={1.6}>
                {option.label}
              </Text>
            </Touchable>
          ))}
        </ScrollView>
      </ScrollEventPolyfill>
      {overlays.map(overlay => (
        <View key={overlay.top} style={[styles.overlay, overlay]} />
      ))}
    </View>
  );
}

/** The rows above and below the middle one grow paler. */
const overlays = [
  { top: 0, opacity: 0.893 },
  { top: ROW, opacity: 0.714 },
  { top: MARGIN + ROW, opacity: 0.714 },
  { top: MARGIN + 2 * ROW, opacity: 0.893 },
];

const styles = StyleSheet.create({
  wheel: { flexGrow: 1, height: 2 * MARGIN + ROW, backgroundColor: color.background },
  band: {
    position: 'absolute',
    top: MARGIN,
    right: 0,
    left: 0,
    height: ROW,
    borderRadius: size.cardBorderRadius,
    backgroundColor: color.gray200,
  },
  rows: { paddingVertical: MARGIN },
  overlay: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: ROW,
    backgroundColor: color.background,
    pointerEvents: 'none',
  },
  row: { alignItems: 'center', justifyContent: 'center', height: ROW },
});
