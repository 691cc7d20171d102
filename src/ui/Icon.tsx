import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { iconPaths } from '../img/icons';
import type { IconProps, IconStyle } from './IconProps';

/** A single-colour icon. New ones are added in scripts/pictures/symbols.ts. */
export const Icon = memo(function Icon({ name, size, color, style }: IconProps) {
  // react-native-svg flattens style arrays only one level deep.
  const {
    width,
    height: _height,
    tintColor,
    ...viewStyle
  } = StyleSheet.flatten<IconStyle>([style]);
  const side = size ?? (width as number);
  return (
    <Svg width={side} height={side} viewBox="0 0 24 24" style={[viewStyle]}>
      <Path d={iconPaths[name]} fill={color ?? tintColor ?? 'black'} />
    </Svg>
  );
});
