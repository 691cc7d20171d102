/*
 * Shows a scrollable row of tabs above pages that are one screen wide, and fills only the pages
 * near the focused one. Shared values from `usePaging` drive the motion without rendering:
 * `offset` moves the scenes, `mark` moves the bar and fades the labels. React state follows in two
 * steps: `selected` marks the tab and uncovers its scene, then `focus` decides which scenes have
 * content. Taps and swipes both pass through `select`, which tells the parent.
 */
import { memo, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { Layer } from '../Layer';
import { backSwipeEdge, hairline } from '../measures';
import { Text } from '../Text';
import { color, size, typography } from '../theme';
import { Touchable } from '../Touchable';
import { ScrollView } from './ScrollView';
import { usePaging } from './usePaging';

export interface Tab {
  name: string;
  count?: number;
}

interface ScrollableTabViewProps {
  /** Only the initial value is used. */
  tabs: readonly Tab[];
  /** The minimum width of a tab. The width of the bar under the selected tab is relative to it. */
  tabWidth: number;
  selectedIndex: number;
  renderScene: (index: number) => ReactNode;
  /**
   * Not called for the initial scene on mount, only when the focus is set later.
   */
  onSceneFocused: (index: number) => void;
  /**
   * Called whenever the selection changes. During a swipe this can be before the page has settled,
   * and thus before `onSceneFocused`.
   */
  updateSelectedIndex?: (index: number) => void;
  /** The number of scenes on each side of the selected one that keep their content. */
  maxToRenderUnfocusedScenes?: number;
}

/**
 * Position within the content of the tab row, so scrolling the row does not change it.
 */
interface TabLayout {
  x: number;
  width: number;
}

const TAB_HEIGHT = 36;
/**
 * The bar's width under a tab that is exactly `tabWidth` wide. Wider tabs stretch it by scaling.
 */
const BAR_WIDTH = 80;

/** Tabs above a row of pages. Users switch by tapping a tab or by swiping. */
export function ScrollableTabView(props: ScrollableTabViewProps) {
  const { tabWidth, renderScene, onSceneFocused, updateSelectedIndex } = props;
  const neighbours = props.maxToRenderUnfocusedScenes ?? 1;
  // Fixing the tabs on mount keeps the number of pages, `tabLayouts` and the scenes in step with
  // each other.
  const [tabs] = useState(props.tabs);
  const [selected, setSelected] = useState(props.selectedIndex);
  // The scene around which others have content, and how many on each side. At first there are none.
  const [focus, setFocus] = useState({ index: props.selectedIndex, neighbours: 0 });
  const tabRow = useRef<ScrollView>(null);
  // Estimates until the tabs are measured, so the bar has a place in the first frame. With a
  // `tabWidth` of 100 the third tab is assumed at 200.
  const tabLayouts = useSharedValue<TabLayout[]>(
    tabs.map((_tab, index) => ({ x: index * tabWidth, width: tabWidth })),
  );

  const { page, offset, mark, jumpTo, makeDrag } = usePaging({
    count: tabs.length,
    step: screen.width,
    initialIndex: selected,
    onTurned(index, finished) {
      if (finished) {
        // Centres the tab: on a screen 400 wide, a tab at 300 with a width of 100 gives 300 - 150
        // = 150, which leaves 150 on either side of it.
        const { x, width } = tabLayouts.get()[index]!;
        tabRow.current?.scrollTo({ x: x - (screen.width - width) / 2, animated: true });
      }
      // A turn can be reported before it has finished. Then only the selection changes, and the
      // finished report, which finds `index` already selected, moves the focus.
      if (index !== selected) select(index, finished);
      else if (finished && index !== focus.index) focusScene(index);
    },
  });

  // The first call also raises the neighbours from 0 to their full number. Until then only the
  // initial scene has content, which keeps the first render small.
  function focusScene(index: number) {
    setFocus({ index, neighbours });
    onSceneFocused(index);
  }
  function select(index: number, focused: boolean) {
    setSelected(index);
    if (focused) focusScene(index);
    updateSelectedIndex?.(index);
  }
  function tabPressed(index: number) {
    // `page` belongs to the paging and `selected` to React, so they can differ for a moment. A tap
    // is ignored only if both already name this tab.
    if (index === page.get() && index === selected) return;
    jumpTo(index); // also back to the current tab, while a swipe away from it is still settling
    if (index !== selected) select(index, true);
  }

  // The negative slop leaves the left edge of the screen to the back swipe. Ten points sideways
  // start the drag, but vertical movement needs 100, which gives a list in the scene time to take
  // the touch.
  const drag = makeDrag()
    .hitSlop({ left: -backSwipeEdge })
    .activeOffsetX([-10, 10])
    .activeOffsetY([-100, 100]);
  const scenesStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  const lastIndex = tabs.length - 1; // the worklet would copy the whole array of tabs
  const barStyle = useAnimatedStyle(() => {
    // The first frame of an animation may be slightly before the tab where it started.
    const position = Math.max(0, mark.get());
    // Interpolates between two tabs. At a mark of 1.25, with tab 1 at 100 (width 100) and tab 2 at
    // 200 (width 140), `x` is 125 and `width` is 110.
    const index = Math.min(Math.floor(position), lastIndex);
    const from = tabLayouts.get()[index]!;
    // The last tab has no successor. Using it for both ends keeps the bar in place when a swipe
    // goes beyond the last page.
    const to = tabLayouts.get()[index + 1] ?? from;
    const progress = position - index;
    const x = from.x + (to.x - from.x) * progress;
    const width = from.width + (to.width - from.width) * progress;
    // Scaling works from the bar's centre, so the bar is first centred at its unscaled width. With
    // the numbers above and a `tabWidth` of 100 it moves to 125 + 15 = 140 and is scaled by 1.1.
    // Scaling first would also enlarge the shift.
    return {
      transform: [{ translateX: x + (width - BAR_WIDTH) / 2 }, { scaleX: width / tabWidth }],
    };
  });

  return (
    <View style={styles.page}>
      <View style={styles.tabRow}>
        <ScrollView ref={tabRow} horizontal showsHorizontalScrollIndicator={false}>
          <View style={styles.container} role="tablist">
            {tabs.map((tab, index) => (
              <TabButton
                key={tab.name}
                tab={tab}
                index={index}
                selected={index === selected}
                minWidth={tabWidth}
                mark={mark}
                onPress={() => tabPressed(index)}
                onMeasured={layout => {
                  // On a phone the value changes asynchronously: a copy made here would lack the previous tab.
                  tabLayouts.modify(all => {
                    'worklet';
                    return all.map((old, n) => (n === index ? layout : old));
                  });
                }}
              />
            ))}
            <Animated.View style={[styles.bar, barStyle]} />
          </View>
        </ScrollView>
      </View>
      <GestureDetector gesture={drag} touchAction="pan-y">
        <View style={styles.scenes} collapsable={false}>
          <Animated.View
            style={[styles.sceneRow, { width: screen.width * tabs.length }, scenesStyle]}
          >
            {tabs.map((tab, index) => (
              <Scene
                key={tab.name}
                index={index}
                focused={Math.abs(index - focus.index) <= focus.neighbours}
                hidden={index !== selected}
                renderScene={renderScene}
              />
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
    </View>
  );
}

interface TabButtonProps {
  tab: Tab;
  index: number;
  selected: boolean;
  minWidth: number;
  mark: SharedValue<number>;
  onPress: () => void;
  onMeasured: (layout: TabLayout) => void;
}

/**
 * Two copies of the label lie on top of each other, and their opacities add up to 1. At a mark of
 * 1.25, tab 1 shows the selected copy at 0.75 and the other at 0.25, so the colour follows the
 * finger without a render.
 */
function TabButton({ tab, index, selected, minWidth, mark, onPress, onMeasured }: TabButtonProps) {
  const selectedStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - Math.abs(mark.get() - index)),
  }));
  const unselectedStyle = useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.abs(mark.get() - index)),
  }));
  // A count of 0 is hidden like a missing one. The leading space separates it from the name in the
  // label and in the `aria-label`.
  const count = tab.count === undefined || tab.count === 0 ? '' : ` ${tab.count}`;
  const label = (
    <>
      {tab.name}
      <Text style={fixFontWeight('400')}>{count}</Text>
    </>
  );
  return (
    <Touchable
      role="tab"
      aria-selected={selected}
      aria-label={`${tab.name}${count}`}
      onPress={onPress}
      onLayout={({ nativeEvent: { layout } }) => onMeasured({ x: layout.x, width: layout.width })}
      style={[styles.tab, { minWidth, height: TAB_HEIGHT }]}
      pressedStyle={styles.pressedTab}
    >
      <View>
        <Animated.Text allowFontScaling={false} style={[styles.tabText, unselectedStyle]}>
          {label}
        </Animated.Text>
        <Animated.Text
          allowFontScaling={false}
          style={[styles.tabText, styles.selectedText, selectedStyle]}
        >
          {label}
        </Animated.Text>
      </View>
    </Touchable>
  );
}

interface SceneProps {
  index: number;
  focused: boolean;
  /**
   * A scene that stays unfocused does not pick up a change of this, because the comparison below
   * skips its render.
   */
  hidden: boolean;
  renderScene: (index: number) => ReactNode;
}

/** Has content only while it is focused, and does not re-render while it stays unfocused. */
const Scene = memo(
  function Scene({ index, focused, hidden, renderScene }: SceneProps) {
    return (
      <Layer style={styles.scene} isCovered={hidden}>
        {focused && renderScene(index)}
      </Layer>
    );
  },
  (before, after) => !before.focused && !after.focused,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  tabRow: { height: TAB_HEIGHT, borderBottomWidth: hairline, borderColor: color.gray400 },
  container: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    backgroundColor: color.background,
  },
  bar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: BAR_WIDTH,
    height: 4,
    backgroundColor: color.orange500,
  },
  scenes: { flex: 1, overflow: 'hidden' },
  sceneRow: { flex: 1, flexDirection: 'row' },
  tab: {
    alignItems: 'center',
    justifyContent: 'flex-start',
    minWidth: 80,
    paddingTop: 0,
    paddingBottom: size.componentVerticalPadding,
    paddingHorizontal: size.componentHorizontalPadding,
  },
  pressedTab: { backgroundColor: color.gray100 },
  tabText: { ...typography.titleSecondary, marginTop: 4, color: color.gray500 },
  selectedText: { position: 'absolute', color: color.orange500 },
  scene: { width: screen.width },
});
