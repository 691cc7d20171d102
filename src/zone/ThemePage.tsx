/*
 * Shows a theme as a head of sections above the list of its reviews. The node supplies the loaded
 * theme as its subject; until then the title uses the name from an optional preview, and the
 * sections and the share button are left out. Gallery, popular items and top users each read their
 * part of the theme and render nothing when it is empty. Presses lead on to the pages of reviews,
 * items, users or all photos.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { settings } from '../platform/settings';
import { fontScale } from '../platform/screen';
import { share } from '../platform/share';
import { PostsView } from '../post/PostsView';
import { PhotoTiles } from '../subject/PhotoTiles';
import type { Tile } from '../subject/PhotoTiles';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { Icon } from '../ui/Icon';
import { InfoPopup } from '../ui/popups/InfoPopup';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { BestThemeUserListItem } from './BestThemeUserListItem';
import { ItemListItem } from './ItemListItem';
import { makeThemePage } from './makeThemePage';
import type { ThemePageNode, ThemePageProps } from './makeThemePage';
import { strips } from './strips';
import { ThemePhotosPage } from './ThemePhotosPage';
import type { BestThemeUser, Theme } from './themeQueries';

/**
 * Keep it even: the gallery halves it to get the length of a row, and slice would drop the
 * fraction of an odd number's half.
 */
const MAX_PHOTOS = 6;

/** The page of a theme: photos, popular items, the most active users, and the newest reviews. */
function ThemeView({ page, theme: preview }: ThemePageProps & { page: ThemePageNode }) {
  // The theme in the props is only a preview, of which the name is used. It is renamed so that
  // theme means the loaded one below.
  const { subject: theme } = useNode(page);
  return (
    <PostsView
      page={page}
      title={theme?.name ?? preview?.name ?? ''}
      share={theme ? () => shareTheme(theme) : undefined}
      above={
        <View style={styles.head}>
          {theme && (
            <>
              <Gallery theme={theme} />
              <PopularItems theme={theme} />
              <TopUsers theme={theme} />
              <Heading text="최신 리뷰" name={theme.name} />
            </>
          )}
        </View>
      }
    />
  );
}

/**
 * Both events are logged before the share call, whose result is not awaited, so they do not tell
 * whether anything was shared.
 */
function shareTheme({ gid: themeGid }: Theme) {
  const { actions } = nodeIndex;
  actions.log('button_pressed:share_theme', { themeGid });
  actions.log('share_sheet_displayed:share_theme', { themeGid });
  void share({ url: `https://${settings.siteDomain}/theme/${themeGid}` });
}

/**
 * The name is nested in the same text, so both share one line and a long name is cut at its end.
 */
const Heading = ({ text, name }: { text: string; name: string }) => (
  <Text
    role="heading"
    numberOfLines={1}
    maxFontSizeMultiplier={1.25}
    style={[home.headingText, styles.heading]}
  >
    {text} <Text style={home.headingSubText}>{name}</Text>
  </Text>
);

/** A press on a photo opens its review; the last one opens all photos. */
function Gallery({ theme }: { theme: Theme }) {
  const { routes } = nodeIndex;
  const { eid: themeEid, name: themeName } = theme;
  const posts = theme.randomPostsWithPhotos.slice(0, MAX_PHOTOS);
  if (posts.length === 0) return null;

  // Takes eid and name along, so the photos page can show its title before anything is loaded.
  const showAll = () => routes.route(ThemePhotosPage, 'PushFromRight', { themeEid, themeName });
  const tiles = posts.map(({ eid, defaultPhoto }, index): Tile => {
    // Judged by the photos at hand, not by MAX_PHOTOS: with 4 posts, index 3 opens all photos, and
    // a single post does so too. The review behind the last photo is therefore not opened from
    // here.
    const isLast = index === posts.length - 1;
    const onPress = isLast ? showAll : () => routes.showPostPage(eid);
    return { uri: defaultPhoto?.uriSmallSquare ?? '', isLast, onPress };
  });
  // The first row fills up before the second starts: 6 photos give 3 and 3, 4 give 3 and 1. With 3
  // or fewer the second row is empty and is filtered out before it reaches PhotoTiles.
  const rows = [tiles.slice(0, MAX_PHOTOS / 2), tiles.slice(MAX_PHOTOS / 2)];
  return (
    <View style={styles.gallery}>
      <Heading text="갤러리" name={themeName} />
      <View style={styles.photos}>
        <PhotoTiles rows={rows.filter(({ length }) => length > 0)} more="사진 더보기" />
      </View>
    </View>
  );
}

function PopularItems({ theme }: { theme: Theme }) {
  const { actions, routes } = nodeIndex;
  // The eid is renamed to the key it has in the event parameters, where it is passed in short
  // form.
  const { eid: theme_eid, name, recentlyPopularItems } = theme;
  if (recentlyPopularItems.length === 0) return null;
  return (
    <View>
      <Heading text="요즘 뜨는 상품" name={name} />
      <EdgeStrip
        contentStyle={strips.tiles}
        onDragEnd={offset => actions.log('most_popular_items:scroll_end', { offset })}
      >
        {recentlyPopularItems.map((item, index) => (
          <ItemListItem
            key={item.eid}
            item={item}
            index={index}
            onPress={() =>
              actions.do(
                () => routes.showItemPage(item.eid, item),
                'most_popular_items:item_pressed',
                { no: index + 1, item_eid: item.eid, theme_eid },
              )
            }
          />
        ))}
      </EdgeStrip>
    </View>
  );
}

/**
 * The heading is pressable as a whole and explains the ranking, so the icon needs no handler of
 * its own.
 */
function TopUsers({ theme }: { theme: Theme }) {
  const { actions, modal, routes } = nodeIndex;
  const { eid, name, bestThemeUsers } = theme;
  if (bestThemeUsers.length === 0) return null;

  const questionEvent = 'best_zone_users:info_button_pressed:'; // the analytics event is called that way
  const showExplanation = () =>
    void modal.openModalWithComponent(InfoPopup, {
      title: `${name} TOP 누비코러는 누구?`,
      description: `최근 ${name} 리뷰를 가장 많이 쓴 유저를 소개합니다. 명예로운 TOP누비코러에 도전해보세요!`,
    });
  // The rank is the position in the list plus 1 and serves only the event. The user's page gets
  // the theme with this user's count, marked as 'theme' where the season ranking passes 'zone'.
  function open({ user, postsCount }: BestThemeUser, no: number) {
    const selectedZoneOrTheme = { type: 'theme' as const, eid, name, postsCount };
    actions.do(
      () => routes.showUserPage(user.eid, { user, selectedZoneOrTheme }),
      'best_theme_users:user_pressed',
      { no, user_eid: user.eid, theme_eid: eid },
    );
  }
  return (
    <View>
      <Touchable style={strips.question} onPress={() => actions.do(showExplanation, questionEvent)}>
        <Text maxFontSizeMultiplier={1.25} style={[home.headingText, styles.who]}>
          {name} TOP 누비코러
        </Text>
        <Icon name="attribute/question" size={20 * fontScale()} color={color.gray500} />
      </Touchable>
      <EdgeStrip
        contentStyle={strips.content}
        onDragEnd={offset => actions.log('best_theme_users:scroll_end', { offset })}
      >
        {bestThemeUsers.map((entry, index) => (
          <BestThemeUserListItem
            key={entry.user.eid}
            item={entry}
            no={index + 1}
            onPress={() => open(entry, index + 1)}
          />
        ))}
      </EdgeStrip>
    </View>
  );
}

/**
 * The view receives the node made by makeThemePage as page, next to the props the page was opened
 * with.
 */
export const ThemePage = definePage('ThemePage', makeThemePage, ThemeView);

/**
 * The name in the heading of the top users may shrink, so that a long one leaves room for the
 * question icon beside it.
 */
const styles = StyleSheet.create({
  head: { paddingTop: size.cardVerticalPadding, backgroundColor: color.background },
  heading: { paddingHorizontal: size.pageHorizontalPadding },
  gallery: { paddingBottom: 36 },
  photos: { alignItems: 'flex-start', marginTop: 12, marginHorizontal: size.pageHorizontalPadding },
  who: { flexShrink: 1 },
});
