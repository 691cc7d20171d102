import { useImperativeHandle, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { StyleSheet } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { screen } from '../../platform/screen';
import { Layer } from '../Layer';
import { contentWidth } from '../measures';
import { size } from '../theme';
import { usePaging } from './usePaging';

export interface CardSlideHandle {
  /** Shows the card without an animation, and without calling `cardChanged`. */
  setSlideIndex(index: number): void;
}

interface CardSlideViewProps<T> {
  data: readonly T[];
  renderItem: (record: T, index: number) => ReactNode;
  keyExtractor: (record: T) => string;
  initialIndex?: number;
  /** Called when a swipe has moved to another card. */
  cardChanged?: (record: T, index: number) => void;
  cardAlign?: 'flex-start' | 'center' | 'flex-end';
  ref?: Ref<CardSlideHandle>;
}

const STEP = screen.width - 2 * size.componentHorizontalPadding;
const RENDERED_NEIGHBOURS = 2;

/** A horizontal row of cards. The current one is in the middle, between the edges of its neighbours. */
export function CardSlideView<T>(props: CardSlideViewProps<T>) {
  const { data, renderItem, keyExtractor, cardChanged, cardAlign = 'flex-start', ref } = props;
  const [index, setIndex] = useState(props.initialIndex ?? 0);
  const last = Math.max(0, data.length - 1);
  if (index > last) setIndex(last);
  const { offset, jumpTo, makeDrag } = usePaging({
    count: data.length,
    step: STEP,
    initialIndex: index,
    onTurned(target) {
      const card = data[target];
      if (target === index || card === undefined) return;
      setIndex(target);
      cardChanged?.(card, target);
    },
  });
  useImperativeHandle(
    ref,
    () => ({
      setSlideIndex(target) {
        jumpTo(target);
        setIndex(target);
      },
    }),
    [jumpTo],
  );

  const drag = makeDrag().activeOffsetX([-5, 5]).failOffsetY([-20, 20]);
  const rowStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <GestureDetector gesture={drag} touchAction="pan-y">
      <Animated.View
        style={[styles.row, { width: STEP * data.length, alignItems: cardAlign }, rowStyle]}
      >
        {data.map((record, n) => (
          <Layer key={keyExtractor(record)} style={styles.card} isCovered={n !== index}>
            {Math.abs(n - index) <= RENDERED_NEIGHBOURS && renderItem(record, n)}
          </Layer>
        ))}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    boxSizing: 'content-box',
    paddingHorizontal: size.componentHorizontalPadding,
  },
  card: {
    width: contentWidth,
    marginHorizontal: size.pageHorizontalPadding - size.componentHorizontalPadding,
  },
});
