/*
 * Gathers zones from two nodes into one strip, the nearby ones from `map` and the favourites from
 * `timeline`, and ends with an entry for choosing another zone. Both lists are first brought into
 * one shape, a zone with the photo to show, so that `Zones` can draw either.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { Strip } from '../ui/lists/Strip';
import { color, size } from '../ui/theme';
import { Caption, RoundEntry } from './RoundEntry';

/** Links to the nearby neighbourhoods, the viewer's favourite ones, and all others. */
export function ZoneStrip() {
  const { map, routes, timeline } = nodeIndex;
  // The fallback stands outside the selector, so the selector does not return a new array on each
  // call. An empty list makes `Zones` leave out the group.
  const nearby = useNode(map, ({ nearbySmallZones }) => nearbySmallZones) ?? [];
  const favorites = useNode(timeline, ({ favoriteZones }) => favoriteZones);
  return (
    <Strip contentStyle={styles.strip}>
      <Zones caption="주변동네" zones={nearby.map(zone => ({ zone, photoUrl: zone.photoUrl }))} />
      <Zones
        caption="관심동네"
        zones={favorites.map(({ zone }) => ({ zone, photoUrl: zone.photoUrlSmall }))}
      />
      <View style={styles.more}>
        <RoundEntry
          name="더보기"
          photoUrl={null}
          onPress={() => routes.showSelectSmallZonePage(zone => routes.showZonePage(zone))}
        >
          <View style={styles.ring}>
            <Icon name="action/search_more" size={24} color={color.orange500} />
          </View>
        </RoundEntry>
      </View>
    </Strip>
  );
}

interface ZonesProps {
  caption: string;
  /**
   * The `eid` becomes the React key, so it must be unique within one list. A zone may still appear
   * in both groups, as each has its own parent.
   */
  zones: { zone: { eid: string; name: string }; photoUrl: string | null }[];
}

function Zones({ caption, zones }: ZonesProps) {
  // Without this, an empty group would still show its caption.
  if (zones.length === 0) return null;
  return (
    <View>
      <Caption text={caption} />
      <View style={styles.zones}>
        {zones.map(({ zone, photoUrl }) => (
          <RoundEntry
            key={zone.eid}
            name={zone.name}
            photoUrl={photoUrl}
            onPress={() => nodeIndex.routes.showZonePage(zone)}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * `more` pushes its entry to the bottom because it has no caption above it, unlike the groups
 * beside it.
 */
const styles = StyleSheet.create({
  strip: {
    gap: 20,
    paddingTop: size.componentVerticalPadding,
    paddingBottom: 16,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  zones: { flexDirection: 'row', gap: 10 },
  more: { justifyContent: 'flex-end' },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: color.orange500,
  },
});
