import { memo, useImperativeHandle, useRef, useState } from 'react';
import type { ReactElement, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useNode } from '../../core/useNode';
import { screen } from '../../platform/screen';
import { elevation } from '../theme';
import { useDragCapture } from '../useDragCapture';
import { GAP, makeDraggableRows, shiftOf } from './draggableRows';
import type { DraggableRow, DraggableRows } from './draggableRows';
import { ScrollView } from './ScrollView';

export interface DraggableFlatListHandle<T extends object> {
  appendItem(record: T): void;
  updateItem(row: DraggableRow<T>): void;
  deleteItem(key: number): void;
  getItems(): DraggableRow<T>[];
}

interface DraggableFlatListProps<T extends object> {
  /** The initial rows. From then on the list keeps its own, and the parent changes them through `ref`. */
  data?: readonly T[];
  renderItem: (row: DraggableRow<T>) => ReactElement | null;
  ListHeaderComponent: () => ReactElement | null;
  ListFooterComponent: () => ReactElement | null;
  EmptyComponent?: () => ReactElement | null;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<DraggableFlatListHandle<T>>;
}

const LONG_PRESS = 300;
const HANDLE_WIDTH = 72;

/** A list that users can reorder: after a long press on the handle at its left, a row can be dragged. */
export function DraggableFlatList<T extends object>(props: DraggableFlatListProps<T>) {
  const { renderItem, ListHeaderComponent, ListFooterComponent, EmptyComponent } = props;
  const [list] = useState(() => makeDraggableRows(props.data ?? []));
  // Not the whole `drag`, which changes with each row that the finger passes. Only the rows need that.
  const rows = useNode(list, state => state.rows);
  const dragged = useNode(list, ({ drag }) => drag && rows[drag.from]!);
  const draggedHeight = useNode(list, ({ drag }) => drag?.height ?? 0);
  useImperativeHandle(props.ref, () => list, [list]);

  const scroll = useRef<ScrollView>(null);
  useDragCapture(scroll, dragged !== null);

  const scrollY = useSharedValue(0);
  const fingerY = useSharedValue(0);
  const { startDrag, moveDrag, endDrag } = list;
  const pan = Gesture.Pan()
    .activateAfterLongPress(LONG_PRESS)
    .hitSlop({ left: 0, width: HANDLE_WIDTH })
    .onStart(event => {
      if (event.x >= HANDLE_WIDTH) return; // in browsers `hitSlop` does not limit a long press
      fingerY.set(event.y);
      scheduleOnRN(startDrag, event.y + scrollY.get());
    })
    .onUpdate(event => {
      fingerY.set(event.y);
      scheduleOnRN(moveDrag, event.y + scrollY.get());
    })
    .onEnd(() => {
      scheduleOnRN(endDrag);
    });

  const ghostStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: fingerY.get() - draggedHeight / 2 }],
  }));

  return (
    <View style={[styles.list, props.style]}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <ScrollView
          ref={scroll}
          scrollEnabled={dragged === null}
          scrollEventThrottle={16}
          onScroll={event => scrollY.set(event.nativeEvent.contentOffset.y)}
        >
          {ListHeaderComponent()}
          <View onLayout={event => list.rowsLaidOut(event.nativeEvent.layout.y)}>
            {rows.map((row, index) => (
              <Row key={row.key} list={list} row={row} index={index} renderItem={renderItem} />
            ))}
          </View>
          {rows.length === 0 && EmptyComponent?.()}
          {ListFooterComponent()}
        </ScrollView>
      </GestureDetector>
      {dragged && (
        <Animated.View style={[styles.ghost, ghostStyle]}>{renderItem(dragged)}</Animated.View>
      )}
    </View>
  );
}

interface RowProps<T extends object> {
  list: DraggableRows<T>;
  row: DraggableRow<T>;
  index: number;
  renderItem: (row: DraggableRow<T>) => ReactElement | null;
}

/**
 * In a long list, only the rows that the finger passes re-render. They are moved by
 * `transform`, because a new size or margin would lay out the whole list at each step.
 */
const Row = memo(function Row<T extends object>({ list, row, index, renderItem }: RowProps<T>) {
  const isDragged = useNode(list, ({ drag }) => drag?.from === index);
  const translateY = useNode(list, ({ drag }) => shiftOf(index, drag));
  return (
    <View
      style={[
        styles.row,
        isDragged && styles.dragged,
        translateY !== 0 && { transform: [{ translateY }] },
      ]}
      onLayout={event => list.rowMeasured(row.key, event.nativeEvent.layout.height)}
    >
      {renderItem(row)}
    </View>
  );
}) as <T extends object>(props: RowProps<T>) => ReactElement;

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { overflow: 'hidden' },
  dragged: { marginBottom: GAP, opacity: 0 },
  ghost: {
    ...elevation.elevation8,
    position: 'absolute',
    top: 0,
    left: 0,
    width: screen.width,
    pointerEvents: 'none',
  },
});
