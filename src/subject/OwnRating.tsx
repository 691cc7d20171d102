/*
 * Shows the viewer's star rating and, below it, a strip whose height the page animates. The strip
 * has three cases: a star rating gets a pressable line of dialogue, an old-style rating gets a
 * request to rate again that quotes the old label, and otherwise it stays empty. Rating and
 * cancelling go straight to the page, which also holds the ref to the stars; nothing is kept in
 * local state.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import { StarRating } from '../ui/ratings/StarRating';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { SubjectPageNode } from './makeSubjectPage';
import type { makeRating } from './rating';
import { ratingToDialogue } from './ratingTexts';
import type { Mood } from './ratingTexts';

interface Props {
  page: SubjectPageNode & ReturnType<typeof makeRating> & { showWritePage: () => void };
  eid: string;
  moods: Mood[];
  /** The number of the viewer's own posts. The text is hidden until that is known. */
  postsCount: number | undefined;
  showPosts: () => void;
}

/** With a larger font the second line would be cut off. */
const MAX_FONT_SCALE = 1.35;

/** The viewer's stars, and a line of text that responds to them. */
export function OwnRating({ page, eid, ...dialogue }: Props) {
  // The selected value is dropped on purpose. The call subscribes to the newest rating for this
  // eid, because userStars() and userRating() below are plain calls that would not cause a new
  // render by themselves.
  useNode(page.pendingRatings, ({ newest }) => newest[eid]);
  const { ratingDialogueHeight } = page;
  // The height is read inside the animated style, so it can change without a render. The container
  // clips its overflow, which lets the line of fixed height 50 be revealed or hidden gradually.
  const heightStyle = useAnimatedStyle(() => ({ height: ratingDialogueHeight.get() }));
  const userRating = page.userRating();
  return (
    <>
      <View style={styles.stars}>
        <StarRating
          ref={page.starRating}
          rating={page.userStars()}
          rate={page.rate}
          cancelRating={page.cancelRating}
        />
      </View>
      <Animated.View style={[styles.container, heightStyle]}>
        {userRating?.mode === 'star' && (
          <Dialogue {...dialogue} rating={userRating.rating} showWritePage={page.showWritePage} />
        )}
        {userRating?.mode === 'old' && userRating.ratingOld && (
          <View style={styles.line}>
            <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.text}>
              정확한 기록을 위해 새 평점으로 평가해 주세요 {'(이전\u00a0평가:\u00a0'}
              <Text style={styles.word}>{oldRatingLabels[userRating.ratingOld].word}</Text>)
            </Text>
          </View>
        )}
      </Animated.View>
    </>
  );
}

interface DialogueProps extends Omit<Props, 'page' | 'eid'> {
  rating: number;
  showWritePage: () => void;
}

function Dialogue({ moods, rating, postsCount, showPosts, showWritePage }: DialogueProps) {
  const name = useNode(nodeIndex.login, ({ user }) => user?.name ?? '');
  // The empty line has the same style as the real one, so its height and bottom border are already
  // in place when the count arrives.
  if (postsCount === undefined) return <View style={styles.line} />;
  // With a count of 3 a press opens the viewer's posts; with 0 it opens the write page, and the
  // pencil icon appears.
  return (
    <Touchable style={styles.line} onPress={postsCount > 0 ? showPosts : showWritePage}>
      <Text maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.text}>
        {ratingToDialogue(moods, rating, name, postsCount)}
      </Text>
      {postsCount === 0 && <Icon name="action/write" size={16} color={color.orange600} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  stars: {
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  container: { overflow: 'hidden' },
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
