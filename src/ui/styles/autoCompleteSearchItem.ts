import { StyleSheet } from 'react-native';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

/** A row of search suggestions: an icon, a name, an address and a narrow right column. */
export const autoCompleteSearchItem = StyleSheet.create({
  container: {
    flexDirection: 'row',
    // Adjacent rows share one border. Browsers round positions to whole points, so less than 1 would show two.
    marginTop: -1,
    paddingVertical: size.componentVerticalPadding + 4,
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  innerContainer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 40,
    marginLeft: size.pageHorizontalPadding,
  },

  textContainer: { flex: 1, marginRight: 8, overflow: 'hidden' },
  nameAndPinContainer: { flexDirection: 'row', alignItems: 'center' },
  name: { ...typography.body, flexShrink: 1, overflow: 'hidden' },
  address: { ...typography.subPrimary, color: color.gray600 },

  subInfoContainer: {
    alignItems: 'flex-end',
    justifyContent: 'center',
    maxWidth: 100,
    marginRight: size.pageHorizontalPadding,
  },
  type: { ...typography.subPrimary, color: color.gray700 },
  distance: { ...typography.subPrimary, color: color.gray600 },

  capsuleButtonContainer: {
    paddingHorizontal: 4,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: color.gray600,
  },
  capsuleButtonText: { ...typography.titleTertiary, color: color.gray600 },
});
