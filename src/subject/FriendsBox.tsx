/*
 * Shows a pressable summary of the viewer's friends: overlapping photos, a sentence and, for
 * ratings, a score. `FriendsBox` chooses between ratings and bookmarks and brings either into the
 * same shape for `Friends`, which renders nothing without a friend. Counts travel separately from
 * the lists, since a list may hold just the first few friends. `Score` draws a word for a rating
 * of the old kind and a star with a number otherwise.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Avatar } from '../ui/Avatar';
import { fixFontWeight } from '../ui/fixFontWeight';
import { hairline } from '../ui/measures';
import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import { Star } from '../ui/ratings/Star';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { FriendRecord, Rating } from '../util/records';

interface Props {
  subject: {
    friendRatings?: (Rating & Friend)[];
    friendRatingsCount?: number;
    /**
     * The average, shown unless `friendRatingsCount` is 1.
     */
    friendsRatingScore?: number;
  };
  /** Friends who have pinned the place or saved the item. */
  bookmarkers: Friend[] | undefined;
  bookmarkersCount: number | undefined;
  /** What they did, such as "핀함". */
  actionLabel: string;
  showRatings: () => void;
  showBookmarkers: () => void;
}

/**
 * Just the name is required. If both photo URLs are missing, `Avatar` gets null.
 */
interface Friend {
  user: Partial<FriendRecord> & { name: string };
}

/** The friends who rated the place or item. If there are none, those who have pinned or saved it. */
export function FriendsBox(props: Props) {
  const {
    subject,
    bookmarkers = [],
    bookmarkersCount = 0,
    actionLabel,
    showRatings,
    showBookmarkers,
  } = props;
  const { friendRatings = [], friendRatingsCount = 0, friendsRatingScore = 0 } = subject;
  // A single rating is enough to hide the bookmarkers, however many there are.
  const [rated] = friendRatings;
  if (!rated) {
    return (
      <Friends
        friends={bookmarkers}
        count={bookmarkersCount}
        singleText={`님이 ${actionLabel}`}
        pluralText={`이 ${actionLabel}`}
        onPress={showBookmarkers}
      />
    );
  }
  // Shaped like a `Rating`, so that `Score` can draw it as a star. `as const` keeps the mode a
  // literal type instead of widening it to string.
  const average = { mode: 'star', rating: friendsRatingScore, ratingOld: null } as const;
  // A single friend's own rating is passed on as it is, so one of the old kind still appears as a
  // word instead of a number.
  return (
    <Friends
      friends={friendRatings}
      count={friendRatingsCount}
      singleText="님의 평점"
      pluralText="의 평균 평점"
      rating={friendRatingsCount === 1 ? rated : average}
      onPress={showRatings}
    />
  );
}

interface FriendsProps {
  /** Only the first few. */
  friends: Friend[];
  count: number;
  /** The text after the name of a single friend, or after the number of several. */
  singleText: string;
  pluralText: string;
  rating?: Rating;
  onPress: () => void;
}

function Friends({ friends, count, singleText, pluralText, rating, onPress }: FriendsProps) {
  const viewer = useNode(nodeIndex.login, ({ user }) => user?.name ?? '');
  const [first] = friends;
  // Has to stay below `useNode`, since React requires the same hooks in each render.
  if (!first) return null;
  // The photos are positioned absolutely and take up no room, so the strip needs an explicit
  // width: three friends give 27 + 18 × 2 = 63, with photos at 0, 18 and 36. The falling `zIndex`
  // (3, 2, 1) lays each photo over the next one. For ratings, a count of 1 ends in the friend's
  // name and "님의 평점", a count of 5 in "5명의 평균 평점". With a count of 0 the photos stand without a
  // sentence.
  return (
    <Touchable style={styles.box} onPress={onPress}>
      <View style={[styles.photos, { width: PHOTO + STEP * (friends.length - 1) }]}>
        {friends.map(({ user }, index) => (
          <Avatar
            key={index}
            uri={user.profileImageThumbUrl ?? user.profileImageUrl ?? null}
            style={[styles.photo, { left: STEP * index, zIndex: friends.length - index }]}
          />
        ))}
      </View>
      {count > 0 && (
        <Text style={styles.text}>
          {viewer}님의 친구{' '}
          <Text style={styles.strong}>{count === 1 ? first.user.name : `${count}명`}</Text>
          {count === 1 ? singleText : pluralText}
        </Text>
      )}
      {rating && <Score {...rating} />}
    </Touchable>
  );
}

function Score({ mode, rating, ratingOld }: Rating) {
  // Both conditions are needed for the word. An 'old' rating with a null `ratingOld` falls through
  // to the star, where 4 is shown as "4.0".
  if (mode === 'old' && ratingOld) {
    const { word, color: tint } = oldRatingLabels[ratingOld];
    return <Text style={[styles.strong, { color: tint }]}>{word}</Text>;
  }
  return (
    <View style={styles.score}>
      <Star filled={1} size={16} />
      <Text style={styles.scoreText}>{rating.toFixed(1)}</Text>
    </View>
  );
}

const PHOTO = 27;
/** The offset between two overlapping photos. */
const STEP = 18;

/**
 * Reads `PHOTO` while the module loads, so that constant must stay above this call.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 12,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: color.gray150,
  },
  photos: { height: PHOTO },
  photo: {
    position: 'absolute',
    width: PHOTO,
    height: PHOTO,
    borderRadius: PHOTO / 2,
    borderWidth: hairline,
    borderColor: color.gray400,
    backgroundColor: color.gray200,
  },
  // Lets a long name without spaces break. Otherwise it would push the stars out of the box.
  text: { ...typography.bodySecondary, flex: 1, minWidth: 0, color: color.gray800 },
  strong: { ...typography.titleTertiary, ...fixFontWeight('700'), color: color.gray800 },
  score: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  scoreText: { ...typography.titleSecondary, color: color.orange600 },
});
