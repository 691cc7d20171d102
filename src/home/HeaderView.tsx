import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { useNode } from '../core/useNode';
import { keyValueStore } from '../platform/keyValueStore';
import { ScrollView } from '../ui/lists/ScrollView';
import { contentWidth } from '../ui/measures';
import { home as homeStyles } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { MainFilterChips } from './filters/MainFilterChips';
import { PinnedFilterChips } from './filters/PinnedFilterChips';

/** The sheet's header: which of the two lists shows, and what narrows it. */
export const HeaderView = memo(function HeaderView() {
  const { home } = nodeIndex;
  const showsPinned = useNode(home, ({ mode }) => mode === 'pinned_places');
  return (
    <>
      <ListSwitch />
      <ScrollView
        ref={home.filterScrollViewRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
      >
        {showsPinned ? <PinnedFilterChips /> : <MainFilterChips />}
      </ScrollView>
    </>
  );
});

function ListSwitch() {
  const { home } = nodeIndex;
  const mode = useNode(home, state => state.mode);
  const showsFound = useNode(home, ({ mainMode }) => mainMode === 'search_result_place');

  /** The next start of the app begins with the same list. */
  function keep(chosen: 'main' | 'pinned_places') {
    home.filterScrollViewRef.current?.scrollTo({ x: 0, animated: false });
    void keyValueStore.set('default_home_mode', chosen);
  }
  function selectSearchMode() {
    home.showMainList();
    keep('main');
  }
  function selectPinnedPlacesMode() {
    if (!requireLogin()) return;
    home.showPinnedPlaces();
    keep('pinned_places');
  }

  return (
    <View role="tablist" style={styles.switch}>
      {mode !== 'search_autocomplete' && <Thumb isRight={mode === 'pinned_places'} />}
      <Segment
        text={showsFound ? '검색 결과' : '베스트 맛집'}
        isSelected={mode === 'main'}
        onPress={selectSearchMode}
      />
      <Segment
        text="내가 핀한"
        isSelected={mode === 'pinned_places'}
        onPress={selectPinnedPlacesMode}
      />
    </View>
  );
}

/** The white field under the chosen list's name. */
function Thumb({ isRight }: { isRight: boolean }) {
  const goal = isRight ? SEGMENT_WIDTH : 0;
  const place = useSharedValue(goal);
  useEffect(() => place.set(withTiming(goal, { duration: 200 })), [place, goal]);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: place.get() }] }));
  return <Animated.View style={[styles.thumb, sliding]} />;
}

interface SegmentProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

function Segment({ text, isSelected, onPress }: SegmentProps) {
  return (
    <Touchable
      role="tab"
      aria-selected={isSelected}
      disabled={isSelected}
      style={styles.segment}
      onPress={onPress}
    >
      <Text
        allowFontScaling={false}
        style={
          isSelected ? homeStyles.modeTitleActive : [homeStyles.modeTitleInactive, styles.other]
        }
      >
        {text}
      </Text>
    </Touchable>
  );
}

const SWITCH_PADDING = 3;
const SEGMENT_WIDTH = contentWidth / 2 - SWITCH_PADDING;

const styles = StyleSheet.create({
  switch: {
    flexDirection: 'row',
    height: 44,
    marginTop: 8,
    marginHorizontal: size.pageHorizontalPadding,
    padding: SWITCH_PADDING,
    borderRadius: 14,
    backgroundColor: color.gray200,
  },
  thumb: {
    position: 'absolute',
    top: SWITCH_PADDING,
    bottom: SWITCH_PADDING,
    left: SWITCH_PADDING,
    width: SEGMENT_WIDTH,
    borderRadius: 11,
    backgroundColor: color.background,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.12)',
  },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  other: { color: color.gray700 },
  chips: { alignItems: 'center', paddingHorizontal: size.pageHorizontalPadding - 4 },
});
