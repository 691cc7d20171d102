import { StyleSheet } from 'react-native';
import { contentWidth, hairline } from '../measures';
import { color, size, typography } from '../theme';

const weekdaySide = Math.min(contentWidth / 7 - 12, 64);

/** The editors of business hours. */
export const timeModule = StyleSheet.create({
  businessDayContainer: {
    marginBottom: 8,
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  titleAndToggleContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 20,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  businessHoursContainer: {
    paddingBottom: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },

  weekdaySelectContainer: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingTop: 16,
    paddingBottom: 20,
  },
  weekdayButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: weekdaySide,
    height: weekdaySide,
    borderRadius: 32,
    borderWidth: hairline,
    borderColor: color.gray400,
  },

  timeSelectContainer: {
    flexDirection: 'row',
    paddingVertical: 20,
    paddingHorizontal: 8,
    borderRadius: 8,
    borderWidth: hairline,
    borderColor: color.gray400,
  },
  timeSelectButton: { flexDirection: 'row', alignItems: 'center' },
  time: { ...typography.headingSecondary, color: color.gray700 },
  moreButton: { width: 20, height: 20, marginRight: -6, tintColor: color.gray700 },
  centerLine: { alignSelf: 'stretch', width: hairline, backgroundColor: color.gray400 },
  additionalTitle: {
    ...typography.subSecondary,
    position: 'absolute',
    top: -16,
    left: 0,
    width: '400%',
    color: color.gray700,
  },
});
