import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../fixFontWeight';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

/** The place or item that a review is about. */
export const placeOrItemEmbededCard = StyleSheet.create({
  outerContainer: {
    padding: 12,
    borderRadius: size.cardBorderRadius,
    borderWidth: hairline,
    borderColor: color.gray300,
    backgroundColor: color.gray100,
    overflow: 'hidden',
  },
  innerContainer: { flexDirection: 'row' },
  typeImage: {
    alignSelf: 'center',
    width: 24,
    height: 24,
    marginLeft: 4,
    marginRight: 8,
    tintColor: color.gray700,
  },
  placeOrItemName: {
    ...typography.body,
    ...fixFontWeight('600'),
    paddingBottom: 4,
    paddingLeft: 4,
  },
  addressOrMaker: { ...typography.bodySecondary, paddingLeft: 4, color: color.gray700 },
  pinButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    marginRight: 4,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: color.gray300,
  },
});
