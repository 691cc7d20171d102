import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** The tabs over pages that one swipes through. */
export const tabbarScrollable = StyleSheet.create({
  container: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    backgroundColor: color.background,
  },
  tab: {
    alignItems: 'center',
    justifyContent: 'flex-start',
    minWidth: 80,
    paddingTop: 0,
    paddingBottom: size.componentVerticalPadding,
    paddingHorizontal: size.componentHorizontalPadding,
  },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 4,
    backgroundColor: color.orange500,
  },
  tabText: { ...typography.titleSecondary, marginTop: 4, color: color.gray500 },
});
