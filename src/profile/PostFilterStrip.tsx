/*
 * Draws a horizontal strip of filter capsules and, when there may be more, a button that opens the
 * full list. The selected filter comes from the parent through props, and a press only reports
 * back, so the highlight changes once the parent passes a new selection. Choices from the strip
 * and from the full list share one wrapper that also scrolls the strip back to its start.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { isSameFilter } from '../core/postFilter';
import { Icon } from '../ui/Icon';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { userPage } from '../ui/styles/userPage';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatNumber } from '../util/numberTexts';
import type { ZoneOrThemeFilter } from '../util/records';
import { PostFiltersPage } from './PostFiltersPage';

/**
 * The two callbacks differ in use: toggleZoneOrTheme handles a press on a capsule, which may
 * already be on, and selectZoneOrTheme handles a choice from the full list.
 */
export interface PostFilterStripProps {
  user: { eid: string; name: string };
  mostActiveZonesOrThemes: ZoneOrThemeFilter[];
  selectedZoneOrTheme: ZoneOrThemeFilter | null;
  toggleZoneOrTheme: (filter: ZoneOrThemeFilter) => void;
  selectZoneOrTheme: (filter: ZoneOrThemeFilter) => void;
}

/** From this number on, there may be more filters than those shown. */
const MIN_FOR_MORE = 3;

/** The zones and themes that a user reviews most. A press filters the reviews, another one shows all. */
export function PostFilterStrip(props: PostFilterStripProps) {
  const { user, mostActiveZonesOrThemes: topFilters, selectedZoneOrTheme: selected } = props;
  const { actions, routes } = nodeIndex;
  const strip = useRef<ListHandle>(null);
  const isListed = topFilters.some(filter => isSameFilter(filter, selected));
  // A filter chosen from the full list may not be among the top ones, and is then put first so
  // that it can be seen and turned off. With A, B and C on top, selecting D shows D, A, B, C,
  // while selecting B leaves the order alone.
  const filters = selected && !isListed ? [selected, ...topFilters] : topFilters;
  // Must stay below useRef: hooks have to run on every render, even when there is nothing to draw.
  if (filters.length === 0) return null;

  // Scrolls to the start because a newly chosen filter may have been added there, out of sight if
  // the strip was scrolled.
  const selectAndScroll =
    (choose: (filter: ZoneOrThemeFilter) => void) => (filter: ZoneOrThemeFilter) => {
      choose(filter);
      strip.current?.scrollTo(0, true);
    };
  const toggle = selectAndScroll(props.toggleZoneOrTheme);
  // Stops at passing the wrapped callback. The opened page calls it later, so the strip may scroll
  // while that page is still in front.
  const showAll = () =>
    routes.route(PostFiltersPage, 'FloatFromBottom', {
      userEid: user.eid,
      userName: user.name,
      selectZoneOrTheme: selectAndScroll(props.selectZoneOrTheme),
    });

  return (
    <EdgeStrip handle={strip} contentStyle={styles.strip}>
      {filters.map(filter => {
        // Compared through isSameFilter rather than by identity, since the selection need not be
        // the same object as the one in the list.
        const isOn = isSameFilter(filter, selected);
        return (
          <Touchable
            key={`${filter.type} ${filter.eid}`}
            aria-selected={isOn}
            style={[userPage.filterCapsule, isOn && styles.on]}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => toggle(filter)}
          >
            <Text style={[userPage.filterText, isOn && styles.onText]}>
              {filter.name} <Text style={styles.count}>{formatNumber(filter.postsCount)}</Text>
            </Text>
          </Touchable>
        );
      })}
      {topFilters.length >= MIN_FOR_MORE && (
        <Touchable
          style={userPage.filterCapsule}
          hitSlop={{ top: 6, bottom: 6 }}
          onPress={() => actions.do(showAll, 'button_pressed:more_filters', { user_eid: user.eid })}
        >
          <Text style={[userPage.filterText, styles.onText]}>필터 더보기</Text>
          <Icon name="navigation/more_right" size={16} color={color.orange500} />
        </Touchable>
      )}
    </EdgeStrip>
  );
}

/**
 * The capsule that opens the full list reuses onText for its colour, so changing it also affects
 * that button.
 */
const styles = StyleSheet.create({
  strip: { gap: 8, paddingHorizontal: size.pageHorizontalPadding, paddingBottom: 12 },
  on: { borderColor: color.orange500 },
  onText: { color: color.orange500 },
  count: { fontWeight: '500' },
});
