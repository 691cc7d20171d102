/*
 * Derives pull-to-refresh and drag callbacks from raw touch events around a scrolling child. A
 * touch start records the finger's height and the scroll offset, the first move opens the drag,
 * and the end or cancel closes it and decides on refreshing. The state sits in refs, so following
 * a finger causes no render.
 */
import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import type { ScrollTouchesProps } from './ScrollTouchesProps';

const PULL = 70;
/**
 * On touch end the lifted finger is no longer in touches, only in changedTouches.
 */
const heightOf = (event: GestureResponderEvent) => event.nativeEvent.changedTouches[0]!.pageY;

/**
 * A browser's scroll view knows neither pulling to refresh nor the end of a drag. The touches tell:
 * they go on while the browser scrolls.
 */
export function ScrollTouches(props: ScrollTouchesProps) {
  const { offset, refreshing = false, onRefresh, onDragStart, onDragEnd, style, children } = props;
  const start = useRef({ y: 0, offset: 0 });
  const dragging = useRef(false);

  function touchStarted(event: GestureResponderEvent) {
    start.current = { y: heightOf(event), offset: offset() };
    dragging.current = false;
  }
  function touchMoved() {
    if (dragging.current) return;
    dragging.current = true;
    onDragStart?.();
  }
  function touchEnded(event: GestureResponderEvent) {
    // A tap without movement never opened a drag, so it must not report the end of one.
    if (!dragging.current) return;
    dragging.current = false;
    const pulled = heightOf(event) - start.current.y;
    // The content must be at its top both at the start and at the end. From pageY 200 to 290 is a
    // pull of 90, which refreshes; exactly 70 does not.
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
          <ActivityIndicator color="#8C8A87" />
        </View>
      )}
    </View>
  );
}

export const phoneScrolling = {};

/**
 * The spinner floats over the content, and pointerEvents 'none' lets touches through to it.
 */
const styles = StyleSheet.create({
  refreshing: {
    position: 'absolute',
    top: 16,
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: '#ffffff',
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
});
