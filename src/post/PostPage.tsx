import { useCallback } from 'react';
import { ActivityIndicator, StyleSheet, TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { os } from '../platform/os';
import { screen } from '../platform/screen';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { Avatar } from '../ui/Avatar';
import { ErrorView } from '../ui/ErrorView';
import { PhotosBox } from '../ui/gallery/PhotosBox';
import { Icon } from '../ui/Icon';
import { List } from '../ui/lists/List';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { MiniButton } from '../ui/MiniButton';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { formatPostBody } from '../ui/PressableText';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { commentBlock } from '../ui/styles/commentBlock';
import { feedbackBlock } from '../ui/styles/feedbackBlock';
import { postBlock } from '../ui/styles/postBlock';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { useKeyboardRise } from '../ui/useKeyboardRise';
import { formatDateTimeSimple } from '../util/dateTexts';
import type { CommentRecord, PostPreviewRecord } from '../util/records';
import { bookmarkButton } from './bookmarkButton';
import { CommentRow } from './CommentRow';
import { postLikes, useLikes } from './likes';
import { knownPost, makePostPage } from './makePostPage';
import type { PostPageNode } from './makePostPage';
import { PlaceOrItemEmbeddedCard } from './PlaceOrItemEmbeddedCard';
import { sharePost, showPostActions } from './postActions';

/** A review with its comments. */
function PostView({ page }: { page: PostPageNode }) {
  const { actions, routes, device } = nodeIndex;
  const loadingStatus = useNode(page, state => state.loadingStatus);
  const errorStatusMessage = useNode(page, state => state.errorStatusMessage);
  const post = useNode(page, knownPost);
  const comments = useNode(page, state => state.post?.comments ?? none);
  const { rise, place } = useKeyboardRise(device.state.tabbarHeight + device.state.bottomBarHeight);
  const commentRow = useCallback(
    (comment: CommentRecord) => <CommentRow comment={comment} page={page} />,
    [page],
  );

  const scrollUp = () => scrollToTop(page.list.current);
  const isLoading = loadingStatus === 'LOADING';
  const hasFailed = !isLoading && loadingStatus !== 'LOADED';
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={post ? '리뷰' : ''}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back', { ...page.eventParams })}
      />
      <View style={[styles.content, { marginBottom: rise }]}>
        {hasFailed ? (
          <ErrorView
            errorType={loadingStatus}
            errorMessage={errorStatusMessage}
            retry={page.retry}
          />
        ) : post ? (
          <List
            data={comments}
            id={idOf}
            row={commentRow}
            header={<PostBlock page={page} post={post} />}
            empty={
              isLoading ? (
                <ActivityIndicator color={color.gray500} style={styles.commentsBusy} />
              ) : null
            }
            handle={page.list}
            onResize={page.listResized}
          />
        ) : (
          <View style={styles.busy}>
            <ActivityIndicatorLarge color={color.gray500} />
          </View>
        )}
      </View>
      <Animated.View style={place}>
        <CommentInput page={page} />
      </Animated.View>
    </View>
  );
}

const none: CommentRecord[] = [];
const idOf = ({ eid }: CommentRecord) => eid;

function PostBlock({ page, post }: { page: PostPageNode; post: PostPreviewRecord }) {
  const { actions, routes } = nodeIndex;
  const { eid, user, mode, rating, ratingOld, body, photos, place, item, createdAt } = post;
  const { eventParams } = page;
  const isLoaded = useNode(page, ({ loadingStatus }) => loadingStatus === 'LOADED');
  const { likesCount } = useLikes(post);

  function openPlaceOrItem() {
    if (place) {
      actions.do(
        () => routes.showPlacePage(place.eid, place, { postEid: eid }),
        'post_page:place_pressed',
        { ...eventParams, place_eid: place.eid },
      );
    } else if (item) {
      actions.do(
        () => routes.showItemPage(item.eid, item, { postEid: eid }),
        'post_page:item_pressed',
        { ...eventParams, item_eid: item.eid },
      );
    }
  }

  return (
    <View style={[postBlock.postPageOuterContainer, styles.block]}>
      <View style={postBlock.profileContainer}>
        <Touchable
          style={[postBlock.postPageUserHeader, styles.author]}
          onPress={() =>
            actions.do(() => routes.showUserPage(user.eid, { user }), 'post_page:user_pressed', {
              ...eventParams,
              user_eid: user.eid,
            })
          }
        >
          <Avatar uri={user.profileImageThumbUrl} style={postBlock.profileImage} />
          <View style={[postBlock.profileTextContainer, styles.names]}>
            <Text numberOfLines={1} style={postBlock.userName}>
              {user.name}
            </Text>
            <Text numberOfLines={1} style={postBlock.userLogin}>
              @{user.login}
            </Text>
          </View>
        </Touchable>
        <RatingCapsule mode={mode} rating={rating} ratingOld={ratingOld} />
      </View>
      {body !== '' && (
        <Text selectable={isLoaded} style={postBlock.postPageBody}>
          {formatPostBody(eid, body)}
        </Text>
      )}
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
        button={bookmarkButton(post, page)}
        onPress={openPlaceOrItem}
      />
      <View style={feedbackBlock.likesContainer}>
        <Touchable hitSlop={8} onPress={() => routes.showPostLikes(eid)}>
          <Text style={feedbackBlock.likesCount}>좋아요 {likesCount}명</Text>
        </Touchable>
        <Text style={feedbackBlock.createdAt}>{formatDateTimeSimple(createdAt)}</Text>
      </View>
      <Feedback page={page} post={post} />
    </View>
  );
}

function Feedback({ page, post }: { page: PostPageNode; post: PostPreviewRecord }) {
  const { actions } = nodeIndex;
  const { eventParams } = page;
  const { liked } = useLikes(post);
  const counts = { ...eventParams, liked, comments_count: post.commentsCount };
  const buttons = [
    {
      label: liked ? '좋아요 취소' : '좋아요',
      icon: liked ? 'action/like_filled' : 'action/like_stroke',
      onPress: () =>
        actions.do(() => void postLikes.toggle(post), 'post_page:like_button_pressed', counts),
    },
    {
      label: '댓글 달기',
      icon: 'action/reply',
      onPress: () => actions.do(page.focusCommentInput, 'post_page:comment_button_pressed', counts),
    },
    {
      label: '공유하기',
      icon: os === 'ios' ? 'action/share_ios' : 'action/share_android',
      onPress() {
        actions.log('button_pressed:share_post', eventParams);
        sharePost(post, page);
      },
    },
    {
      label: '더 보기',
      icon: 'navigation/more_horizontal',
      onPress: () => showPostActions(post, page, page.close),
    },
  ] as const;
  return (
    <View style={feedbackBlock.feedbackContainer}>
      {buttons.map(({ label, icon, onPress }) => (
        <Touchable
          key={icon}
          aria-label={label}
          style={feedbackBlock.postPageFeedbackButton}
          hitSlop={{ top: 8, bottom: 8 }}
          onPress={onPress}
        >
          <Icon
            name={icon}
            size={24}
            color={icon === 'action/like_filled' ? color.onLike : color.gray700}
          />
        </Touchable>
      ))}
    </View>
  );
}

function CommentInput({ page }: { page: PostPageNode }) {
  const { post, commentInputText, isFetching } = useNode(page);
  return (
    <View style={styles.inputBar}>
      <View style={commentBlock.commentInput}>
        <TextInput
          ref={page.commentInput}
          aria-label="댓글"
          style={styles.input}
          value={commentInputText}
          onChangeText={page.updateCommentInput}
          onFocus={page.commentInputFocused}
          onBlur={nodeIndex.routes.restoreTabbarOnAndroid}
          placeholder="댓글 달기"
          placeholderTextColor={color.gray500}
          multiline
          lineBreakStrategyIOS="hangul-word"
        />
      </View>
      <MiniButton
        title="전송"
        active={post !== null && commentInputText.trim() !== '' && !isFetching}
        style={commentBlock.commentButtonPosition}
        onPress={() => void page.comment()}
      />
    </View>
  );
}

export const PostPage = definePage('PostPage', makePostPage, PostView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray200 },
  content: { flex: 1, overflow: 'hidden' },
  busy: { alignItems: 'center', justifyContent: 'center', height: 98 },
  commentsBusy: { height: 50 },
  block: { marginBottom: size.blockVerticalMargin },
  author: { flex: 1 },
  names: { flex: 1 },
  inputBar: { ...commentBlock.commentInputOuterContainer, position: 'relative' },
  input: {
    ...typography.body,
    flex: 1,
    maxHeight: screen.height * 0.3,
    marginVertical: 4,
    padding: 0,
  },
});
