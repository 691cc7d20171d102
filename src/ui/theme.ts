import { os } from '../platform/os';
import { fixFontWeight } from './fixFontWeight';

const android = os === 'android';
const gray300 = '#E6E5E4';

export const color = {
  background: '#ffffff',
  gray900: '#333333',
  gray800: '#484847',
  gray700: '#898887',
  gray600: '#A8A7A6',
  gray500: '#BCBBBA',
  gray400: '#D6D5D4',
  gray300,
  gray250: '#EBEBEB',
  gray200: '#F2F1F1',
  gray150: '#F8F8F8',
  gray100: '#FBFAF9',

  orange900: '#AE2101',
  orange800: '#D13F01',
  orange700: '#E85502',
  orange600: android ? '#FF7B27' : '#FF6300',
  orange550: '#FF6D11',
  orange500: android ? '#FF873B' : '#FF7B27',
  orange400: '#FFA064',
  orange300: '#FFC39C',
  orange200: '#FFD9C0',
  orange100: '#FFECE0',
  orange050: '#FFF7F2',

  blue900: '#006183',
  blue800: '#008FBF',
  blue700: '#009ED3',
  blue600: '#00AFEB',
  blue500: '#00BEFF',
  blue400: '#32CBFF',
  blue300: '#5ED6FF',
  blue200: '#87E0FF',
  blue100: '#B0EBFF',
  blue: '#00BEFF',

  onLike: '#EE2255',
  onValid: '#76C347',
  onDelete: '#EF2F2F',
  onDeletePressed: '#ff1111',
  onRecommend: '#86C022',
  onGood: '#FFAF18',
  onSubpar: '#F25B52',
  onDefer: '#BCBBBA',
  onOpen: '#41BC4D',
  onBreak: '#FF7B27',
  onClosed: '#ED3A3A',
  onPermanentlyClosed: '#ED3A3A',
  onConfirm: '#5376F3',
  onFirst: '#f0a902',
  onSecond: '#9DBFD2',
  onThird: '#E97C59',
  onBetter: '#F87036',
  onDefault: '#D4B794',
  onCafe: '#70B52A',
  onRestaurant: '#FF8E46',
  onLife: '#6FA6B2',
  onPub: '#E04E4E',
  onCulture: '#D46DC9',
  onPress: gray300,
};

export const size = {
  pageVerticalMargin: 24,
  blockVerticalMargin: 8,
  cardVerticalMargin: 8,
  pageHorizontalPadding: 16,
  pageVerticalPadding: 48,
  blockVerticalPadding: 48,
  cardVerticalPadding: 24,
  cardHorizontalPadding: 16,
  componentVerticalPadding: 12,
  componentHorizontalPadding: 12,
  titleVerticalPadding: 16,
  buttonBorderRadius: 16,
  sheetBorderRadius: 16,
  cardBorderRadius: 8,
  photoBorderRadius: 8,
};

function fontStyle(weight: '400' | '700', fontSize: number, lineHeight: number) {
  return {
    fontStyle: 'normal' as const,
    ...fixFontWeight(weight),
    fontSize,
    lineHeight,
    color: color.gray900,
  };
}

export const font = {
  bold12: fontStyle('700', 12, 16),
  bold13: fontStyle('700', 13, 17),
  bold14: fontStyle('700', 14, 18),
  bold15: fontStyle('700', 15, 19),
  bold16: fontStyle('700', 16, 21),
  bold17: fontStyle('700', 17, 22),
  bold18: fontStyle('700', 18, 24),
  bold20: fontStyle('700', 20, 26),
  bold22: fontStyle('700', 22, 28),
  bold30: fontStyle('700', 30, 34),
  regular12: fontStyle('400', 12, 16),
  regular13: fontStyle('400', 13, 17),
  regular14: fontStyle('400', 14, 18),
  regular15: fontStyle('400', 15, 19),
  regular16: fontStyle('400', 16, 21),
  regular17: fontStyle('400', 17, 22),
  regular18: fontStyle('400', 18, 24),
  regular20: fontStyle('400', 20, 26),
  regular22: fontStyle('400', 22, 28),
  regular30: fontStyle('400', 30, 34),
};

export const typography = {
  headingPrimary: font.regular30,
  headingSecondary: font.regular20,
  headingTertiary: font.regular18,
  searchItemTitle: font.bold18,
  titlePrimary: font.bold18,
  titleSecondary: font.bold16,
  titleTertiary: font.bold14,
  titleFourth: font.bold13,
  body: font.regular16,
  bodySecondary: font.regular14,
  bodyTertiary: font.regular13,
  subPrimary: font.regular15,
  subSecondary: font.regular12,
};

/** iOS uses the shadow properties, Android only `elevation`. */
function shadow(y: number, shadowOpacity: number, shadowRadius: number, elevation: number) {
  return {
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: y },
    shadowOpacity,
    shadowRadius,
    elevation,
    backgroundColor: color.background,
  };
}

export const elevation = {
  elevation0: shadow(0, 0, 0, 0),
  elevation1: shadow(1, 0.18, 1, 1),
  elevation2: shadow(1, 0.2, 1.41, 2),
  elevation3: shadow(1, 0.22, 2.22, 3),
  elevation4: shadow(2, 0.23, 2.62, 4),
  elevation6: shadow(3, 0.27, 4.65, 6),
  elevation8: shadow(4, 0.3, 4.65, 8),
  elevation9: shadow(4, 0.32, 5.46, 9),
  elevation12: shadow(6, 0.37, 7.49, 12),
  elevation16: shadow(8, 0.44, 10.32, 16),
  elevation24: shadow(12, 0.58, 16, 24),
  elevationSplash: {
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 12 },
    shadowOpacity: 0.22,
    shadowRadius: 16,
  },
};
