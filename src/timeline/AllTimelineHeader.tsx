/*
 * Chooses what stands above the posts of a feed: banners and popular places for a zone, themes and
 * popular items for items, nothing for everybody. The data comes from the timeline node, and each
 * part reads just the fields it needs. Parts whose lists are empty are left out together with
 * their headings.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Strip } from '../ui/lists/Strip';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { size } from '../ui/theme';
import { EventBanners } from './EventBanners';
import { RandomRecentlyPopularItems } from './RandomRecentlyPopularItems';
import { RandomRecentlyPopularPlaces } from './RandomRecentlyPopularPlaces';
import { Caption, RoundEntry } from './RoundEntry';

/** The content above the posts. It depends on the type of the feed. */
export function AllTimelineHeader() {
  const type = useNode(nodeIndex.timeline, ({ allPostsType }) => allPostsType);
  // A component for each type keeps the hooks apart, so switching feeds never changes the number
  // of hooks within one component.
  if (type === 'zone') return <ZoneHeader />;
  if (type === 'item') return <ItemsHeader />;
  return null;
}

/**
 * The popular places decide about the whole header: without them the banners are hidden too.
 */
function ZoneHeader() {
  const { timeline } = nodeIndex;
  const banners = useNode(timeline, ({ eventBanners }) => eventBanners);
  const places = useNode(timeline, state => state.randomRecentlyPopularPlaces);
  const zone = useNode(timeline, ({ allPostsZone }) => allPostsZone);
  // This has to come after the hooks above, as React requires the same hooks on every render. The
  // check of the zone also narrows its type for the list of places.
  if (places.length === 0 || !zone) return null;
  return (
    <View style={styles.header}>
      {banners.length > 0 && <EventBanners eventBanners={banners} />}
      <Heading text="요즘 뜨는 장소" />
      <RandomRecentlyPopularPlaces zone={zone} places={places} />
    </View>
  );
}

/**
 * Unlike in the zone header, the lists are independent here: themes show without items and the
 * other way round. The caption depends on neither. A theme without a default photo passes null to
 * its entry.
 */
function ItemsHeader() {
  const { routes, timeline } = nodeIndex;
  const themes = useNode(timeline, ({ recentlyUpdatedThemes }) => recentlyUpdatedThemes);
  const items = useNode(timeline, state => state.randomRecentlyPopularItems);
  return (
    <View style={styles.header}>
      <View style={styles.caption}>
        <Caption text="카테고리" />
      </View>
      {themes.length > 0 && (
        <Strip contentStyle={styles.themes}>
          {themes.map(({ eid, name, defaultPhoto }) => (
            <RoundEntry
              key={eid}
              name={name}
              photoUrl={defaultPhoto?.uriSmallSquare ?? null}
              onPress={() => routes.showThemePage({ eid, name })}
            />
          ))}
        </Strip>
      )}
      {items.length > 0 && (
        <>
          <Heading text="요즘 뜨는 상품" />
          <RandomRecentlyPopularItems items={items} />
        </>
      )}
    </View>
  );
}

/**
 * Shared by both headers, so that their sections have the same spacing.
 */
const Heading = ({ text }: { text: string }) => (
  <Text role="heading" style={[home.headingText, styles.heading]}>
    {text}
  </Text>
);

/**
 * The padding is on the heading and the caption, not on the header, so the strip and the lists can
 * reach the edges of the screen.
 */
const styles = StyleSheet.create({
  header: { paddingTop: 8, paddingBottom: 16, overflow: 'hidden' },
  heading: {
    paddingTop: 20,
    paddingBottom: 12,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  caption: { paddingHorizontal: size.pageHorizontalPadding },
  themes: { gap: 10, paddingHorizontal: size.pageHorizontalPadding },
});
