import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import type { IconName } from '../img/icons';

export type IconStyle = ViewStyle & { tintColor?: ColorValue };

export interface IconProps {
  name: IconName;
  /** Without it the `width` of the style. */
  size?: number;
  /** Without it the `tintColor` of the style. */
  color?: ColorValue;
  style?: StyleProp<IconStyle>;
}
