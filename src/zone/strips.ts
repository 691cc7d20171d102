import { StyleSheet } from 'react-native';
import { size } from '../ui/theme';

/** The sideways strips of a zone and a theme, with a heading that explains itself when pressed. */
export const strips = StyleSheet.create({
  question: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  content: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: 36,
  },
  // The tiles end with room for keywords.
  tiles: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: 12,
  },
});
