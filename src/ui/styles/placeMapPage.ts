import { StyleSheet } from 'react-native';
import { hairline } from '../measures';
import { color, elevation, size, typography } from '../theme';

/** A map that fills the page, with a card for the address. */
export const placeMapPage = StyleSheet.create({
  outerPage: { flex: 1, backgroundColor: color.background },
  floatingContainer: { ...elevation.elevation3, zIndex: 9 },
  innerContainer: {
    flexDirection: 'row',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },
  addressAndIconContainer: { flex: 1, flexDirection: 'column' },
  mainAddressContainer: { flexDirection: 'row', alignItems: 'flex-start' },
  icon: { width: 16, height: 16, marginTop: 2, marginRight: 4, tintColor: color.gray600 },
  addressText: { ...typography.body, flex: 1 },
  roadAddressText: { ...typography.body, marginLeft: 20, color: color.gray700 },
});
