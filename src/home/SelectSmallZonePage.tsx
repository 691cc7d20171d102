import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { Icon } from '../ui/Icon';
import { List } from '../ui/lists/List';
import { Sections } from '../ui/lists/Sections';
import type { Section } from '../ui/lists/Sections';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { makeSelectSmallZonePage } from './makeSelectSmallZonePage';
import type { ChosenZone, SelectSmallZoneNode } from './makeSelectSmallZonePage';

/** The page to choose the neighbourhood in which to search for places. */
function SelectSmallZoneView({ page }: { page: SelectSmallZoneNode }) {
  const { loadingStatus, errorMessage, largeZoneGroups, selectedLargeZoneEid } = useNode(page);
  const hasFailed = loadingStatus !== 'LOADING' && loadingStatus !== 'LOADED';
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="동네 선택"
        style={styles.header}
        onPressClose={nodeIndex.routes.back}
      />
      <View style={styles.columns}>
        {largeZoneGroups.length > 0 && (
          <View style={styles.left}>
            <LargeZones page={page} />
          </View>
        )}
        <View style={styles.right}>
          {hasFailed ? (
            <ErrorViewHome
              errorType={loadingStatus}
              errorMessage={errorMessage}
              retry={() => void page.loadSmallZones(selectedLargeZoneEid)}
            />
          ) : (
            <SmallZones page={page} />
          )}
        </View>
      </View>
    </View>
  );
}

interface LargeZone {
  /** Null for the neighbourhoods around the centre of the map. */
  eid: string | null;
  name: string;
}

/** This section has no heading. */
const NEARBY: Section<LargeZone> = { id: '', data: [{ eid: null, name: '주변 동네' }] };

function LargeZones({ page }: { page: SelectSmallZoneNode }) {
  const { largeZoneGroups } = useNode(page);
  const row = useCallback((zone: LargeZone) => <LargeZoneRow page={page} zone={zone} />, [page]);
  const groups = largeZoneGroups.map(({ name, largeZones }) => ({ id: name, data: largeZones }));
  return (
    <Sections
      sections={[NEARBY, ...groups]}
      id={({ eid }) => eid ?? 'around'}
      sectionHeader={groupHeader}
      row={row}
    />
  );
}

const groupHeader = ({ id }: Section<LargeZone>) =>
  id === '' ? null : <Text style={styles.group}>{id}</Text>;

interface LargeZoneRowProps {
  page: SelectSmallZoneNode;
  zone: LargeZone;
}

function LargeZoneRow({ page, zone: { eid, name } }: LargeZoneRowProps) {
  const isSelected = useNode(page, ({ selectedLargeZoneEid }) => selectedLargeZoneEid === eid);
  const select = () =>
    nodeIndex.actions.do(() => page.loadSmallZones(eid), 'large_zone_selected', {
      ...(eid !== null && { zone_eid: eid }),
    });
  return (
    <Touchable
      aria-selected={isSelected}
      disabled={isSelected}
      style={[styles.largeZone, isSelected && styles.selected]}
      pressedStyle={styles.pressed}
      onPress={select}
    >
      <Text numberOfLines={1} style={[styles.largeZoneName, isSelected && styles.selectedName]}>
        {name}
      </Text>
    </Touchable>
  );
}

/** While a zone loads, the neighbourhoods of the previous one stay visible, dimmed. */
function SmallZones({ page }: { page: SelectSmallZoneNode }) {
  const { smallZones, loadingStatus } = useNode(page);
  const isLoading = loadingStatus === 'LOADING';
  const row = useCallback(
    (zone: ChosenZone) => <SmallZoneRow zone={zone} select={page.selectSmallZone} />,
    [page],
  );
  return (
    <>
      <List
        style={isLoading && styles.dimmed}
        data={smallZones}
        id={({ eid }) => eid ?? 'current location'}
        row={row}
        handle={page.list}
      />
      {isLoading && (
        <View style={styles.spinner}>
          <ActivityIndicatorLarge color={color.orange500} />
        </View>
      )}
    </>
  );
}

interface SmallZoneRowProps {
  zone: ChosenZone;
  select: (zone: ChosenZone) => void;
}

const SmallZoneRow = memo(function SmallZoneRow({ zone, select }: SmallZoneRowProps) {
  const press = () =>
    nodeIndex.actions.do(() => select(zone), 'small_zone_selected', { zone_eid: zone.eid });
  return (
    <Touchable style={styles.smallZone} pressedStyle={styles.pressed} onPress={press}>
      {zone.eid === undefined && (
        <Icon name="home/target" size={20} color={color.orange500} style={styles.target} />
      )}
      <Text numberOfLines={1} style={styles.smallZoneName}>
        {zone.name}
      </Text>
    </Touchable>
  );
});

export const SelectSmallZonePage = definePage(
  'SelectSmallZonePage',
  makeSelectSmallZonePage,
  SelectSmallZoneView,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  header: { borderBottomWidth: 0 },
  columns: { flex: 1, flexDirection: 'row' },
  left: { width: 124, backgroundColor: color.gray150 },
  right: { flex: 1 },
  group: {
    ...typography.subSecondary,
    paddingTop: 20,
    paddingBottom: 6,
    paddingHorizontal: size.pageHorizontalPadding,
    color: color.gray700,
  },
  largeZone: {
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  largeZoneName: { ...typography.bodySecondary, color: color.gray800 },
  selected: { backgroundColor: color.orange500 },
  selectedName: { ...typography.titleTertiary, color: color.background },
  smallZone: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginHorizontal: size.pageHorizontalPadding,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },
  smallZoneName: { ...typography.body, flexShrink: 1 },
  target: { marginRight: 8 },
  pressed: { backgroundColor: color.gray200 },
  dimmed: { opacity: 0.4 },
  spinner: {
    position: 'absolute',
    top: 80,
    right: 0,
    left: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
