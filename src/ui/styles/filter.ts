import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** The filter chips of a feed of reviews. */
export const filter = StyleSheet.create({
  filterCapsule: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.gray300,
    backgroundColor: color.background,
  },
  filterText: { ...typography.titleTertiary, color: color.gray700 },
});
