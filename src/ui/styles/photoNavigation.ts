/*
 * Lays a bar 44 high over a photo, with text in the page's background colour. The title takes the
 * width left between the buttons or the index at the sides.
 */
import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { color, size, typography } from '../theme';

/**
 * Exactly 24 does not count as a notch. A status bar of 44 puts the bar at 44 to 88 from the top,
 * while one of 24 leaves it at 0, in the status bar's own space.
 */
const hasNotch = screen.statusBarHeight > 24;

/** The transparent bar above a full-screen photo. */
export const photoNavigation = StyleSheet.create({
  container: {
    position: 'absolute',
    top: hasNotch ? screen.statusBarHeight : 0,
    left: 0,
    right: 0,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'transparent',
  },

  closeButton: {
    height: 44,
    justifyContent: 'center',
    paddingLeft: size.pageHorizontalPadding,
  },
  closeButtonText: { ...typography.titleSecondary, color: color.background },

  applyButton: {
    height: 44,
    justifyContent: 'center',
    paddingRight: size.pageHorizontalPadding,
  },
  applyButtonText: { ...typography.titleSecondary, color: color.background },

  indexContainer: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    // Two-digit positions need a little more space.
    minWidth: 50,
    paddingRight: size.pageHorizontalPadding,
  },
  index: { ...typography.body, color: color.background },

  title: { ...typography.titlePrimary, flex: 1, color: color.background, textAlign: 'center' },
});
