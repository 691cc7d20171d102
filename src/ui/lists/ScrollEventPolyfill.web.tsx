import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { color } from '../theme';
import type { ScrollEventPolyfillProps } from './ScrollEventPolyfillProps';

const PULL = 70;

function pointOf(event: GestureResponderEvent) {
  const { pageX, pageY } = event.nativeEvent.changedTouches[0]!;
  return { x: pageX, y: pageY };
}

/**
 * A browser's scroll view knows neither pulling to refresh nor the end of a drag. The touches tell:
 * they go on while the browser scrolls.
 */
export function ScrollEventPolyfill(props: ScrollEventPolyfillProps) {
  const {
    offset,
    sideways = false,
    refreshing = false,
    onRefresh,
    onDragStart,
    onDragEnd,
    style,
    children,
  } = props;
  const start = useRef({ x: 0, y: 0, offset: 0 });
  const touch = useRef<'resting' | 'dragging' | 'across'>('resting');

  function touchStarted(event: GestureResponderEvent) {
    start.current = { ...pointOf(event), offset: offset() };
    touch.current = 'resting';
  }
  function touchMoved(event: GestureResponderEvent) {
    if (touch.current !== 'resting') return;
    const { x, y } = pointOf(event);
    // A touch across scrolls something else, such as a strip in a row.
    const isAcross = Math.abs(x - start.current.x) > Math.abs(y - start.current.y) !== sideways;
    touch.current = isAcross ? 'across' : 'dragging';
    if (!isAcross) onDragStart?.();
  }
  function touchEnded(event: GestureResponderEvent) {
    if (touch.current !== 'dragging') return;
    touch.current = 'resting';
    const pulled = pointOf(event).y - start.current.y;
    if (start.current.offset <= 0 && offset() <= 0 && pulled > PULL && !refreshing) onRefresh?.();
    onDragEnd?.(offset());
  }

  return (
    <View
      style={style}
      onTouchStart={touchStarted}
      onTouchMove={touchMoved}
      onTouchEnd={touchEnded}
      onTouchCancel={touchEnded}
    >
      {children}
      {refreshing && (
        <View style={styles.refreshing}>
          <ActivityIndicator color={color.gray600} />
        </View>
      )}
    </View>
  );
}

/** A list that could scroll sideways would keep the finger that swipes its page back. */
export const phoneScrolling = { showsHorizontalScrollIndicator: false };
export const noScrolling = {};

const styles = StyleSheet.create({
  refreshing: {
    position: 'absolute',
    top: 16,
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: color.background,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
});
