/*
 * Lays out one reviewed place as a card: a picture on top, then the author with the rating, a
 * preview of the text, and a line with the place and the age of the review. A press on the card
 * opens the page of the review through `actions.do`, which also gets the event to report. The
 * measures come from the screen width and the font scale, not from the content.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { placeIconImages, placeIconImagesBackground } from '../img/placeTypePictures';
import { StatusNote } from '../place/StatusNote';
import { fontScale, screen } from '../platform/screen';
import { Avatar } from '../ui/Avatar';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { formatPreviewPostBodyWithoutNewline } from '../ui/PressableText';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { Text } from '../ui/Text';
import { color, elevation, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { useRelativeTime } from '../ui/useRelativeTime';
import type { PostPlaceEntry, PostPlaceRecord, UserRecord } from '../util/records';

interface Props {
  /**
   * `memo` compares props by identity, so a changed review has to arrive as a new object. After a
   * change in place, the card could keep its old content.
   */
  entry: PostPlaceEntry;
  /** The author of the review. */
  user: UserRecord;
}

/** The card of a review on its author's map. All have the same height, so that swiping moves nothing else. */
export const PostPlaceCard = memo(function PostPlaceCard({ entry: { place, post }, user }: Props) {
  const { actions, routes } = nodeIndex;
  const { photos, mode, rating, ratingOld, body, createdAt } = post;
  // The post itself does not carry its author here, so the card adds `user`. The spread comes
  // first, which lets `user` and `item` win over fields of the same name.
  const open = () => routes.showPostPage(post.eid, { ...post, user, item: null });
  // Undefined for a review without photos, which then gets the picture for the place's icon, or
  // the `unknown` one if that icon has none.
  const [photo] = photos;
  const age = useRelativeTime(createdAt);
  return (
    <Touchable
      style={styles.card}
      pressedStyle={null}
      onPress={() => actions.do(open, 'post_place_card:place_pressed', { place_eid: place.eid })}
    >
      <View style={styles.photoArea}>
        {photo ? (
          <Photo uri={photo.uri} style={styles.photo} />
        ) : (
          <Image
            source={placeIconImagesBackground[place.icon] ?? placeIconImagesBackground['unknown']!}
            style={styles.picture}
          />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Avatar uri={user.profileImageThumbUrl} style={styles.avatar} />
          <Text numberOfLines={1} style={styles.author}>
            {user.name} <Text style={styles.login}>@{user.login}</Text>
          </Text>
          <RatingCapsule mode={mode} rating={rating} ratingOld={ratingOld} />
        </View>
        <Text numberOfLines={2} style={styles.body}>
          {formatPreviewPostBodyWithoutNewline(body)}
        </Text>
        <View style={[styles.line, styles.placeLine]}>
          <Icon
            name={placeIconImages[place.icon] ?? 'place/type_reverse/unknown'}
            size={18}
            color={color.gray600}
          />
          <PlaceName place={place} />
          <Text style={styles.age}>{age}</Text>
        </View>
      </View>
    </Touchable>
  );
});

/**
 * An empty branch adds nothing, while any other follows the name after a space. The text may
 * shrink and is cut to one line, leaving room for the status note beside it.
 */
function PlaceName({ place: { name, branch, status } }: { place: PostPlaceRecord }) {
  return (
    <View style={styles.place}>
      <Text numberOfLines={1} style={styles.name}>
        <Text style={typography.titleTertiary}>{name}</Text>
        {branch !== '' && ` ${branch}`}
      </Text>
      {status !== 'to_open' && <StatusNote status={status} style={typography.bodySecondary} />}
    </View>
  );
}

/**
 * Computed once, when the module loads. On a screen 390 wide, 109.2 is rounded to 109: the photo
 * area is 81.75 high and the picture 76.3 by 57.225, a ratio of 4 to 3.
 */
const UNIT = Math.round(screen.width * 0.28);

/**
 * The body reserves two lines even if the text is shorter. At a font scale of 1 its height is 2 *
 * 20 + 8 = 48, at 1.5 it is 68. Only the lines grow with the scale, not the padding, so a change
 * to `lineHeight` or `numberOfLines` has to be repeated in this sum.
 */
const styles = StyleSheet.create({
  card: { ...elevation.elevation4, borderRadius: size.cardBorderRadius },
  photoArea: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 0.75 * UNIT,
    borderTopLeftRadius: size.cardBorderRadius,
    borderTopRightRadius: size.cardBorderRadius,
    backgroundColor: '#f0f0f0',
    overflow: 'hidden',
  },
  photo: { width: '100%', height: '100%' },
  picture: { width: 0.7 * UNIT, height: 0.525 * UNIT, resizeMode: 'contain' },
  texts: { padding: size.componentHorizontalPadding },
  line: { flexDirection: 'row', alignItems: 'center' },
  avatar: { width: 24, height: 24, marginRight: 6, borderRadius: 12 },
  author: { ...typography.titleTertiary, flex: 1, marginRight: 8 },
  login: { ...typography.bodyTertiary, color: color.gray600 },
  body: {
    ...typography.bodySecondary,
    height: 2 * 20 * fontScale() + 8,
    paddingTop: 8,
    lineHeight: 20,
  },
  placeLine: {
    marginTop: 8,
    paddingTop: 8,
    borderTopWidth: hairline,
    borderTopColor: color.gray300,
  },
  place: { flex: 1, flexDirection: 'row', marginHorizontal: 6 },
  name: { ...typography.bodySecondary, flexShrink: 1 },
  age: { ...typography.bodyTertiary, color: color.gray600 },
});
