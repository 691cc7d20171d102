import { os } from '../platform/os';

export type FontWeight = '100' | '200' | '300' | '400' | '500' | '600' | '700' | '800' | '900';

const faces: Record<FontWeight, string> = {
  '100': 'Thin',
  '200': 'ExtraLight',
  '300': 'Light',
  '400': 'Normal',
  '500': 'Medium',
  '600': 'SemiBold',
  '700': 'Bold',
  '800': 'ExtraBold',
  '900': 'Black',
};

/**
 * The font family and weight for a text style. iOS finds the font by its weight. Android needs
 * one family per weight: with `fontWeight` alone it would draw the thin font in synthetic bold.
 */
export function fixFontWeight(weight: FontWeight, family = 'Pretendard') {
  const fontFamily = os === 'android' ? `${family}-${faces[weight]}` : family;
  return { fontFamily, fontWeight: weight };
}
