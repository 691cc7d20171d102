import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { iconPaths } from '../img/icons';
import type { IconProps, IconStyle } from './IconProps';

/**
 * The icon of the browser preview. It uses the browser's own SVG elements, because
 * react-native-svg is slower and large.
 */
export const Icon = memo(function Icon({ name, size, color, style }: IconProps) {
  const {
    width,
    height: _height,
    tintColor,
    ...viewStyle
  } = StyleSheet.flatten<IconStyle>([style]);
  const side = size ?? (width as number);
  const svg = (
    <svg
      viewBox="0 0 24 24"
      width={side}
      height={side}
      fill={String(color ?? tintColor ?? 'black')}
      style={viewLikeStyle}
    >
      <path d={iconPaths[name]} />
    </svg>
  );
  // Most icons need no wrapper, and a list can have hundreds of them.
  if (style === undefined) return svg;
  return <View style={[viewStyle, { width: side, height: side }]}>{svg}</View>;
});

const viewLikeStyle = { position: 'relative', flexShrink: 0 } as const;
