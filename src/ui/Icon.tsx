import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { iconPaths, type IconName } from '../img/icons';

type IconStyle = ViewStyle & { tintColor?: ColorValue };

type Props = {
  name: IconName;
  /** Without it the `width` of the style. */
  size?: number;
  /** Without it the `tintColor` of the style. */
  color?: ColorValue;
  style?: StyleProp<IconStyle>;
};

/** A one-colour symbol. New ones are added in scripts/pictures/symbols.ts. */
export const Icon = memo(function Icon({ name, size, color, style }: Props) {
  // The drawing library reads styles only one list deep.
  const {
    width,
    height: _height,
    tintColor,
    ...place
  } = StyleSheet.flatten<IconStyle>([fixed, style]);
  const side = size ?? (width as number);
  return (
    <Svg width={side} height={side} viewBox="0 0 24 24" style={[place]}>
      <Path d={iconPaths[name]} fill={color ?? tintColor ?? 'black'} />
    </Svg>
  );
});

// In a browser it would give way to a long text beside it.
const fixed = { flexShrink: 0 };
