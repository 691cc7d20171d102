import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** Tabs that share the width. */
export const tabbar = StyleSheet.create({
  container: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: size.componentVerticalPadding,
    paddingBottom: size.componentVerticalPadding,
  },
  selectedTab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: size.componentVerticalPadding,
    // With its bar it is as high as the others.
    paddingBottom: size.componentVerticalPadding - 4,
    borderBottomWidth: 4,
    borderBottomColor: color.orange500,
  },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: -1,
    left: 0,
    height: 4,
    backgroundColor: color.orange500,
  },
  tabText: {
    ...typography.titleSecondary,
    marginTop: 4,
    color: color.gray500,
    textAlign: 'center',
  },
  selectedTabText: {
    ...typography.titleSecondary,
    marginTop: 4,
    color: color.orange500,
    textAlign: 'center',
  },
});
