import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { TabName } from './routes/tabs';

/** The tab bar: four tabs and, in the middle, the button to write a review. */
export function TabBar() {
  const { routes, timeline, notifications, login, device } = nodeIndex;
  const { tabbarHeight, bottomBarHeight } = device.state;
  const selectedTab = useNode(routes, state => state.selectedTab);
  const newPosts = useNode(timeline, state => state.newFollowingsPostsCount);
  const newNotifications = useNode(notifications, state => state.newNotificationsCount);
  const newNotices = useNode(notifications, state => state.newNoticesCount);
  const avatar = useNode(login, state => state.user?.profileImageUrl ?? null);
  const isHidden = useNode(routes, state => state.tabbarHidden);
  const newCount = newNotifications + newNotices;
  const height = tabbarHeight + bottomBarHeight;

  const icon = (tab: TabName, name: 'home' | 'timeline' | 'notifications', size: number) => {
    const isSelected = selectedTab === tab;
    const key: IconName = isSelected ? `tabbar/${name}_selected_large` : `tabbar/${name}_large`;
    const tint = isSelected ? color.orange500 : color.gray500;
    return <Icon name={key} size={isSelected ? 26 : size} color={tint} />;
  };

  return (
    <View
      role="tablist"
      style={[styles.bar, { height, paddingBottom: bottomBarHeight }, isHidden && styles.hidden]}
    >
      <TabButton
        label="홈"
        isSelected={selectedTab === 'HOME'}
        event="tab_selected:home"
        select={routes.selectHome}
      >
        {icon('HOME', 'home', 28)}
      </TabButton>
      <TabButton
        label={newPosts > 0 ? '타임라인, 새 글 있음' : '타임라인'}
        isSelected={selectedTab === 'TIMELINE'}
        event="tab_selected:timeline"
        parameters={{ timeline_new_posts_count: newPosts }}
        select={routes.selectTimeline}
      >
        {icon('TIMELINE', 'timeline', 28)}
        {newPosts > 0 && <View style={styles.dot} />}
      </TabButton>
      <WriteButton />
      <TabButton
        label={newCount > 0 ? `알림 ${newCount}개` : '알림'}
        isSelected={selectedTab === 'NOTIFICATIONS'}
        event="tab_selected:notifications"
        parameters={{ new_notifications_count: newNotifications, new_notices_count: newNotices }}
        select={routes.selectNotifications}
      >
        {icon('NOTIFICATIONS', 'notifications', 26)}
        {newCount > 0 && <Badge count={newCount} />}
      </TabButton>
      <TabButton
        label="내 정보"
        isSelected={selectedTab === 'ME'}
        event="tab_selected:me"
        select={routes.selectMe}
      >
        <ProfileIcon uri={avatar} isSelected={selectedTab === 'ME'} />
      </TabButton>
    </View>
  );
}

interface TabButtonProps {
  label: string;
  isSelected: boolean;
  event: string;
  parameters?: object;
  select: () => void;
  children: ReactNode;
}

function TabButton({ label, isSelected, event, parameters, select, children }: TabButtonProps) {
  const { actions } = nodeIndex;
  return (
    <Touchable
      role="tab"
      aria-label={label}
      aria-selected={isSelected}
      // On the selected tab a press closes its pages, which a double tap to get there must not do.
      series={`${event} ${isSelected}`}
      style={styles.button}
      pressedStyle={null}
      onPress={touch => actions.do(select, event, { ...parameters, event: touch })}
      onLongPress={touch =>
        actions.do(select, event, { ...parameters, long_press: true, event: touch })
      }
    >
      {children}
    </Touchable>
  );
}

function WriteButton() {
  const { actions, routes } = nodeIndex;
  const write = (touch: GestureResponderEvent) =>
    actions.do(routes.writeButtonPressed, 'write_post_button_pressed', { event: touch });
  return (
    <Touchable
      aria-label="리뷰 쓰기"
      style={styles.writeButton}
      pressedStyle={null}
      onPress={write}
      onLongPress={() => {}}
    >
      <Icon name="tabbar/write_large" size={40} color={color.orange500} />
    </Touchable>
  );
}

function Badge({ count }: { count: number }) {
  return (
    <View style={styles.badgeCentre}>
      <View style={styles.badge}>
        <Text allowFontScaling={false} style={styles.badgeText}>
          {count}
        </Text>
      </View>
    </View>
  );
}

function ProfileIcon({ uri, isSelected }: { uri: string | null; isSelected: boolean }) {
  const border = { borderColor: isSelected ? color.background : color.gray400 };
  return (
    <View style={isSelected && styles.frame}>
      <Avatar uri={uri} style={[styles.avatar, border]} />
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { opacity: 0, pointerEvents: 'none' },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 10,
    flexDirection: 'row',
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderTopColor: '#cccccc',
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  writeButton: { flex: 1.1, alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: color.orange500,
    transform: [{ translateX: 12 }, { translateY: -12 }],
  },
  badgeCentre: {
    position: 'absolute',
    padding: 2,
    borderRadius: 10,
    backgroundColor: color.background,
    transform: [{ translateX: 10 }, { translateY: -10 }],
  },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: color.orange500,
  },
  badgeText: {
    ...fixFontWeight('700'),
    fontSize: 12,
    lineHeight: 16,
    color: color.background,
  },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 2,
    borderColor: color.orange500,
  },
  avatar: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: hairline,
    backgroundColor: color.gray200,
  },
});
