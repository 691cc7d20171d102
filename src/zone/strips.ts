import { StyleSheet } from 'react-native';
import { size } from '../ui/theme';

/** The horizontal strips of zones and themes. `question` is a heading that opens an explanation. */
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
  // The tiles already end with space for keywords.
  tiles: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: 12,
  },
});
