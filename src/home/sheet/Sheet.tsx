import type { ReactElement, ReactNode } from 'react';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AccessibilityActionEvent, ScrollViewProps } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useNode } from '../../core/useNode';
import type { ListProps } from '../../ui/lists/List';
import { ScrollView } from '../../ui/lists/ScrollView';
import { color, size } from '../../ui/theme';
import type { SheetNode } from './makeSheet';
import { useSheetGestures } from './useSheetGestures';

interface Props {
  sheet: SheetNode;
  /** Lies on the edge by which the sheet is dragged. */
  edge?: ReactNode;
  /** Draws the list. What it is given lets a finger drag list and sheet as one. */
  children: (list: Pick<ListProps<never>, 'handle' | 'scrollY' | 'renderScroll'>) => ReactElement;
}

/** A sheet that people pull up over a map, with a list in it. */
export function Sheet({ sheet, edge, children }: Props) {
  const { headerDrag, scrollHold, listGestures } = useSheetGestures(sheet);
  const { measures, resting, drag } = sheet;
  const lowest = measures.offsets.max;
  const place = useAnimatedStyle(() => {
    const offset = Math.min(lowest, Math.max(0, resting.get() + drag.get()));
    return { transform: [{ translateY: offset }] };
  });

  const renderScroll = useCallback(
    (props: ScrollViewProps) => (
      <GestureDetector gesture={listGestures}>
        <ScrollView {...props} bounces={false} overScrollMode="never" scrollEventThrottle={1} />
      </GestureDetector>
    ),
    [listGestures],
  );

  return (
    <GestureDetector gesture={scrollHold}>
      <Animated.View style={[styles.sheet, { height: measures.height }, place]}>
        <GestureDetector gesture={headerDrag}>
          <View style={{ height: measures.edgeHeight }}>
            <Grabber sheet={sheet} />
            {edge}
          </View>
        </GestureDetector>
        {children({ handle: sheet.list, scrollY: sheet.listOffset, renderScroll })}
      </Animated.View>
    </GestureDetector>
  );
}

/** From the lowest place to the highest, as a screen reader calls them. */
const places = [
  { snapPoint: 'open', text: '접힘' },
  { snapPoint: 'halfOpen', text: '반만 펼침' },
  { snapPoint: 'closed', text: '펼침' },
] as const;

/** With a screen reader, which takes all drags for itself, it moves the sheet step by step. */
function Grabber({ sheet }: { sheet: SheetNode }) {
  const at = useNode(sheet, state =>
    places.findIndex(({ snapPoint }) => snapPoint === state.snapPoint),
  );
  function adjusted({ nativeEvent }: AccessibilityActionEvent) {
    const next = places[at + (nativeEvent.actionName === 'increment' ? 1 : -1)];
    if (next) sheet.moveTo(next.snapPoint);
  }
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      aria-label="목록"
      aria-valuetext={places[at]?.text ?? '접힘'}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={adjusted}
      style={styles.grabber}
    />
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    borderTopLeftRadius: size.sheetBorderRadius,
    borderTopRightRadius: size.sheetBorderRadius,
    backgroundColor: color.background,
    boxShadow: '0 -1px 6px rgba(0, 0, 0, 0.16)',
  },
  grabber: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: 8,
    borderRadius: 2,
    backgroundColor: color.gray400,
  },
});
