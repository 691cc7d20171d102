/*
 * Renders one selectable feed as a row with a round picture and a name. The row keeps no selection
 * itself: a press is logged and the whole choice goes back to the caller through select.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { FeedType, LargeZone } from './timelineQueries';

/** A feed that can be selected. */
export interface PostsZone {
  type: FeedType;
  /**
   * Null for a feed without a zone; its icon and name then depend on the type alone.
   */
  zone: LargeZone | null;
}

interface Props {
  choice: PostsZone;
  select: (choice: PostsZone) => void;
}

export function PostsZoneRow({ choice, select }: Props) {
  const { type, zone } = choice;
  // The type is part of the event name, as in "other_posts_type_selected:all". The zone is logged
  // as null, not left out, when there is none.
  const press = () =>
    nodeIndex.actions.do(() => select(choice), `other_posts_type_selected:${type}`, {
      zone_eid: zone?.eid ?? null,
    });
  // The circle has three forms: the photo of the zone, an empty outline for a zone without a
  // photo, or an icon when there is no zone. Without a zone, every type other than 'all' gets the
  // item icon and the item label, so a further type would need its own case in both places.
  return (
    <Touchable style={styles.row} pressedStyle={styles.pressed} onPress={press}>
      {zone?.photoUrl ? (
        <Photo uri={zone.photoUrl} style={styles.circle} />
      ) : (
        <View style={[styles.circle, styles.outlined]}>
          {!zone && (
            <Icon
              name={type === 'all' ? 'attribute/all' : 'attribute/Item'}
              size={28}
              color={color.gray700}
            />
          )}
        </View>
      )}
      <Text numberOfLines={1} style={styles.name}>
        {zone?.name ?? (type === 'all' ? '전체' : '상품')}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
    backgroundColor: color.background,
  },
  pressed: { backgroundColor: color.gray300 },
  circle: { width: 50, height: 50, borderRadius: 25 },
  outlined: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: hairline,
    borderColor: color.gray600,
  },
  name: { ...typography.body, flex: 1 },
});
