import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import type { IconName } from '../img/icons';

export type IconStyle = ViewStyle & { tintColor?: ColorValue };

export interface IconProps {
  name: IconName;
  /** Defaults to the `width` of `style`. */
  size?: number;
  /** Defaults to the `tintColor` of `style`. */
  color?: ColorValue;
  style?: StyleProp<IconStyle>;
}
