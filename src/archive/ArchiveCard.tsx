/*
 * Draws one card of the archive's grid: a photo or a placeholder picture, the name, the kind and a
 * line about the rating. The subject is a place or an item, and one check picks the function that
 * turns it into the same four values, so the markup does not need to tell them apart. A press
 * opens the subject's page and logs the event of the list's config with the subject's id. The
 * sizes are computed once from the screen width when the module loads, and the list uses the
 * resulting usual height for its rows.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { itemIconImagesBackground } from '../img/itemTypePictures';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { screen } from '../platform/screen';
import { Photo } from '../ui/gallery/Photo';
import { Star } from '../ui/ratings/Star';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ArchiveList } from './archiveLists';
import { isPlace } from './archiveQueries';
import type { ArchivedItem, ArchivedPlace, ArchiveEntry } from './archiveQueries';
import { ratingLine } from './ratingLine';

interface Props {
  entry: ArchiveEntry;
  config: ArchiveList;
  /**
   * Chooses the margin, so it has to agree with the column in which the list puts the card.
   */
  isRight: boolean;
}

/** A place or item in an archive, which shows two per row. */
export const ArchiveCard = memo(function ArchiveCard({ entry, config, isRight }: Props) {
  // The subject's default photo is used only if the entry's photo is undefined. If neither exists,
  // the placeholder picture is drawn, or a plain grey square if the icon has no picture.
  const { subject, photo = subject.defaultPhoto } = entry;
  // `key` becomes the name of the logged property, so a place is logged as place_eid and an item
  // as item_eid.
  const { picture, kind, open, key } = isPlace(subject) ? placeParts(subject) : itemParts(subject);
  const line = ratingLine(config.mode, entry);
  return (
    <Touchable
      style={[styles.card, isRight ? styles.right : styles.left]}
      pressedStyle={null}
      onPress={() => nodeIndex.actions.do(open, config.pressEvent, { [key]: subject.eid })}
    >
      {photo ? (
        <Photo uri={photo.uri} style={[styles.photo, styles.loading]} />
      ) : (
        <View style={styles.photo}>
          {picture !== undefined && (
            <Image
              source={picture}
              style={[expandedSearchItem.placeHolderSingle, styles.picture]}
            />
          )}
        </View>
      )}
      <Text numberOfLines={1} style={styles.name}>
        {subject.name}
      </Text>
      <Text numberOfLines={1} style={styles.kind}>
        {kind}
      </Text>
      {line && (
        <View style={styles.line}>
          {line.stars !== undefined && (
            <View style={styles.stars}>
              <Star filled={1} size={16} />
              <Text style={styles.score}>{line.stars}</Text>
            </View>
          )}
          {line.oldRatingLabel && (
            <Text style={[styles.oldRatingLabel, { color: line.oldRatingLabel.color }]}>
              {line.oldRatingLabel.word}
            </Text>
          )}
          <Text style={styles.date}>{line.date}</Text>
        </View>
      )}
    </Touchable>
  );
});

/** What differs between the cards of places and items. */
const placeParts = (place: ArchivedPlace) => ({
  picture: placeIconImagesBackground[place.icon],
  kind: joined(place.subtype, place.cityName),
  open: () => nodeIndex.routes.showPlacePage(place.eid, place),
  key: 'place_eid',
});
/**
 * Has to return the same four names as placeParts, since the card reads either result in the same
 * way. An item without a maker shows just its type.
 */
const itemParts = (item: ArchivedItem) => ({
  picture: itemIconImagesBackground[item.icon],
  kind: joined(item.type, item.maker?.name),
  open: () => nodeIndex.routes.showItemPage(item.eid, item),
  key: 'item_eid',
});

/**
 * For example, "A" and "B" give "A · B". If the second text is undefined or empty, the separator
 * is left out too.
 */
const joined = (type: string, more: string | undefined) => (more ? `${type} · ${more}` : type);

const GAP = 8;
/**
 * Two cards, the gap and both page paddings fill the screen. With a width of 375 and a padding of
 * 16, a card is (375 - 32 - 8) / 2 = 167.5 wide. The left one ends at 183.5, 4 before the middle,
 * and the right one starts 4 after it if the columns are half a screen wide, which is why its
 * margin is half the gap.
 */
const CARD = (screen.width - 2 * size.pageHorizontalPadding - GAP) / 2;
/** Includes the lines below the photo. */
export const USUAL_HEIGHT = CARD + 101;

/**
 * The photo is a square as wide as the card, so a wider screen also makes the cards taller. Cards
 * narrower than 150 halve the space between the parts of the rating line, to fit them in one row.
 */
const styles = StyleSheet.create({
  card: { width: CARD, minHeight: 200, marginTop: 8, paddingBottom: 16 },
  left: { marginLeft: size.pageHorizontalPadding },
  right: { marginLeft: GAP / 2 },
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CARD,
    height: CARD,
    marginBottom: 8,
    borderRadius: 8,
    backgroundColor: '#eee',
    overflow: 'hidden',
  },
  loading: { backgroundColor: color.gray200 },
  picture: { resizeMode: 'contain', backgroundColor: 'transparent' },
  name: typography.titleSecondary,
  kind: { ...typography.bodySecondary, marginVertical: 4 },
  // With a large font the date wraps to the next line.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: CARD < 150 ? 8 : 16,
    marginBottom: 4,
  },
  stars: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  score: { ...typography.titleTertiary, color: color.orange600 },
  oldRatingLabel: typography.titleTertiary,
  date: { ...typography.bodySecondary, color: color.gray600 },
});
