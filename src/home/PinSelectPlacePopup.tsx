import { StyleSheet, View } from 'react-native';
import type { PinnedPlaceEntry } from '../core/pinnedPlaces';
import { placeIconImages } from '../img/placeTypePictures';
import { screen } from '../platform/screen';
import { Icon } from '../ui/Icon';
import { ScrollView } from '../ui/lists/ScrollView';
import { hairline } from '../ui/measures';
import { BottomSheet, useCloseOnce } from '../ui/popups/BottomSheet';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PostPlaceEntry, SearchPlaceEntry } from '../util/records';
import { ScoreBox } from './ScoreBox';

export type PinEntry = SearchPlaceEntry | PinnedPlaceEntry | PostPlaceEntry;

interface Props<E extends PinEntry> {
  entries: readonly E[];
  select: (entry: E) => void;
  /** Called when the popup is closed without a choice. */
  dismissed: () => void;
  close: () => void;
}

/** Lists the places that share one pin, to choose from. */
export function PinSelectPlacePopup<E extends PinEntry>(props: Props<E>) {
  const { entries, select, dismissed, close } = props;
  const closeOnce = useCloseOnce(close);
  return (
    <BottomSheet close={() => closeOnce(dismissed)} style={styles.sheet}>
      <Text style={styles.title}>{entries.length}개의 식당</Text>
      <ScrollView style={styles.list}>
        {entries.map(entry => {
          const { place } = entry;
          return (
            <Touchable
              key={place.eid}
              style={styles.row}
              pressedStyle={null}
              onPress={() => closeOnce(() => select(entry))}
            >
              <View style={styles.line}>
                <Text numberOfLines={1} style={styles.name}>
                  {'no' in entry && `${entry.no}.  `}
                  {place.name}
                </Text>
                {'post' in entry ? (
                  <RatingCapsule {...ratingOf(entry)} />
                ) : (
                  <ScoreBox place={entry.place} />
                )}
              </View>
              <View style={styles.line}>
                <Icon
                  name={placeIconImages[place.icon] ?? 'place/type_reverse/unknown'}
                  size={expandedSearchItem.rankingTypeImage.width}
                  color={color.gray600}
                />
                <Text style={styles.type}>{place.subtype}</Text>
              </View>
            </Touchable>
          );
        })}
      </ScrollView>
    </BottomSheet>
  );
}

const ratingOf = ({ post: { mode, rating, ratingOld } }: PostPlaceEntry) => ({
  mode,
  rating,
  ratingOld,
});

const styles = StyleSheet.create({
  sheet: { paddingTop: 20 },
  title: { ...typography.titlePrimary, marginBottom: 16, textAlign: 'center' },
  list: { maxHeight: 0.5 * screen.height },
  row: {
    gap: 6,
    marginHorizontal: size.pageHorizontalPadding,
    paddingVertical: 14,
    borderTopWidth: hairline,
    borderTopColor: color.gray300,
  },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { ...typography.titleSecondary, flex: 1 },
  type: { ...typography.bodySecondary, marginLeft: 6, color: color.gray700 },
});
