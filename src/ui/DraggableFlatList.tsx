import { memo, useImperativeHandle, useRef, useState } from 'react';
import type { ReactElement, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { makeDraggableRows } from './draggableRows';
import type { DraggableRow, DraggableRows } from './draggableRows';
import { elevation } from './theme';
import { useTakenTouch } from './useTakenTouch';

export interface DraggableFlatListHandle<T extends object> {
  appendItem(record: T): void;
  updateItem(row: DraggableRow<T>): void;
  deleteItem(key: number): void;
  getItems(): DraggableRow<T>[];
}

export interface DraggableFlatListProps<T extends object> {
  /** The first rows. From then on the list keeps them, and the owner changes them by its handle. */
  data?: readonly T[];
  renderItem: (row: DraggableRow<T>) => ReactElement | null;
  ListHeaderComponent: () => ReactElement | null;
  ListFooterComponent: () => ReactElement | null;
  EmptyComponent?: () => ReactElement | null;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<DraggableFlatListHandle<T>>;
}

const HOLD = 300;
const HANDLE_WIDTH = 72;
const GAP = 24;

/** Rows that one takes by the handle at their left, after a moment, and puts elsewhere. */
export function DraggableFlatList<T extends object>(props: DraggableFlatListProps<T>) {
  const { renderItem, ListHeaderComponent, ListFooterComponent, EmptyComponent } = props;
  const [list] = useState(() => makeDraggableRows(props.data ?? []));
  const { rows, drag } = useNode(list);
  useImperativeHandle(props.ref, () => list, [list]);

  const scroll = useRef<ScrollView>(null);
  useTakenTouch(scroll, drag !== null);

  const scrolled = useSharedValue(0);
  const fingerY = useSharedValue(0);
  const { startDrag, moveDrag, endDrag } = list;
  const pan = Gesture.Pan()
    .activateAfterLongPress(HOLD)
    .hitSlop({ left: 0, width: HANDLE_WIDTH })
    .onStart(event => {
      if (event.x >= HANDLE_WIDTH) return; // in a browser a long press begins everywhere
      fingerY.set(event.y);
      scheduleOnRN(startDrag, event.y + scrolled.get());
    })
    .onUpdate(event => {
      fingerY.set(event.y);
      scheduleOnRN(moveDrag, event.y + scrolled.get());
    })
    .onEnd(() => {
      scheduleOnRN(endDrag);
    });

  const draggedHeight = drag?.height ?? 0;
  const dragged = rows.find(row => row.key === drag?.key);
  const ghostStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: fingerY.get() - draggedHeight / 2 }],
  }));

  return (
    <View style={[styles.list, props.style]}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <ScrollView
          ref={scroll}
          scrollEnabled={drag === null}
          scrollEventThrottle={16}
          onScroll={event => scrolled.set(event.nativeEvent.contentOffset.y)}
        >
          {ListHeaderComponent()}
          <View onLayout={event => list.rowsPlaced(event.nativeEvent.layout.y)}>
            {rows.map(row => (
              <Row key={row.key} list={list} row={row} renderItem={renderItem} />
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
  renderItem: (row: DraggableRow<T>) => ReactElement | null;
}

/** Of a long list, the finger concerns two rows at a time: no other is drawn anew. */
const Row = memo(function Row<T extends object>({ list, row, renderItem }: RowProps<T>) {
  const drag = useNode(list, state =>
    state.drag?.hovered === row.key || state.drag?.key === row.key ? state.drag : null,
  );
  const gap = drag?.hovered === row.key && {
    [drag.above ? 'marginTop' : 'marginBottom']: drag.height + GAP,
  };
  return (
    <View
      style={[styles.row, gap, drag?.key === row.key && styles.taken]}
      onLayout={event => list.rowMeasured(row.key, event.nativeEvent.layout.height)}
    >
      {renderItem(row)}
    </View>
  );
}) as <T extends object>(props: RowProps<T>) => ReactElement;

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { overflow: 'hidden' },
  taken: { height: 0 },
  ghost: {
    ...elevation.elevation8,
    position: 'absolute',
    top: 0,
    left: 0,
    width: screen.width,
    pointerEvents: 'none',
  },
});
