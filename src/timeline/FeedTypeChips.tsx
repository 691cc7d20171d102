/*
 * Shows which feed is selected and loads another one when its chip is pressed. The timeline node
 * owns the selection: a press only asks it to fetch, and the chips follow when its type and zone
 * change. Zones near the viewer have their own chips, and the last one opens a page with more
 * zones, which calls the same fetch function.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { Strip } from '../ui/lists/Strip';
import { filter } from '../ui/styles/filter';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { SelectLargeZonePage } from './SelectLargeZonePage';
import type { FeedType, Zone } from './timelineQueries';

/** Chips to choose the feed: of everybody, about items, or of a zone. */
export function FeedTypeChips() {
  const { actions, routes, timeline } = nodeIndex;
  const type = useNode(timeline, ({ allPostsType }) => allPostsType);
  const zone = useNode(timeline, ({ allPostsZone }) => allPostsZone);
  const nearby = useNode(timeline, ({ nearbyLargeZones }) => nearbyLargeZones);
  // Both are checked because the zone counts only in a zone feed. If the type is "item" while a
  // zone is still set, this is null and no zone chip is selected.
  const zoneEid = type === 'zone' && zone ? zone.eid : null;
  // True for a zone picked on the other page. With A and B nearby and C selected, C gets an extra
  // chip, as otherwise no chip would look selected. It implies that `zone` is set, which the
  // `zone!` below relies on.
  const isNotNearby = zoneEid !== null && !nearby.some(({ eid }) => eid === zoneEid);

  // The zone is left out for the feeds of everybody and of items, and then goes to the timeline as
  // null.
  function select(selectedType: FeedType, selectedZone: Zone | null = null) {
    // Spreading null adds nothing, so the event has zone parameters only if a zone was selected.
    actions.do(
      () => timeline.fetchAllPosts(selectedType, selectedZone),
      `all_posts_type_selected:${selectedType}`,
      { ...(selectedZone && { zone_eid: selectedZone.eid, zone_name: selectedZone.name }) },
    );
  }
  function showMoreZones() {
    // Logs the feed that was selected before the page opened, with a null zone unless it was a
    // zone feed.
    actions.log('more_all_posts_zones_button_pressed', {
      all_posts_type: type,
      all_posts_zone_eid: zoneEid,
    });
    // The page gets the fetch function itself rather than `select`, so a choice made there doesn't
    // log the event of the chips.
    routes.route(SelectLargeZonePage, 'FloatFromBottom', {
      selectPostsZone: timeline.fetchAllPosts,
    });
  }
  // A selected chip keeps its `onPress`, so pressing it again fetches its feed once more. The
  // exception is the extra chip for a zone that is not nearby.
  return (
    <View>
      <Strip contentStyle={styles.chips}>
        <Chip text="전체" isSelected={type === 'all'} onPress={() => select('all')} />
        <Chip text="상품" isSelected={type === 'item'} onPress={() => select('item')} />
        {nearby.map(nearbyZone => (
          <Chip
            key={nearbyZone.eid}
            text={nearbyZone.name}
            isSelected={nearbyZone.eid === zoneEid}
            onPress={() => select('zone', nearbyZone)}
          />
        ))}
        {isNotNearby && <Chip text={zone!.name} isSelected />}
        <Touchable style={filter.filterCapsule} hitSlop={chipSlop} onPress={showMoreZones}>
          <Text allowFontScaling={false} style={[filter.filterText, styles.selectedText]}>
            지역 더보기
          </Text>
          <Icon name="etc/arrow_right" size={14} color={color.orange500} style={styles.arrow} />
        </Touchable>
      </Strip>
    </View>
  );
}

/** Extends the touch area of a chip to the recommended height. */
const chipSlop = { top: 6, bottom: 6 };

/**
 * The text also has to fit without font scaling, which is off for chips.
 */
interface ChipProps {
  text: string;
  isSelected: boolean;
  onPress?: () => void;
}

/** Without `onPress` the chip only shows the selected feed. */
function Chip({ text, isSelected, onPress }: ChipProps) {
  // Disabling the touchable keeps a chip without an action from reacting to a press, while
  // `aria-selected` still tells screen readers that it is the current feed.
  return (
    <Touchable
      aria-selected={isSelected}
      disabled={!onPress}
      style={[filter.filterCapsule, isSelected && styles.selected]}
      hitSlop={chipSlop}
      onPress={onPress}
    >
      <Text allowFontScaling={false} style={[filter.filterText, isSelected && styles.selectedText]}>
        {text}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  chips: { gap: 8, paddingVertical: 8, paddingHorizontal: size.pageHorizontalPadding },
  selected: { borderColor: color.orange500 },
  selectedText: { color: color.orange500 },
  arrow: { marginLeft: 4 },
});
