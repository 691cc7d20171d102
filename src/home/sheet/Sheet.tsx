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
  /** The content of the header, by which the sheet is dragged. */
  edge?: ReactNode;
  /** Renders the list. With the given props, one drag moves the sheet and scrolls the list. */
  children: (list: Pick<ListProps<never>, 'handle' | 'scrollY' | 'renderScroll'>) => ReactElement;
}

/** A bottom sheet with a list, over a map. */
export function Sheet({ sheet, edge, children }: Props) {
  const { headerDrag, scrollBlocker, listGestures } = useSheetGestures(sheet);
  const { measures, resting, drag } = sheet;
  const maxOffset = measures.offsets.max;
  const positionStyle = useAnimatedStyle(() => {
    const offset = Math.min(maxOffset, Math.max(0, resting.get() + drag.get()));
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
    <GestureDetector gesture={scrollBlocker}>
      <Animated.View style={[styles.sheet, { height: measures.height }, positionStyle]}>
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

/** From the lowest position to the highest, with their names for screen readers. */
const positions = [
  { snapPoint: 'open', text: '접힘' },
  { snapPoint: 'halfOpen', text: '반만 펼침' },
  { snapPoint: 'closed', text: '펼침' },
] as const;

/** The grabber. Screen readers intercept all drags, so their users move the sheet step by step with it. */
function Grabber({ sheet }: { sheet: SheetNode }) {
  const index = useNode(sheet, state =>
    positions.findIndex(({ snapPoint }) => snapPoint === state.snapPoint),
  );
  function handleAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    const next = positions[index + (nativeEvent.actionName === 'increment' ? 1 : -1)];
    if (next) sheet.moveTo(next.snapPoint);
  }
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      aria-label="목록"
      aria-valuetext={positions[index]?.text ?? '접힘'}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={handleAccessibilityAction}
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
