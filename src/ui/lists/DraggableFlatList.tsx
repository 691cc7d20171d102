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
import { GAP, makeDraggableRows, wayOf } from './draggableRows';
import type { DraggableRow, DraggableRows } from './draggableRows';
import { ScrollView } from './ScrollView';

export interface DraggableFlatListHandle<T extends object> {
  appendItem(record: T): void;
  updateItem(row: DraggableRow<T>): void;
  deleteItem(key: number): void;
  getItems(): DraggableRow<T>[];
}

interface DraggableFlatListProps<T extends object> {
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

/** Rows that one takes by the handle at their left, after a moment, and puts elsewhere. */
export function DraggableFlatList<T extends object>(props: DraggableFlatListProps<T>) {
  const { renderItem, ListHeaderComponent, ListFooterComponent, EmptyComponent } = props;
  const [list] = useState(() => makeDraggableRows(props.data ?? []));
  // Not the whole drag: only the rows care over which of them the finger is.
  const rows = useNode(list, state => state.rows);
  const dragged = useNode(list, ({ drag }) => drag && rows[drag.from]!);
  const draggedHeight = useNode(list, ({ drag }) => drag?.height ?? 0);
  useImperativeHandle(props.ref, () => list, [list]);

  const scroll = useRef<ScrollView>(null);
  useDragCapture(scroll, dragged !== null);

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
          onScroll={event => scrolled.set(event.nativeEvent.contentOffset.y)}
        >
          {ListHeaderComponent()}
          <View onLayout={event => list.rowsPlaced(event.nativeEvent.layout.y)}>
            {rows.map((row, place) => (
              <Row key={row.key} list={list} row={row} place={place} renderItem={renderItem} />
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
  place: number;
  renderItem: (row: DraggableRow<T>) => ReactElement | null;
}

/**
 * Of a long list, only the rows that the finger passes are drawn anew. They are moved, never given another
 * size or margin, or each step would lay out the whole list.
 */
const Row = memo(function Row<T extends object>({ list, row, place, renderItem }: RowProps<T>) {
  const isTaken = useNode(list, ({ drag }) => drag?.from === place);
  const translateY = useNode(list, ({ drag }) => wayOf(place, drag));
  return (
    <View
      style={[
        styles.row,
        isTaken && styles.taken,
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
  taken: { marginBottom: GAP, opacity: 0 },
  ghost: {
    ...elevation.elevation8,
    position: 'absolute',
    top: 0,
    left: 0,
    width: screen.width,
    pointerEvents: 'none',
  },
});
