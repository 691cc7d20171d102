/*
 * Draws a zone page from the node that makeZonePage builds: a reviews list with a favourite button
 * and, once the subject is loaded, a header of season masters, popular places and a heading for
 * the reviews. The view holds no state of its own. It reads the page node and `page.posts`, and a
 * press on the star goes back to the node through `toggleFavorite`. Until the subject arrives, the
 * `zone` prop supplies the title and the colour of the star.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { useNode } from '../core/useNode';
import { PostsView } from '../post/PostsView';
import { Icon } from '../ui/Icon';
import { home } from '../ui/styles/home';
import { navigation } from '../ui/styles/navigation';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { makeZonePage } from './makeZonePage';
import type { ZonePageNode, ZonePageProps } from './makeZonePage';
import { SeasonMasters } from './SeasonMasters';
import { ZonePlaces } from './ZonePlaces';

/** The page of a neighbourhood: its most active users, popular places, and the newest reviews. */
function ZoneView({ page, zone: preview }: ZonePageProps & { page: ZonePageNode }) {
  const { subject: zone } = useNode(page);
  const hasPosts = useNode(page.posts, ({ entries }) => entries.length > 0);
  // Without a subject the button shows only while the posts are loading. In any other status it is
  // left out, as there would be no zone to toggle.
  const isLoading = useNode(page.posts, ({ loadingStatus }) => loadingStatus === 'LOADING');
  // The star's colour before the subject is loaded. A known favourite gets orange500 here and
  // orange600 once loaded; a missing preview counts as not a favourite.
  const loadingStar = preview?.isFavorite === true ? color.orange500 : color.gray500;
  return (
    <PostsView
      page={page}
      title={zone?.name ?? preview?.name ?? ''}
      rightButton={
        (zone || isLoading) && (
          <Touchable
            aria-label="관심동네"
            aria-selected={(zone ?? preview)?.isFavorite === true}
            series={`favorite ${zone?.isFavorite}`} // a double tap must not take the change back
            style={navigation.optionalButton}
            hitSlop={8}
            onPress={() => void page.toggleFavorite()}
          >
            <Icon
              name="action/favorite"
              size={24}
              color={!zone ? loadingStar : zone.isFavorite ? color.orange600 : color.gray500}
            />
          </Touchable>
        )
      }
      above={
        <View style={styles.head}>
          {zone && (
            <>
              <SeasonMasters zone={zone} />
              {zone.recentlyPopularPlaces.length > 0 && <ZonePlaces zone={zone} />}
              {hasPosts ? (
                <Text
                  role="heading"
                  numberOfLines={1}
                  maxFontSizeMultiplier={1.25}
                  style={[home.headingText, styles.heading]}
                >
                  최신 리뷰
                </Text>
              ) : (
                <Text style={styles.noPosts}>아직 리뷰가 없어요</Text>
              )}
            </>
          )}
        </View>
      }
    />
  );
}

export const ZonePage = definePage('ZonePage', makeZonePage, ZoneView);

const styles = StyleSheet.create({
  head: { paddingTop: size.cardVerticalPadding, backgroundColor: color.background },
  heading: { paddingHorizontal: size.pageHorizontalPadding },
  noPosts: {
    ...typography.body,
    paddingTop: 16,
    paddingBottom: 56,
    color: color.gray700,
    textAlign: 'center',
  },
});
