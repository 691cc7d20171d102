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
    friendsRatingScore?: number;
  };
  /** Friends who have pinned the place or saved the item. */
  bookmarkers: Friend[] | undefined;
  bookmarkersCount: number | undefined;
  /** What they did: "핀함". */
  done: string;
  showRatings: () => void;
  showKeepers: () => void;
}

interface Friend {
  user: Partial<FriendRecord> & { name: string };
}

/** Did anyone I trust like it? Ratings say more than pins and saves. */
export function FriendsBox(props: Props) {
  const { subject, bookmarkers = [], bookmarkersCount = 0, done, showRatings, showKeepers } = props;
  const { friendRatings = [], friendRatingsCount = 0, friendsRatingScore = 0 } = subject;
  const [rated] = friendRatings;
  if (!rated) {
    return (
      <Friends
        friends={bookmarkers}
        count={bookmarkersCount}
        ofOne={`님이 ${done}`}
        ofMany={`이 ${done}`}
        onPress={showKeepers}
      />
    );
  }
  const average = { mode: 'star', rating: friendsRatingScore, ratingOld: null } as const;
  return (
    <Friends
      friends={friendRatings}
      count={friendRatingsCount}
      ofOne="님의 평점"
      ofMany="의 평균 평점"
      rating={friendRatingsCount === 1 ? rated : average}
      onPress={showRatings}
    />
  );
}

interface FriendsProps {
  /** The first of them. */
  friends: Friend[];
  count: number;
  /** What follows the name of a single friend, or the number of many. */
  ofOne: string;
  ofMany: string;
  rating?: Rating;
  onPress: () => void;
}

function Friends({ friends, count, ofOne, ofMany, rating, onPress }: FriendsProps) {
  const viewer = useNode(nodeIndex.login, ({ user }) => user?.name ?? '');
  const [first] = friends;
  if (!first) return null;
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
          {count === 1 ? ofOne : ofMany}
        </Text>
      )}
      {rating && <Score {...rating} />}
    </Touchable>
  );
}

function Score({ mode, rating, ratingOld }: Rating) {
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
/** So far one face peeps out from under the other. */
const STEP = 18;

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
  // A name without a blank breaks as well: it would push the stars out of the box.
  text: { ...typography.bodySecondary, flex: 1, minWidth: 0, color: color.gray800 },
  strong: { ...typography.titleTertiary, ...fixFontWeight('700'), color: color.gray800 },
  score: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  scoreText: { ...typography.titleSecondary, color: color.orange600 },
});
