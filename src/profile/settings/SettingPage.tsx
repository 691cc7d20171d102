/*
 * Renders the main settings screen, with rows that lead to other pages, switches for push
 * notifications, help, support and logging out. The page node comes from `makeSwitchesPage`, which
 * loads the switches, saves changes and handles failures; `SwitchesSection` displays them from
 * that same node. The remaining rows don't use the page's state and call routes or helpers through
 * `actions.do`.
 */
import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { settings } from '../../platform/settings';
import { Section } from '../../ui/form/Section';
import { ScrollView } from '../../ui/lists/ScrollView';
import { NavigationHeader } from '../../ui/navigation/NavigationHeader';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { color, size, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { confirmLogout } from './confirmLogout';
import { makeSwitchesPage } from './makeSwitchesPage';
import type { SwitchesPageNode } from './makeSwitchesPage';
import { BlockedUsersPage, MutedUsersPage } from './MutedAndBlockedUsersPages';
import { PartnershipPage } from './PartnershipPage';
import { PolicyPage } from './PolicyPage';
import { loadPushSwitches } from './settingsQueries';
import { SettingsRow } from './SettingsRow';
import { appVersion, writeBugReport, writeInquiry } from './supportMails';
import { SwitchesSection } from './SwitchesSection';

/**
 * The switches appear in this order. `name` is the key under which a setting is loaded and saved,
 * while `event` only ends the name of the usage event, as in `switch_toggled:like_post`.
 */
const pushSwitches = [
  {
    name: 'pushNotificationEnabledCommentOrMention',
    label: '댓글과 언급',
    event: 'comment_and_mention',
  },
  { name: 'pushNotificationEnabledLike', label: '좋아요', event: 'like_post' },
  { name: 'pushNotificationEnabledFollow', label: '새 팔로우', event: 'follow' },
  {
    name: 'pushNotificationEnabledZoneMasterRanking',
    label: '동네담솔 랭킹 알림',
    event: 'zone_master_ranking',
  },
  { name: 'pushNotificationEnabledEvent', label: '이벤트 알림', event: 'event' },
] as const;

/**
 * Derived from the table, so an entry without an initial value below, or with a name that is no
 * `SwitchName`, fails to compile.
 */
type PushSwitch = (typeof pushSwitches)[number]['name'];

/**
 * The switches are drawn as on until the loaded values replace these. No `onChange` is passed, so
 * unlike on the partnership page, an accepted change brings up no alert.
 */
const makeSettingPage = () =>
  makeSwitchesPage<PushSwitch>({
    initialValues: {
      pushNotificationEnabledCommentOrMention: true,
      pushNotificationEnabledLike: true,
      pushNotificationEnabledFollow: true,
      pushNotificationEnabledZoneMasterRanking: true,
      pushNotificationEnabledEvent: true,
    },
    load: loadPushSwitches,
  });

function SettingView({ page }: { page: SwitchesPageNode<PushSwitch> }) {
  // This page goes back with `back` and opens the lists of users with `route`, whereas the policy
  // and partnership pages are opened with `rootRoute` and go back with `rootBack`. Whoever changes
  // how one of them opens must check its back button too.
  const { actions, routes } = nodeIndex;
  const column = useRef<ScrollView>(null);
  // Reads the ref at the time of the press; `current` is null while the scroll view isn't mounted,
  // and then nothing happens.
  const scrollUp = () => column.current?.scrollTo({ y: 0 });
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        title="설정"
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <ScrollView ref={column}>
        <Section title="일반">
          <SettingsRow text="프로필 설정" event="edit_profile" open={routes.showEditProfile} />
          <SettingsRow text="계정 정보" event="edit_user_info" open={routes.showEditUserInfo} />
        </Section>
        <SwitchesSection page={page} title="푸시 알림" switches={pushSwitches} />
        <Section title="기타">
          <SettingsRow
            text="뮤트한 사용자"
            event="muted_users"
            open={() => routes.route(MutedUsersPage, 'PushFromRight', {})}
          />
          <SettingsRow
            text="차단한 사용자"
            event="blocked_users"
            open={() => routes.route(BlockedUsersPage, 'PushFromRight', {})}
          />
        </Section>
        <Section title="도움말">
          <HelpRow text="앱 사용법" event="show_user_guide" path="user_guide" />
          <HelpRow text="자주 묻는 질문" event="faq" path="faq" />
          <HelpRow text="커뮤니티 가이드" event="show_community_guide" path="community_guide" />
        </Section>
        <Section title="지원">
          <View style={table.rowContainer}>
            <Text style={[table.plainText, styles.fact]}>버전 정보</Text>
            <Text style={[table.plainText, styles.version]}>{appVersion()}</Text>
          </View>
          <SettingsRow
            text="서비스 약관 및 방침"
            event="policy"
            open={() => routes.rootRoute(PolicyPage, 'PushFromRight', {})}
          />
          <SettingsRow
            text="파트너 플랫폼 리뷰 연동"
            event="partnership"
            open={() => routes.rootRoute(PartnershipPage, 'PushFromRight', {})}
          />
          <SettingsRow text="버그신고" event="bug" open={writeBugReport} />
          <SettingsRow text="문의하기" event="inquiry" open={writeInquiry} />
        </Section>
        <Section>
          <LogoutRow />
        </Section>
        <Text style={styles.owner}>{settings.copyrightNotice}</Text>
      </ScrollView>
    </View>
  );
}

/**
 * `path` is taken out of the props because it only builds the address, so `faq` opens `/help/faq`;
 * `text` and `event` are passed on to the row.
 */
const HelpRow = ({ path, ...row }: { text: string; event: string; path: string }) => (
  <SettingsRow {...row} sign={null} open={() => nodeIndex.routes.showSitePage(`/help/${path}`)} />
);

/**
 * Reduces the login state to the one fact this row needs. While the logout runs, the row is
 * disabled and shows a spinner, so that another press can't ask for confirmation again.
 */
function LogoutRow() {
  const { actions, login } = nodeIndex;
  const isLoggingOut = useNode(login, ({ status }) => status === 'LOGGING_OUT');
  return (
    <Touchable
      disabled={isLoggingOut}
      onPress={() => actions.do(confirmLogout, 'button_pressed:logout')}
    >
      <View style={[table.rowContainer, styles.logout]}>
        {isLoggingOut ? (
          <ActivityIndicator color={color.gray600} aria-label="로그아웃 중" />
        ) : (
          <Text style={[table.plainText, styles.logoutText]}>로그아웃</Text>
        )}
      </View>
    </Touchable>
  );
}

/** The settings of the app and account, help and support. */
export const SettingPage = definePage('SettingPage', makeSettingPage, SettingView);

/**
 * In `owner` the spread comes first, so that the color and other keys after it win over those of
 * the typography style.
 */
const styles = StyleSheet.create({
  fact: { flex: 1 },
  version: { color: color.orange500 },
  logout: { justifyContent: 'center' },
  logoutText: { color: color.onDelete },
  owner: {
    ...typography.subSecondary,
    paddingVertical: size.cardVerticalPadding,
    color: color.gray600,
    textAlign: 'center',
  },
});
