/*
 * Renders one notification and routes the presses in it. The row and its text share a handler that
 * picks the target from the notification's data, while the avatar and the follow button have
 * actions of their own. A type listed in the icon table shows its icon in place of the avatar and
 * the preview photo. The row is memoized, so a changed notification has to arrive as a new object
 * to be drawn again; the viewer's name comes through a subscription instead.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { FollowButton } from '../profile/FollowButton';
import { confirmUnfollow, follow } from '../profile/following';
import { Avatar } from '../ui/Avatar';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { notificationBlock } from '../ui/styles/notificationBlock';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { TouchableText } from '../ui/TouchableText';
import { useRelativeTime } from '../ui/useRelativeTime';
import type { NotificationType } from '../util/apiTypes';
import type { NotificationRecord } from '../util/records';
import { notificationText, splitAtBold } from './notificationTexts';

/**
 * The user behind a notification, without null: callers have to check actioner before they pass it
 * on.
 */
type Actioner = NonNullable<NotificationRecord['actioner']>;

interface Props {
  notification: NotificationRecord;
}

/** The icons of notifications that were not caused by a single user. */
const icons: Partial<Record<NotificationType, IconName>> = {
  pins_triggered: 'action/pin_filled',
  saves_triggered: 'action/save_filled',
  zone_season_master_winning: 'attribute/notification',
  zone_season_master_losing: 'attribute/notification',
};

/** A notification about the viewer, a review or a neighbourhood. A press opens what it is about. */
export const NotificationRow = memo(function NotificationRow({ notification }: Props) {
  // This hook has to stay above the early return, because React needs the same hooks in the same
  // order on each render. Without a logged-in user the name is "".
  const viewerName = useNode(nodeIndex.login, ({ user }) => user?.name ?? '');
  const content = notificationText(notification, viewerName);
  // A notification without content gets the fallback row, which needs no more than its creation
  // time.
  if (!content) return <UnknownNotification notification={notification} />;

  const { type, actioner, previewPhoto, createdAt } = notification;
  const icon = icons[type];
  // The three parts are rendered in this order, and only the middle one is highlighted.
  const [before, bold, after] = splitAtBold(content.text);
  // Given to both the row and the text inside it, so a touch on either is logged and routed alike.
  const press = (event: GestureResponderEvent) => open(notification, event);
  return (
    // For screen readers the text is the button; otherwise they would read the whole row as one button.
    <Touchable
      role="article"
      accessible={false}
      style={notificationBlock.outerContainer}
      pressedStyle={styles.pressed}
      onPress={press}
    >
      {icon && (
        <View style={notificationBlock.iconContainer}>
          <Icon name={icon} size={24} color={color.orange500} />
        </View>
      )}
      {!icon && actioner && <ActionerAvatar type={type} actioner={actioner} />}
      <TouchableText style={notificationBlock.textInlineContainer} onPress={press}>
        {before}
        <Text style={notificationBlock.highlighted}>{bold}</Text>
        {after}
        {content.detail !== '' && <Text style={notificationBlock.subText}> {content.detail}</Text>}
        <Age of={createdAt} />
      </TouchableText>
      {type === 'followed' && actioner && <Follow actioner={actioner} />}
      {!icon && previewPhoto && (
        <Photo uri={previewPhoto.uriSmallSquare} style={notificationBlock.postPhotoPreview} />
      )}
    </Touchable>
  );
});

/** Opens the neighbourhood, the review or the user that the notification is about. */
function open({ type, actioner, data }: NotificationRecord, event: GestureResponderEvent) {
  const { actions, routes } = nodeIndex;
  // The order of the checks below sets the priority: zone, then post, then user. A notification
  // with both a post and an actioner therefore opens the post. If all three are absent, the press
  // neither navigates nor logs.
  const { zone, zoneSeasonMaster, post } = data;
  // Adds the type and the touch event to the log parameters, so that each branch supplies only the
  // ids of its own target.
  const logAndOpen = (show: () => void, eventParams: object) =>
    actions.do(show, 'notification_row:notification_pressed', { type, ...eventParams, event });
  if (zone) {
    // The page is asked to scroll to its season masters, since that is what a zone notification is
    // about. The number in the log is undefined when the data has no zoneSeasonMaster.
    logAndOpen(() => routes.showZonePage(zone, { scrollToZoneSeasonMasters: true }), {
      zone_eid: zone.eid,
      zone_season_master_no: zoneSeasonMaster?.no,
    });
  } else if (post) {
    logAndOpen(() => routes.showPostPage(post.eid), { post_eid: post.eid });
  } else if (actioner) {
    logAndOpen(() => showUser(actioner), { user_eid: actioner.eid });
  }
}

/**
 * Hands over the record along with the eid, so the route receives what is already known about the
 * user.
 */
const showUser = (user: Actioner) => nodeIndex.routes.showUserPage(user.eid, { user });

function ActionerAvatar({ type, actioner }: { type: string; actioner: Actioner }) {
  // Opens the user even where a press on the rest of the row would open a post, and logs under an
  // event name of its own.
  const press = (event: GestureResponderEvent) =>
    nodeIndex.actions.do(() => showUser(actioner), 'notification_row:user_profile_image_pressed', {
      type,
      user_eid: actioner.eid,
      event,
    });
  return (
    <Touchable aria-label={actioner.name} onPress={press}>
      <Avatar uri={actioner.profileImageThumbUrl} style={userBlock.profileImage} />
    </Touchable>
  );
}

function Follow({ actioner }: { actioner: Actioner }) {
  // Following runs and logs through actions.do at the press. Unfollowing goes to confirmUnfollow,
  // which gets the logging as a callback, so the press alone does not log it here.
  const { actions } = nodeIndex;
  const eventParams = { user_eid: actioner.eid };
  return (
    <FollowButton
      small
      followed={actioner.followed}
      follow={() =>
        actions.do(() => void follow(actioner.eid), 'notification_row:follow_pressed', eventParams)
      }
      unfollow={() =>
        confirmUnfollow(actioner, () =>
          actions.log('notification_row:unfollow_pressed', eventParams),
        )
      }
    />
  );
}

/**
 * Nested in the text of a row by both callers; the leading space keeps the time apart from the
 * words before it.
 */
const Age = ({ of: date }: { of: Date }) => (
  <Text style={notificationBlock.timestampText}> {useRelativeTime(date)}</Text>
);

/** A notification of a type that this version of the app does not know. */
function UnknownNotification({ notification }: Props) {
  // A plain View, so the row does not react to presses: without a known type there is no target to
  // choose.
  return (
    <View role="article" style={notificationBlock.outerContainer}>
      <Avatar uri={null} style={userBlock.profileImage} />
      <Text style={notificationBlock.textInlineContainer}>
        알림을 확인할 수 없습니다 - 앱을 업데이트하세요
        <Age of={notification.createdAt} />
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: color.gray300 } });
