/*
 * Draws suggested themes as a horizontal strip of cards, each with a photo and a name on one line.
 * Scrolling the strip dismisses the keyboard, and pressing a card logs the event and then shows
 * the page of that theme.
 */
import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { dismissKeyboard } from '../platform/keyboard';
import { fixFontWeight } from '../ui/fixFontWeight';
import { hairline } from '../ui/measures';
import { Photo } from '../ui/gallery/Photo';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ItemSuggestions } from './searchQueries';

/**
 * Taken from the element type of the suggestions, so it follows any change to that query's result.
 */
type Theme = ItemSuggestions['themes'][number];

/** Suggested themes: collections of items that match the text. */
export const ThemeStrip = ({ themes }: { themes: Theme[] }) => (
  <EdgeStrip onScroll={dismissKeyboard} contentStyle={styles.strip}>
    {themes.map((theme, index) => (
      <Touchable key={theme.eid} style={styles.card} onPress={() => open(theme, index + 1)}>
        <Photo
          uri={theme.defaultPhoto?.uriSmall ?? null}
          style={[styles.photo, !theme.defaultPhoto && styles.noPhoto]}
        />
        <Text numberOfLines={1} style={styles.name}>
          {theme.name}
        </Text>
      </Touchable>
    ))}
  </EdgeStrip>
);

/**
 * The number is the position in the strip counted from 1: the third card has index 2 and is logged
 * as 3.
 */
function open(theme: Theme, no: number) {
  const { actions, routes } = nodeIndex;
  const eventParams = { theme_eid: theme.eid, theme_name: theme.name, no };
  actions.log('autocomplete_items:theme_pressed', eventParams);
  routes.showThemePage(theme);
}

/**
 * The noPhoto style is added to photo and does not replace it, so a card without a picture keeps
 * its 120 by 56 area and gains a border.
 */
const styles = StyleSheet.create({
  strip: { gap: 12, paddingVertical: 12, paddingHorizontal: size.pageHorizontalPadding },
  card: { width: 120 },
  photo: { width: 120, height: 56, borderRadius: 8, backgroundColor: color.gray200 },
  noPhoto: { borderWidth: hairline, borderColor: color.gray400 },
  name: { ...typography.bodySecondary, ...fixFontWeight('700'), marginTop: 6 },
});
