/*
 * Shows the viewer's star rating of a place and, in a space of animated height below, a line that
 * responds to it. The page node holds the rating, the handlers and the height, while this
 * component only draws them. A star rating leads to the dialogue, whose press opens the viewer's
 * posts or the page to write one. A rating in the old form leads to a request to rate again.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { nodeIndex } from '../core/nodeIndex';
import { placeRatings } from '../core/placeRatings';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { StarRating } from '../ui/StarRating';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { verdicts } from '../ui/verdicts';
import { postOfPlace } from '../util/convertRecords';
import { wholePlace } from './makePlacePage';
import type { KnownPlace, PlacePageNode } from './makePlacePage';
import { placeMoods, ratingToDialogue } from './ratingTexts';

interface Props {
  page: PlacePageNode;
  place: KnownPlace;
}

/** The viewer's stars, and below them what the app says to it. */
export function OwnRating({ page, place }: Props) {
  // The result is unused: the subscription is there to render again when the newest rating of this
  // place changes. Without it, page.userRating() below could show an outdated value.
  useNode(placeRatings, ({ newest }) => newest[place.eid]);
  const { ratingDialogueHeight } = page;
  // The height is read inside the worklet, so the animation runs without rendering the component.
  // The room hides its overflow, which keeps the line clipped while the height is below the 50 of
  // the line.
  const opening = useAnimatedStyle(() => ({ height: ratingDialogueHeight.get() }));
  const userRating = page.userRating();
  // A rating in another mode than 'star' shows as 0 stars.
  return (
    <>
      <View style={styles.stars}>
        <StarRating
          ref={page.starRating}
          rating={userRating?.mode === 'star' ? userRating.rating : 0}
          rate={page.rate}
          cancelRating={page.cancelRating}
        />
      </View>
      <Animated.View style={[styles.room, opening]}>
        {userRating?.mode === 'star' && (
          <Dialogue page={page} place={place} rating={userRating.rating} />
        )}
        {userRating?.ratingOld && (
          <View style={styles.line}>
            <Text style={styles.text}>
              정확한 기록을 위해 새 평점으로 평가해 주세요 {'(이전\u00a0평가:\u00a0'}
              <Text style={styles.word}>{verdicts[userRating.ratingOld].word}</Text>)
            </Text>
          </View>
        )}
      </Animated.View>
    </>
  );
}

function Dialogue({ page, place, rating }: Props & { rating: number }) {
  const { login, routes } = nodeIndex;
  const name = useNode(login, ({ user }) => user?.name ?? '');
  // A missing count is treated as 0, which leads to the page for writing.
  const { category, userPostsCount = 0, recentUserPost } = place;
  const text = ratingToDialogue(
    placeMoods(category === 'restaurant'),
    rating,
    name,
    userPostsCount,
  );

  // With exactly one post and enough data about the place, the post opens directly. In other
  // cases, such as two posts or a place that is not whole yet, the list of posts opens.
  function showUserPosts() {
    const whole = wholePlace(place);
    if (userPostsCount === 1 && recentUserPost && whole) {
      routes.showPostPage(recentUserPost.eid, postOfPlace(recentUserPost, whole));
    } else routes.showPlaceUserPosts(place);
  }
  // The pencil icon appears only at a count of 0, the same condition under which a press opens the
  // writing page.
  return (
    <Touchable
      style={styles.line}
      onPress={userPostsCount > 0 ? showUserPosts : page.showWritePage}
    >
      <Text style={styles.text}>{text}</Text>
      {userPostsCount === 0 && <Icon name="action/write" size={16} color={color.orange600} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  stars: {
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  room: { overflow: 'hidden' },
  line: {
    flexDirection: 'row',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    height: 50,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },
  text: { ...typography.bodySecondary, flexShrink: 1, color: color.gray800, textAlign: 'center' },
  word: fixFontWeight('700'),
});
