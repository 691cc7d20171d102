/*
 * Lays out the card used for both popular places and popular items: a picture with name and type
 * on top of it, and below it a box with the latest post or a note. It keeps no state and reads no
 * node; texts, icons and handlers come in through the props. The box has the same height with a
 * post or a note, which keeps neighbouring cards equally tall.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import type { IconName } from '../img/icons';
import { fontScale } from '../platform/screen';
import { Avatar } from '../ui/Avatar';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { contentWidth } from '../ui/measures';
import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import { Star } from '../ui/ratings/Star';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { RecentPostRecord } from '../util/records';

interface Props {
  name: string;
  /**
   * Given for places only; when it is missing or empty, the name stands alone.
   */
  branch?: string;
  photoUri: string | null;
  /** The placeholder without a photo. */
  placeholder: ImageSourcePropType;
  /**
   * The icon for a place that the viewer has pinned or an item that the viewer has saved; null for others.
   */
  mark: IconName | null;
  /**
   * Undefined when the type has no icon; the line then starts with the text of the type.
   */
  typeIcon: IconName | undefined;
  type: string;
  /**
   * Left out for items. The check is against undefined, so an empty address would still show the
   * place icon.
   */
  address?: string;
  /**
   * Null switches the lower box to the note, and showPost is then not attached to anything.
   */
  recentPost: RecentPostRecord | null;
  /** Shown without a post: a sentence in three parts, of which the second is highlighted. */
  note: [string, string, string];
  /**
   * Called for presses on the picture and the texts, and also on the note, whose box is a plain
   * View inside the outer Touchable.
   */
  onPress: () => void;
  showPost: () => void;
}

/** A large card for a popular place or item, with its latest post. */
export function RecentlyPopularCard(props: Props) {
  // In the picture area, later children are painted over earlier ones: first the photo or
  // placeholder, then the shade, then the texts. Moving the shade further down would darken the
  // texts as well. The mark appears only on cards without a photo.
  const { name, branch, photoUri, placeholder, mark, typeIcon, type, address } = props;
  // With accessible={false} the card is not one single element for screen readers, so the parts
  // inside stay reachable on their own. That is why the texts have a Touchable with the same
  // onPress as the card around them.
  return (
    <Touchable role="article" accessible={false} pressedStyle={null} onPress={props.onPress}>
      <View style={styles.area}>
        {photoUri ? (
          <Photo uri={photoUri} style={styles.photo} />
        ) : (
          <Image source={placeholder} resizeMode="contain" style={styles.placeholder} />
        )}
        <Image source={require('../img/shade.png')} resizeMode="stretch" style={styles.shade} />
        <Touchable style={styles.texts} pressedStyle={null} onPress={props.onPress}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
              {branch ? <Text style={styles.branch}> {branch}</Text> : null}
            </Text>
            {!photoUri && mark && <Icon name={mark} size={20} color={color.orange600} />}
          </View>
          <View style={styles.line}>
            {typeIcon && <Icon name={typeIcon} size={16} color={color.background} />}
            <Text numberOfLines={1} style={styles.type}>
              {type}
            </Text>
            {address !== undefined && (
              <>
                <Icon name="attribute/place_filled" size={16} color={color.background} />
                <Text numberOfLines={1} style={[styles.type, styles.address]}>
                  {address}
                </Text>
              </>
            )}
          </View>
        </Touchable>
      </View>
      {props.recentPost ? (
        <Touchable style={styles.post} pressedStyle={styles.pressed} onPress={props.showPost}>
          <RecentPost post={props.recentPost} />
        </Touchable>
      ) : (
        <View style={styles.post}>
          <Text numberOfLines={3} style={styles.note}>
            {props.note[0]}
            <Text style={styles.accent}>{props.note[1]}</Text>
            {props.note[2]}
          </Text>
        </View>
      )}
    </Touchable>
  );
}

/**
 * Returns a fragment, so the avatar and the texts become direct children of the caller's box and
 * rely on its row direction to stand side by side.
 */
function RecentPost({ post }: { post: RecentPostRecord }) {
  const { user, body, mode, rating, ratingOld } = post;
  // Only a fallback for posts without a star score. Mode 'star' with a rating of 4 shows "4.0"
  // next to a star; a rating of 0 or another mode shows the old label if there is one, and
  // otherwise nothing.
  const oldRatingLabel = ratingOld ? oldRatingLabels[ratingOld] : undefined;
  // The replacement in the body turns each run of whitespace that contains a line break into one
  // space: "Good", two line breaks and "coffee" become "Good coffee". Otherwise blank lines could
  // use up the two lines that are shown.
  return (
    <>
      <Avatar uri={user.profileImageThumbUrl} style={styles.avatar} />
      <View style={styles.postTexts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.author}>
            {user.name}
          </Text>
          {mode === 'star' && rating > 0 ? (
            <>
              <Star filled={1} size={12} />
              <Text style={styles.score}>{rating.toFixed(1)}</Text>
            </>
          ) : (
            oldRatingLabel && (
              <Text style={[styles.oldRatingLabel, { color: oldRatingLabel.color }]}>
                {oldRatingLabel.text}
              </Text>
            )
          )}
        </View>
        <Text numberOfLines={2} style={styles.comment}>
          {body.replace(/\s*[\r\n]\s*/g, ' ')}
        </Text>
      </View>
    </>
  );
}

/**
 * The picture area clips its content so that the photo follows the rounded corners. The shade
 * covers 32.5% of its 255 points, about 83 at the bottom, behind the texts. The box below grows
 * with the font scale: 88 points at scale 1 and 110 at 1.25. These values are computed once, when
 * the module loads.
 */
const styles = StyleSheet.create({
  area: {
    width: contentWidth,
    height: 255,
    borderRadius: 8,
    backgroundColor: color.gray250,
    overflow: 'hidden',
  },
  photo: { width: '100%', height: '100%' },
  placeholder: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: '100%',
    height: 180,
    backgroundColor: color.gray250,
  },
  // A gradient that makes the text on the photo readable.
  shade: { position: 'absolute', bottom: 0, width: '100%', height: '32.5%' },
  texts: { position: 'absolute', right: 0, bottom: 0, left: 0, gap: 4, padding: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: {
    ...fixFontWeight('800'),
    flexShrink: 1,
    fontSize: 24,
    lineHeight: 30,
    color: color.background,
  },
  branch: { fontSize: 22 },
  type: { ...fixFontWeight('500'), fontSize: 14, lineHeight: 18, color: color.background },
  address: { flex: 1 },
  post: {
    flexDirection: 'row',
    flexWrap: 'nowrap',
    width: contentWidth,
    height: 88 * fontScale(),
    marginTop: 8,
    padding: size.componentVerticalPadding,
    borderRadius: size.cardBorderRadius,
    borderWidth: 1,
    borderColor: color.gray200,
    backgroundColor: color.gray100,
  },
  pressed: { backgroundColor: color.gray200 },
  note: { ...typography.body, flex: 1, alignSelf: 'center' },
  accent: { color: color.orange600 },
  avatar: { width: 40, height: 40, borderRadius: 20, backgroundColor: color.gray200 },
  postTexts: { flex: 1, marginLeft: size.componentHorizontalPadding },
  author: { ...typography.body, ...fixFontWeight('700'), flex: 1 },
  score: { ...fixFontWeight('700'), fontSize: 12, color: color.orange600 },
  oldRatingLabel: { ...fixFontWeight('600'), fontSize: 12 },
  comment: { ...typography.bodySecondary, maxHeight: 16 * fontScale() * 3 },
});
