import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { color } from '../theme';
import type { ScrollEventPolyfillProps } from './ScrollEventPolyfillProps';

const MIN_PULL = 70;

function positionOf(event: GestureResponderEvent) {
  const { pageX, pageY } = event.nativeEvent.changedTouches[0]!;
  return { x: pageX, y: pageY };
}

/**
 * Adds pull to refresh and the end of a drag to a browser's scroll view, which has
 * neither. Both are derived from touch events, which continue while the browser scrolls.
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
    start.current = { ...positionOf(event), offset: offset() };
    touch.current = 'resting';
  }
  function touchMoved(event: GestureResponderEvent) {
    if (touch.current !== 'resting') return;
    const { x, y } = positionOf(event);
    // A touch in the other direction scrolls something else, such as a strip in a row.
    const isAcross = Math.abs(x - start.current.x) > Math.abs(y - start.current.y) !== sideways;
    touch.current = isAcross ? 'across' : 'dragging';
    if (!isAcross) onDragStart?.();
  }
  function touchEnded(event: GestureResponderEvent) {
    if (touch.current !== 'dragging') return;
    touch.current = 'resting';
    const pull = positionOf(event).y - start.current.y;
    if (start.current.offset <= 0 && offset() <= 0 && pull > MIN_PULL && !refreshing) onRefresh?.();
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

/** A list that could scroll horizontally would take the touch from the back swipe of its page. */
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
