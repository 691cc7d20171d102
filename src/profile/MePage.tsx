/*
 * Shows the logged-in viewer's own posts on a map with a sheet, or the login buttons when there is
 * no user. The posts, filters and paging live in the shared `me` node, while the page node tracks
 * just whether the tab is focused. The map view object belongs to the mounted component and is
 * published through me.mapAndSheetRef, which is how the page's scrollUp() reaches it. The focus
 * flag flows down to the map and also holds back the loading of further pages.
 */
import { useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { Icon } from '../ui/Icon';
import { offerChoices } from '../ui/popups/offerChoices';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatNumber } from '../util/numberTexts';
import type { LoginUserRecord } from '../util/records';
import { LikedPostsPage } from './LikedPostsPage';
import { LoginHomeView } from './LoginHomeView';
import { makePostMap } from './makePostMap';
import { PillButton } from './PillButton';
import { PostMapAndSheetView } from './PostMapAndSheetView';
import { ProfileHeader } from './ProfileHeader';
import { SettingPage } from './settings/SettingPage';
import { shareProfile } from './shareProfile';

const makeMePage = () =>
  createNode({
    state: { isFocused: false },

    componentDidMount() {
      const { actions, login } = nodeIndex;
      // The user may be missing, since this page also serves as the logged-out screen. The event
      // is then logged with undefined ids.
      const { user } = login.state;
      actions.log('page_loaded', { user_eid: user?.eid, user_login: user?.login });
    },
    componentDidFocus() {
      // Kept in the state rather than in a plain field, so that the map and the list's paging
      // guard render again when the focus changes.
      this.setState({ isFocused: true });
    },
    componentWillUnfocus() {
      this.setState({ isFocused: false });
    },
    scrollUp(): boolean {
      // The ref is filled only while OwnMap is mounted. Logged out, it is empty and the result is
      // false, meaning that nothing was scrolled.
      return nodeIndex.me.mapAndSheetRef.current?.scrollUp() ?? false;
    },
  });

/** The viewer's reviewed places on a map, or the buttons to log in. */
function MeView({ page }: { page: ReturnType<typeof makeMePage> }) {
  const { user } = useNode(nodeIndex.login);
  const { isFocused } = useNode(page);
  // The key ties the map to the account: if another user logs in, OwnMap is mounted afresh with a
  // new view, instead of keeping the previous user's map state. A changed name under the same eid
  // keeps the view.
  return user ? <OwnMap key={user.eid} user={user} isFocused={isFocused} /> : <LoginHomeView />;
}

function OwnMap({ user, isFocused }: { user: LoginUserRecord; isFocused: boolean }) {
  const { actions, me, routes } = nodeIndex;
  // The rest object gathers what is left after the list's own values, and the two filter values
  // are taken from it below.
  const { posts, postsCount, loadingStatus, errorStatusMessage, ...filters } = useNode(me);
  const { mostActiveZonesOrThemes, selectedZoneOrTheme } = filters;
  // The function itself is passed, not its result, so React calls it once per mount and the same
  // view survives later renders.
  const [view] = useState(makePostMap);
  // Publishes the view object itself rather than a component handle. React empties the ref again
  // on unmount, so scrollUp() cannot reach a map that is gone.
  useImperativeHandle(me.mapAndSheetRef, () => view, [view]);
  // Only the login is needed for sharing. The name is also part of the title: with a filter named
  // 'Cafe' and a user named 'Kim' it reads 'Cafe by Kim', and without a filter just 'Kim'.
  const { login, name, profileImageUrl } = user;

  return (
    <PostMapAndSheetView
      view={view}
      user={user}
      isFocused={isFocused}
      title={selectedZoneOrTheme ? `${selectedZoneOrTheme.name} by ${name}` : name}
      name={name}
      profileImageUrl={profileImageUrl}
      showActions={() => showActions(login)}
      header={
        <ProfileHeader
          user={user}
          postsCount={postsCount}
          actions={
            <PillButton
              text="프로필 수정"
              variant="filled"
              small
              onPress={() => actions.do(routes.showEditProfile, 'button_pressed:edit_profile')}
            />
          }
          filters={{
            mostActiveZonesOrThemes,
            selectedZoneOrTheme,
            toggleZoneOrTheme: me.toggleZoneOrTheme,
            selectZoneOrTheme: me.selectZoneOrTheme,
          }}
        >
          <View style={styles.archives}>
            <Archive
              icon="place/type_reverse/eastern_restaurant"
              title="장소"
              count={user.placeRatingsCount}
              open={routes.showPlaceArchive}
            />
            <Archive
              icon="place/type_reverse/shop"
              title="상품"
              count={user.itemRatingsCount}
              open={routes.showItemArchive}
            />
          </View>
        </ProfileHeader>
      }
      list={{
        posts,
        loadingStatus,
        errorMessage: errorStatusMessage,
        retry: me.fetchPosts,
        // A hidden list reports its end after each load, which would load all pages.
        loadMore: () => {
          if (isFocused) actions.do(me.fetchMorePosts, 'page_scroll:end_reached', {});
        },
      }}
    />
  );
}

interface ArchiveProps {
  icon: IconName;
  title: string;
  count: number;
  open: () => void;
}

/** Opens everything that the viewer has rated. */
function Archive({ icon, title, count, open }: ArchiveProps) {
  // Calls open without arguments, so the route functions don't receive the press event.
  return (
    <Touchable style={styles.archive} onPress={() => open()}>
      <View style={styles.archiveTitle}>
        <Icon name={icon} size={20} color={color.orange500} />
        <Text style={styles.archiveName}>{title}</Text>
      </View>
      <Text style={styles.archiveCount}>{formatNumber(count)}개 평가함</Text>
    </Touchable>
  );
}

function showActions(userLogin: string) {
  const { actions, routes } = nodeIndex;
  // Logged when the sheet is offered, whichever choice follows. Each choice navigates or shares
  // only when it is run.
  actions.log('action_sheet_displayed', {});
  offerChoices({
    event: 'action',
    choices: [
      { label: '프로필 공유', run: () => shareProfile(userLogin) },
      { label: '설정', run: () => routes.route(SettingPage, 'PushFromRight', {}) },
      { label: '좋아한 리뷰', run: () => routes.route(LikedPostsPage, 'PushFromRight', {}) },
    ],
  });
}

export const MePage = definePage('MePage', makeMePage, MeView);

/**
 * Both archive tiles take flex 1, so they split the row evenly after its gap of 8, however long
 * their counts are.
 */
const styles = StyleSheet.create({
  archives: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 16,
    marginHorizontal: size.pageHorizontalPadding,
  },
  archive: {
    flex: 1,
    alignItems: 'center',
    padding: 12,
    borderWidth: 1,
    borderColor: color.gray300,
    borderRadius: size.buttonBorderRadius,
  },
  archiveTitle: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 4 },
  archiveName: { ...typography.titleSecondary, color: color.orange500 },
  archiveCount: { ...typography.bodySecondary, color: color.gray800 },
});
