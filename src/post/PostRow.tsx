/*
 * Draws one review in a list: the author, the text, the photos, a card for the place or item, and
 * a row of buttons. `PostRow` decides between that layout and a one-line notice for a hidden post,
 * then hands the same record to the smaller components. What must survive recycling lives outside
 * the row: expanded texts in the `ExpandedPosts` set, likes behind `useLikes`, and the hidden flag
 * in the record, which is changed by emitting `postUpdated`. Navigation runs inside `actions.do`,
 * together with the name and parameters of the event.
 */
import { createContext, memo, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { os } from '../platform/os';
import { Avatar } from '../ui/Avatar';
import { PhotosBox } from '../ui/gallery/PhotosBox';
import { Icon } from '../ui/Icon';
import { formatPreviewPostBody } from '../ui/PressableText';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { feedbackBlock } from '../ui/styles/feedbackBlock';
import { postBlock } from '../ui/styles/postBlock';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { TouchableText } from '../ui/TouchableText';
import { useRelativeTime } from '../ui/useRelativeTime';
import { stringLength } from '../util/characters';
import type { PostRecord } from '../util/records';
import { bookmarkButton } from './bookmarkButton';
import { postLikes, useLikes } from './likes';
import { PlaceOrItemEmbeddedCard } from './PlaceOrItemEmbeddedCard';
import { sharePost, showPostActions } from './postActions';
import type { From } from './postActions';

/** Longer texts are truncated until the user expands them. */
const MAX_BODY_LENGTH = 140;

/** The ids of the posts that were expanded in a list. Rows cannot store that, because they are recycled. */
export const ExpandedPosts = createContext(new Set<string>());

interface Props {
  /**
   * `memo` compares props by identity, so a changed post has to arrive as a new object. Mutating
   * the record in place would not render the row again.
   */
  post: PostRecord;
  /** The user on whose page the list is shown. This user's name is not a link there. */
  parentPageUserEid?: string | undefined;
}

/** A review in a list. Lists recycle rows, so it must not keep any state of its own. */
export const PostRow = memo(function PostRow({ post, parentPageUserEid }: Props) {
  // This component calls no hooks itself, so it may return early here. A hook added later has to
  // go above this line, because `hidden` can change while the row stays mounted.
  if (post.hidden) return <HiddenPost post={post} />;
  const { eid, user, no, photos, place, item } = post;
  // Tells the shared actions where they were started. `bookmarkButton` uses the name as a prefix,
  // so pinning from a row is logged as `post_row:place_pinned`.
  const from: From = {
    name: 'post_row',
    eventParams: { post_eid: eid, user_login: user.login, post_no: no },
  };
  // Used by the row and by an untruncated text alike. The record goes along with the id, so the
  // route receives what the list already has.
  const open = (event: GestureResponderEvent) =>
    nodeIndex.actions.do(() => nodeIndex.routes.showPostPage(eid, post), 'post_row:post_pressed', {
      post_eid: eid,
      event,
    });

  // The place wins if a post has both, in the same order as in `bookmarkButton`, so the button and
  // the press concern the same record. With neither, a press does nothing. The post's id goes to
  // the opened page as `postEid`.
  function openPlaceOrItem(event: GestureResponderEvent) {
    const { actions, routes } = nodeIndex;
    if (place) {
      actions.do(
        () => routes.showPlacePage(place.eid, place, { postEid: eid }),
        'post_row:place_link_pressed',
        { place_eid: place.eid, post_eid: eid, event },
      );
    } else if (item) {
      actions.do(
        () => routes.showItemPage(item.eid, item, { postEid: eid }),
        'post_row:item_link_pressed',
        { item_eid: item.eid, post_eid: eid, event },
      );
    }
  }

  // The photos are guarded by `length > 0` rather than by `length`: for an empty array the latter
  // would yield 0, which React renders as text, and text outside a `Text` is an error in React
  // Native. An undefined `parentPageUserEid` never equals an author's id, so the names stay links
  // in lists that do not belong to a user.
  return (
    // Otherwise screen readers would read the whole row as one button. They open the post by its text.
    <Touchable
      role="article"
      accessible={false}
      style={postBlock.postRowOuterContainer}
      pressedStyle={styles.pressed}
      onPress={open}
    >
      <Author post={post} isOnOwnPage={parentPageUserEid === user.eid} />
      <Body post={post} open={open} />
      {photos.length > 0 && (
        <PhotosBox
          post={post}
          photos={photos}
          place={place}
          user={user}
          style={postBlock.photosBox}
        />
      )}
      <PlaceOrItemEmbeddedCard
        place={place}
        item={item}
        button={bookmarkButton(post, from)}
        onPress={openPlaceOrItem}
      />
      <Feedback post={post} from={from} />
    </Touchable>
  );
});

/** Shown instead of a post that the viewer has reported. */
function HiddenPost({ post: { eid } }: { post: PostRecord }) {
  // The component has no flag of its own to flip. The review appears once a record with `hidden:
  // false` comes back to `PostRow` through its props, so the choice also holds after the row is
  // recycled.
  function show() {
    nodeIndex.actions.log('post_row:show_button_pressed', { post_eid: eid, hidden: true });
    postUpdated.emit({ eid, hidden: false });
  }
  return (
    <View style={styles.hidden}>
      <Icon name="attribute/alert" size={18} color={color.gray500} />
      <Text numberOfLines={1} style={styles.hiddenText}>
        내가 신고한 리뷰 입니다.
      </Text>
      <Touchable hitSlop={8} onPress={show}>
        <Text style={styles.show}>보기</Text>
      </Touchable>
    </View>
  );
}

/**
 * The picture and the name are separate touch targets with one destination. `open` is called
 * during rendering to make a handler for each, and `pressed_part` tells them apart in the log.
 */
function Author({ post, isOnOwnPage }: { post: PostRecord; isOnOwnPage: boolean }) {
  const { user, mode, rating, ratingOld, createdAt } = post;
  const age = useRelativeTime(createdAt);
  const open = (pressed_part: string) => (event: GestureResponderEvent) => {
    // Returns before `actions.do`, so a tap on the author's own page neither navigates nor logs.
    // The tap is still consumed, and does not reach the row's `onPress`.
    if (isOnOwnPage) return;
    nodeIndex.actions.do(
      () => nodeIndex.routes.showUserPage(user.eid, { user }),
      'post_row:user_pressed',
      { pressed_part, user_eid: user.eid, post_eid: post.eid, event },
    );
  };
  // On the author's own page, these still need a Touchable: otherwise a tap would open the review.
  const inactiveStyle = isOnOwnPage && { pressedStyle: null };
  // Away from the author's page `inactiveStyle` is `false`. Spreading that adds no props, so the
  // Touchables keep their default pressed style; on the author's page `pressedStyle: null`
  // replaces it.
  return (
    <View style={[postBlock.profileContainer, styles.author]}>
      <Touchable aria-label={user.name} {...inactiveStyle} onPress={open('profile_image')}>
        <Avatar uri={user.profileImageThumbUrl} style={postBlock.profileImage} />
      </Touchable>
      <Touchable
        {...inactiveStyle}
        style={[postBlock.postRowProfileTextContainer, styles.names]}
        onPress={open('name')}
      >
        <Text numberOfLines={1} style={postBlock.postRowUserName}>
          {user.name}
        </Text>
        <Text numberOfLines={1} style={postBlock.userLogin}>
          @{user.login}
        </Text>
      </Touchable>
      <View style={styles.ratingAndAge}>
        <RatingCapsule mode={mode} rating={rating} ratingOld={ratingOld} />
        <Text style={postBlock.postRowCreatedAt}>{age}</Text>
      </View>
    </View>
  );
}

/**
 * Shows the text whole or truncated. With the limit of 140, a text for which `stringLength` gives
 * 140 is whole, and one with 141 is cut and gets the button. A press on the whole text opens the
 * post, while a press anywhere on the truncated one expands it.
 */
function Body({ post, open }: { post: PostRecord; open: (event: GestureResponderEvent) => void }) {
  const { eid, body } = post;
  const expandedPosts = useContext(ExpandedPosts);
  // The value is never read. Adding to the shared set does not notify React, so setting this state
  // is what triggers the new render. Both hooks stay above the early return for an empty text,
  // since a recycled row may switch between posts with and without text.
  const [, rerender] = useState(0);
  if (body === '') return null;
  // The two branches have different keys, so React mounts a new element when a text is expanded
  // instead of turning the truncated one into the whole one.
  if (expandedPosts.has(eid) || stringLength(body) <= MAX_BODY_LENGTH) {
    return (
      <TouchableText key="whole" style={postBlock.postRowBody} onPress={open}>
        {formatPreviewPostBody(body)}
      </TouchableText>
    );
  }
  function expand() {
    expandedPosts.add(eid);
    // The size has just grown by one, so it differs from the number this row stored earlier, and
    // React does not skip the render. A constant would work for the first expansion only: the
    // state outlives recycling, and a second post in the same row would stay truncated.
    rerender(expandedPosts.size);
  }
  return (
    <TouchableText key="truncated" style={postBlock.postRowBody} onPress={expand}>
      {formatPreviewPostBody(body, MAX_BODY_LENGTH)}
      {'... '}
      <Text style={postBlock.moreButton}>더보기</Text>
    </TouchableText>
  );
}

/**
 * Shows the four buttons under a review. The like state comes from `useLikes` instead of directly
 * from the record, while the number of comments is the record's own.
 */
function Feedback({ post, from }: { post: PostRecord; from: From }) {
  const { actions, routes } = nodeIndex;
  const { eid, commentsCount } = post;
  const { liked, likesCount } = useLikes(post);
  // These are the numbers on screen at the time of the press. Liking a post with 4 likes logs
  // `liked: false` and `likes_count: 4`, the state before the toggle.
  const counts = { likes_count: likesCount, comments_count: commentsCount, post_eid: eid };
  // The like button's `hitSlop` of 16 to the right and the comment button's -16 on the left belong
  // together. Changing one alone would make the touch areas overlap or leave a strip between them
  // that belongs to neither.
  return (
    <View style={feedbackBlock.feedbackContainer}>
      <Touchable
        aria-label={liked ? `좋아요 취소, ${likesCount}명` : `좋아요, ${likesCount}명`}
        style={styles.button}
        hitSlop={{ right: 16 }} // the like button is used most, so it takes touch area from its neighbour
        onPress={event =>
          actions.do(() => void postLikes.toggle(post), 'post_row:like_button_pressed', {
            liked,
            ...counts,
            event,
          })
        }
      >
        <Icon
          name={liked ? 'action/like_filled' : 'action/like_stroke'}
          size={20}
          color={liked ? color.onLike : color.gray700}
        />
        <Count value={likesCount} />
      </Touchable>
      <Touchable
        aria-label={`댓글 ${commentsCount}개`}
        style={styles.button}
        hitSlop={{ left: -16 }}
        onPress={event =>
          actions.do(
            () => routes.showPostPage(eid, post, { action: 'comments' }),
            'post_row:comment_button_pressed',
            { ...counts, event },
          )
        }
      >
        <Icon name="action/reply" size={20} color={color.gray700} />
        <Count value={commentsCount} />
      </Touchable>
      <Touchable aria-label="공유하기" style={styles.button} onPress={() => sharePost(post, from)}>
        <Icon
          name={os === 'ios' ? 'action/share_ios' : 'action/share_android'}
          size={20}
          color={color.gray700}
        />
      </Touchable>
      <Touchable
        aria-label="더 보기"
        style={styles.button}
        onPress={() => showPostActions(post, from)}
      >
        <Icon name="navigation/more_horizontal" size={20} color={color.gray700} />
      </Touchable>
    </View>
  );
}

/**
 * Font scaling is off, so the number keeps its size beside the icon, which has a fixed size of 20.
 */
const Count = ({ value }: { value: number }) => (
  <Text allowFontScaling={false} style={styles.count}>
    {value}
  </Text>
);

/**
 * `flex: 1` in `button` gives the four feedback buttons equal widths. In `count` the shared style
 * is spread first, so that the position, offset and minimum width after it override the shared
 * values.
 */
const styles = StyleSheet.create({
  pressed: { backgroundColor: color.gray150 },
  hidden: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginVertical: 24,
    marginHorizontal: size.pageHorizontalPadding,
    padding: 12,
    borderRadius: size.cardBorderRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: color.gray400,
  },
  hiddenText: { ...typography.bodySecondary, flex: 1, color: color.gray700 },
  show: { ...typography.bodySecondary, color: color.gray900 },
  author: { paddingTop: 12, paddingBottom: 16 },
  names: { flex: 1 },
  ratingAndAge: { alignItems: 'flex-end' },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: size.componentVerticalPadding,
  },
  count: { ...feedbackBlock.postRowFeedbackText, position: 'relative', top: 0, minWidth: 0 },
});
