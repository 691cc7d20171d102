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

/** The sheet's header: the switch between the two lists, and the filters of the current one. */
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
  const showsResults = useNode(home, ({ mainMode }) => mainMode === 'search_result_place');

  /** Stores which list the app shows first at its next start. */
  function saveMode(newMode: 'main' | 'pinned_places') {
    home.filterScrollViewRef.current?.scrollTo({ x: 0, animated: false });
    void keyValueStore.set('default_home_mode', newMode);
  }
  function selectSearchMode() {
    home.showMainList();
    saveMode('main');
  }
  function selectPinnedPlacesMode() {
    if (!requireLogin()) return;
    home.showPinnedPlaces();
    saveMode('pinned_places');
  }

  return (
    <View role="tablist" style={styles.switch}>
      {mode !== 'search_autocomplete' && <Thumb isRight={mode === 'pinned_places'} />}
      <Segment
        text={showsResults ? '검색 결과' : '베스트 맛집'}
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

/** The white background of the selected segment. */
function Thumb({ isRight }: { isRight: boolean }) {
  const target = isRight ? SEGMENT_WIDTH : 0;
  const offset = useSharedValue(target);
  useEffect(() => offset.set(withTiming(target, { duration: 200 })), [offset, target]);
  const thumbStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return <Animated.View style={[styles.thumb, thumbStyle]} />;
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
