import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { formatCommentBody } from '../ui/PressableText';
import { fixFontWeight } from '../ui/fixFontWeight';
import { commentBlock } from '../ui/styles/commentBlock';
import { postBlock } from '../ui/styles/postBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { useRelativeTime } from '../ui/useRelativeTime';
import type { CommentRecord } from '../util/records';
import { commentLikes } from './likes';
import type { PostPageNode } from './makePostPage';

/** A comment below a review. A tap opens its actions. */
export const CommentRow = memo(function CommentRow({
  comment,
  page,
}: {
  comment: CommentRecord;
  page: PostPageNode;
}) {
  const { actions, routes } = nodeIndex;
  const { eid, user, body, createdAt } = comment;
  const choice = useNode(commentLikes.choices, ({ newest }) => newest[eid]);
  const { liked, likesCount } = choice?.value ?? comment;
  const age = useRelativeTime(createdAt);
  const post_eid = page.state.post?.eid ?? '';
  return (
    <Touchable
      role="article"
      accessible={false}
      style={commentBlock.innerContainer}
      onPress={() => page.showCommentActions(comment)}
    >
      <Touchable
        aria-label={user.name}
        onPress={() =>
          actions.do(
            () => routes.showUserPage(user.eid, { user }),
            'post_page:comment_user_pressed',
            { user_eid: user.eid, post_eid },
          )
        }
      >
        <Avatar uri={user.profileImageThumbUrl} style={postBlock.profileImage} />
      </Touchable>
      <View style={[commentBlock.commentTextContainer, styles.texts]}>
        <Text numberOfLines={1} style={[commentBlock.name, styles.name]}>
          {user.name}
          <Text style={commentBlock.login}> @{user.login}</Text>
        </Text>
        <Text style={[typography.subPrimary, styles.body]}>
          {formatCommentBody(post_eid, eid, body)}
        </Text>
        <View style={[commentBlock.feedbackContainer, styles.feedback]}>
          <Text style={styles.small}>{age}</Text>
          <Text style={styles.small}>좋아요 {likesCount}개</Text>
          <Touchable hitSlop={8} onPress={() => page.selectCommentReplyAction(comment)}>
            <Text style={[styles.small, fixFontWeight('700')]}>답글 달기</Text>
          </Touchable>
        </View>
        <Touchable
          aria-label={liked ? '댓글 좋아요 취소' : '댓글 좋아요'}
          style={commentBlock.likeContainer}
          onPress={() =>
            actions.do(
              () => void commentLikes.toggle(comment),
              'post_page:like_comment_button_pressed',
              { liked, likes_count: likesCount, post_eid },
            )
          }
        >
          <Icon
            name={liked ? 'action/like_filled' : 'action/like_stroke'}
            size={18}
            color={liked ? color.onLike : color.gray500}
          />
        </Touchable>
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  texts: { marginLeft: 8 },
  name: { paddingRight: 28 },
  body: { marginTop: 2, paddingRight: 28 },
  feedback: { gap: 12, marginTop: 6 },
  small: { ...typography.bodyTertiary, color: color.gray700 },
});
