/*
 * Shows one notice and handles its press. A press is logged first, then opens the linked post if
 * there is one, and finally marks an unread notice as read. The link is taken from the notice's
 * URL by two helpers that answer with null or an empty path when nothing fits, so an unusable URL
 * does not interrupt the press.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Logo } from '../ui/Logo';
import { hairline } from '../ui/measures';
import { notificationBlock } from '../ui/styles/notificationBlock';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { NoticeRecord } from '../util/records';

/** A message of the service, to everyone or to this user. Unread ones have a coloured background. */
export function NoticeRow({ notice }: { notice: NoticeRecord }) {
  const { read, title, body } = notice;
  return (
    <Touchable
      style={[notificationBlock.outerContainer, read ? styles.read : styles.unread]}
      pressedStyle={styles.pressed}
      onPress={() => press(notice)}
    >
      <View style={[userBlock.profileImage, styles.logo]}>
        <Logo kind="icon" height={48} />
      </View>
      <Text style={notificationBlock.textInlineContainer}>
        <Text style={notificationBlock.highlighted}>{title}</Text> {body}
      </Text>
    </Touchable>
  );
}

function press(notice: NoticeRecord) {
  const { actions, notifications, routes } = nodeIndex;
  const { type, eid, read } = notice;
  actions.log('notice_row:notice_pressed', { type, eid });
  const post = announcedPost(notice);
  // A notice without such a link opens nothing, yet it is still marked as read below.
  if (post) {
    const referrer = { page: null, type: 'notices' } as const;
    routes.showPostPageWithUserLoginAndNo(post.userLogin, post.no, referrer);
  }
  if (!read) notifications.markNoticeAsRead(notice);
}

/** The review that an announcement links to; null for all other notices. */
function announcedPost({ type, urlType, url }: NoticeRecord) {
  if (type !== 'announcement' || urlType !== 'internal') return null;
  // The whole path has to match: "/a.b/posts/12" gives the login "a.b" and the number 12, while
  // "/a.b/posts/12/edit" gives null. Without a match the empty array leaves userLogin undefined.
  const [, userLogin, no] = /^\/([\w.]+)\/posts\/(\d+)$/.exec(pathOf(url)) ?? [];
  return userLogin === undefined ? null : { userLogin, no: Number(no) };
}

function pathOf(url: string): string {
  try {
    return new URL(url).pathname;
  } catch {
    // The empty path cannot match the pattern in announcedPost, so a URL that fails to parse
    // counts as no link.
    return '';
  }
}

const styles = StyleSheet.create({
  read: {
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
    backgroundColor: color.background,
  },
  unread: {
    borderBottomWidth: hairline,
    borderBottomColor: color.orange300,
    backgroundColor: color.orange100,
  },
  pressed: { backgroundColor: color.gray300 },
  logo: { overflow: 'hidden' },
});
