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
  /** Scrolls to the value without calling `onValueChange`. */
  setValue: (value: Value) => void;
  /** Stops a moving wheel and returns its value, or undefined if there are no options. */
  stop: () => Value | undefined;
};

type Props<Value> = {
  options: PickerOption<Value>[];
  /** The initial value. From then on the wheel keeps its own. */
  selectedValue?: Value | undefined;
  /** Called with the value at which the wheel has stopped. */
  onValueChange?: (value: Value) => void;
  /** What the wheel selects, for screen readers. */
  label?: string | undefined;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PickerHandle<Value>>;
};

const ROW_HEIGHT = 40;
/** The space above the first row, so that it can be in the middle. */
const MARGIN = 80;
/** A wheel has stopped if it has not moved for this time (milliseconds). */
const SETTLE_DELAY = 100;

/** A wheel of options, because Android has no native one. */
export function CustomPicker<Value extends PickerValue>(props: Props<Value>) {
  const { options, selectedValue, onValueChange, label, style, ref } = props;
  const scroll = useRef<ScrollView>(null);
  const [shownRow, setShownRow] = useState(() =>
    Math.max(
      0,
      options.findIndex(option => option.value === selectedValue),
    ),
  );
  const row = useRef(shownRow);
  const offset = useRef(shownRow * ROW_HEIGHT);
  const isTouched = useRef(false);
  /** What has moved the wheel since it last stopped. */
  const movedBy = useRef<'user' | 'app'>(undefined);
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settleTimer.current), []);

  function scrollToRow(next: number, animated: boolean) {
    row.current = next;
    setShownRow(next);
    movedBy.current = 'app';
    scroll.current?.scrollTo({ y: next * ROW_HEIGHT, animated });
    scheduleSettle();
  }

  function settle(animated: boolean) {
    clearTimeout(settleTimer.current);
    const isByUser = movedBy.current === 'user';
    movedBy.current = undefined;
    const nearest = Math.min(
      Math.max(Math.round(offset.current / ROW_HEIGHT), 0),
      options.length - 1,
    );
    const option = options[nearest];
    if (!isByUser || !option) return;
    scrollToRow(nearest, animated);
    onValueChange?.(option.value);
  }

  function scheduleSettle() {
    clearTimeout(settleTimer.current);
    if (!isTouched.current) settleTimer.current = setTimeout(() => settle(true), SETTLE_DELAY);
  }

  function dragStarted() {
    isTouched.current = true;
    movedBy.current = 'user';
    clearTimeout(settleTimer.current);
  }

  function dragEnded(velocity?: number) {
    isTouched.current = false;
    if (velocity !== undefined && Math.abs(velocity) < 0.5) settle(true);
    else scheduleSettle();
  }

  function scrolled(y: number) {
    offset.current = y;
    // A mouse wheel scrolls without a touch.
    movedBy.current ??= 'user';
    scheduleSettle();
  }

  useImperativeHandle(ref, () => ({
    setValue(value) {
      const next = options.findIndex(option => option.value === value);
      if (next >= 0 && next !== row.current) scrollToRow(next, true);
    },
    stop() {
      isTouched.current = false;
      settle(false);
      return options[row.current]?.value;
    },
  }));

  function selectRow(next: number) {
    const option = options[next];
    if (!option) return;
    scrollToRow(next, true);
    onValueChange?.(option.value);
  }

  return (
    <View
      accessible
      role="slider"
      aria-label={label}
      aria-valuetext={options[shownRow]?.label}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={event =>
        selectRow(row.current + (event.nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      style={[styles.wheel, style]}
    >
      <View style={styles.band} />
      <ScrollEventPolyfill
        style={StyleSheet.absoluteFill}
        offset={() => offset.current}
        onDragStart={dragStarted}
        onDragEnd={() => dragEnded()}
      >
        <ScrollView
          ref={scroll}
          // Otherwise TalkBack would step through all rows on the way to "완료", and scroll the wheel to its end.
          importantForAccessibility="no-hide-descendants"
          showsVerticalScrollIndicator={false}
          nestedScrollEnabled
          overScrollMode="never"
          // Android rounds `snapToInterval` to whole pixels. After many rows the error adds up to a third of a row.
          snapToOffsets={options.map((_, index) => index * ROW_HEIGHT)}
          scrollEventThrottle={16}
          contentContainerStyle={styles.rows}
          onContentSizeChange={() => scrollToRow(row.current, false)}
          onScroll={event => scrolled(event.nativeEvent.contentOffset.y)}
          onScrollBeginDrag={dragStarted}
          onScrollEndDrag={event => dragEnded(event.nativeEvent.velocity?.y)}
        >
          {options.map((option, index) => (
            <Touchable
              key={`${option.value} ${option.label}`}
              role="none"
              accessible={false}
              style={styles.row}
              onPress={() => selectRow(index)}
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

/** Fades the rows above and below the middle one. */
const overlays = [
  { top: 0, opacity: 0.893 },
  { top: ROW_HEIGHT, opacity: 0.714 },
  { top: MARGIN + ROW_HEIGHT, opacity: 0.714 },
  { top: MARGIN + 2 * ROW_HEIGHT, opacity: 0.893 },
];

const styles = StyleSheet.create({
  wheel: { flexGrow: 1, height: 2 * MARGIN + ROW_HEIGHT, backgroundColor: color.background },
  band: {
    position: 'absolute',
    top: MARGIN,
    right: 0,
    left: 0,
    height: ROW_HEIGHT,
    borderRadius: size.cardBorderRadius,
    backgroundColor: color.gray200,
  },
  rows: { paddingVertical: MARGIN },
  overlay: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: ROW_HEIGHT,
    backgroundColor: color.background,
    pointerEvents: 'none',
  },
  row: { alignItems: 'center', justifyContent: 'center', height: ROW_HEIGHT },
});
