import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { ScrollView } from '../ui/lists/ScrollView';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ZoneRecord } from '../util/records';

/** The neighbourhoods nearest to the centre of the map, and a button for all others. */
export function NearbyZones() {
  const { actions, home, map, routes } = nodeIndex;
  const zones = useNode(map, ({ nearbySmallZones }) => nearbySmallZones);
  const isInKorea = useNode(map, ({ countryNid }) => countryNid === 'korea');
  if (zones?.length === 0) return null;

  function select(zone: ZoneRecord) {
    const cooridnate = map.state.centerCoordinate; // the analytics event is spelled this way
    const event = `search_keyword_selected:${zone.name}`;
    actions.do(() => home.selectZone(zone), event, { cooridnate });
  }
  function showAll() {
    dismissKeyboard();
    routes.showSelectSmallZonePage(home.selectZone, { showCurrentLocationOption: true });
  }

  return (
    <View aria-hidden={!zones} style={!zones && styles.placeholder}>
      <Text role="heading" style={styles.heading}>
        주변 동네
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.zones}
      >
        {zones?.map(zone => (
          <Touchable
            key={zone.eid}
            style={styles.zone}
            pressedStyle={styles.pressed}
            hitSlop={4}
            onPress={() => select(zone)}
          >
            <Text allowFontScaling={false} style={styles.name}>
              {zone.name}
            </Text>
          </Touchable>
        ))}
        {zones && isInKorea && (
          <Touchable style={[styles.zone, styles.all]} hitSlop={4} onPress={showAll}>
            <Text allowFontScaling={false} style={styles.allText}>
              전체보기
            </Text>
            <Icon name="etc/arrow_right" size={16} color={color.background} />
          </Touchable>
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  /** Reserves the space until the neighbourhoods are loaded, so that the list below does not jump. */
  placeholder: { opacity: 0 },
  heading: {
    ...typography.body,
    ...fixFontWeight('700'),
    paddingTop: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    color: color.gray800,
  },
  zones: {
    gap: 8,
    height: 64, // the same while it is empty
    paddingVertical: 12,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  zone: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 40,
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: color.gray500,
  },
  pressed: { backgroundColor: color.orange200 },
  name: { ...typography.bodySecondary, ...fixFontWeight('500') },
  all: { borderColor: color.orange500, backgroundColor: color.orange500 },
  allText: { ...typography.titleTertiary, color: color.background },
});
