/*
 * Lays the two feeds side by side in a row twice as wide as the screen and moves the row to show
 * one of them. Which one is shown depends on `mode` in the shared `timeline` node, not on state of
 * this page. A press on a title goes to `page.selectMode`, which changes the mode, and the view
 * and both titles read it from there.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { Layer } from '../ui/Layer';
import { headerHeight, headerTop } from '../ui/measures';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { AllTimeline } from './AllTimeline';
import { FollowingsTimeline } from './FollowingsTimeline';
import { makeTimelinePage } from './makeTimelinePage';
import type { TimelinePageNode } from './makeTimelinePage';
import type { TimelineState } from './timelineNode';

interface Props {
  page: TimelinePageNode;
}

// Memoized, so that switching between the feeds does not re-render their lists.
const Followings = memo(FollowingsTimeline);
/**
 * Memoizing works here because `page` is the only prop. An inline function or object as a further
 * prop would be new on each render and defeat it.
 */
const All = memo(AllTimeline);

/** The timeline tab with its two feeds: of the followed users, and of everybody. */
function TimelineView({ page }: Props) {
  // When true, the row moves left by one screen: at a width of 390 it is 780 wide and shifts by
  // -390, which brings the second feed into view. The two layers get opposite `isCovered` values,
  // so exactly one counts as covered.
  const isAll = useNode(nodeIndex.timeline, ({ mode }) => mode === 'all');
  return (
    <View style={styles.page}>
      <Header page={page} />
      {/* Both feeds stay mounted, so that each keeps its scroll position. */}
      <View style={[styles.feeds, isAll && styles.shifted]}>
        <Layer style={styles.feed} isCovered={isAll}>
          <Followings page={page} />
        </Layer>
        <Layer style={styles.feed} isCovered={!isAll}>
          <All page={page} />
        </Layer>
      </View>
    </View>
  );
}

function Header({ page }: Props) {
  const { timeline, routes } = nodeIndex;
  // Reduces the count to a yes or no, since the dot shows no number: going from 1 to 5 new posts
  // leaves the value unchanged.
  const hasNewPosts = useNode(
    timeline,
    ({ newFollowingsPostsCount }) => newFollowingsPostsCount > 0,
  );
  // The bar takes the width left between the titles and the search button, so pressing the empty
  // part of the header scrolls the current feed up. It is hidden from screen readers, which can do
  // the same by pressing the selected title.
  return (
    <View style={styles.header}>
      <View role="tablist" style={styles.titles}>
        <Title mode="all" text="전체보기" page={page} />
        <Title mode="followings" text="팔로잉" page={page} />
        {hasNewPosts && <View style={styles.dot} />}
      </View>
      <Touchable
        role="none"
        accessible={false}
        style={styles.bar}
        pressedStyle={null}
        onPress={page.scrollUp}
      />
      <Touchable
        aria-label="검색"
        style={styles.search}
        hitSlop={16}
        onPress={routes.showTimelineSearchPage}
      >
        <Icon name="action/search_more" size={28} color={color.gray800} />
      </Touchable>
    </View>
  );
}

function Title({ mode, text, page }: Props & { mode: TimelineState['mode']; text: string }) {
  const isSelected = useNode(nodeIndex.timeline, state => state.mode === mode);
  // The selected title stays pressable on purpose: `selectMode` then scrolls its feed to the top
  // instead of switching.
  return (
    <Touchable
      role="tab"
      aria-selected={isSelected}
      style={[styles.title, isSelected && styles.selected]}
      hitSlop={{ top: 8, bottom: 4 }}
      onPress={() => page.selectMode(mode)}
    >
      <Text allowFontScaling={false} style={[styles.text, isSelected && styles.selectedText]}>
        {text}
      </Text>
    </Touchable>
  );
}

export const TimelinePage = definePage('TimelinePage', makeTimelinePage, TimelineView);

/**
 * An unselected title keeps a transparent border of the same width, so selecting it changes
 * colours without moving the text. The dot is a third child of the row: the gap of 16 and its
 * margin of -12 place it 4 after the last title.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.background },
  header: {
    flexDirection: 'row',
    alignItems: 'stretch',
    height: headerHeight,
    paddingTop: headerTop,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  titles: { flexDirection: 'row', gap: 16 },
  title: {
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  selected: { borderBottomColor: color.orange600 },
  text: { ...fixFontWeight('700'), fontSize: 20, lineHeight: 26, color: color.gray400 },
  selectedText: { color: color.orange600 },
  dot: {
    width: 6,
    height: 6,
    marginTop: 8,
    marginLeft: -12,
    borderRadius: 3,
    backgroundColor: color.orange600,
  },
  bar: { flex: 1 },
  search: { justifyContent: 'center' },
  feeds: {
    flex: 1,
    flexDirection: 'row',
    width: 2 * screen.width,
    // Makes a browser render the hidden feed in advance, as phones do anyway.
    ...({ willChange: 'transform' } as object),
  },
  shifted: { transform: [{ translateX: -screen.width }] },
  feed: { width: screen.width },
});
