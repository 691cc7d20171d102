import { StyleSheet } from 'react-native';
import { hairline } from '../measures';
import { color, elevation, size, typography } from '../theme';

/** Buttons over a map. */
export const floatingButtons = StyleSheet.create({
  thumbButton: {
    ...elevation.elevation4,
    alignItems: 'center',
    justifyContent: 'center',
    width: 56,
    height: 56,
    borderRadius: 28,
    borderWidth: hairline,
    borderColor: color.gray300,
  },
  thumbIcon: { width: 24, height: 24, tintColor: color.gray600 },

  primaryButton: {
    ...elevation.elevation4,
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 12,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.orange500,
  },
  primaryText: { ...typography.titlePrimary, color: color.background },

  filterTouchable: {
    ...elevation.elevation4,
    marginRight: 8,
    borderRadius: size.buttonBorderRadius,
  },
  filterCapsule: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.background,
  },
  filterText: { ...typography.titleTertiary, color: color.gray700 },
});
