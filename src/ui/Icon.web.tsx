import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { iconPaths } from '../img/icons';
import type { IconProps, IconStyle } from './IconProps';

/** The preview's symbol. A browser draws paths by itself; the phones' library is slower and large. */
export const Icon = memo(function Icon({ name, size, color, style }: IconProps) {
  const { width, height: _height, tintColor, ...place } = StyleSheet.flatten<IconStyle>([style]);
  const side = size ?? (width as number);
  const drawing = (
    <svg
      viewBox="0 0 24 24"
      width={side}
      height={side}
      fill={String(color ?? tintColor ?? 'black')}
      style={likeAView}
    >
      <path d={iconPaths[name]} />
    </svg>
  );
  // Most need no view around them, and a list has hundreds.
  if (style === undefined) return drawing;
  return <View style={[place, { width: side, height: side }]}>{drawing}</View>;
});

const likeAView = { position: 'relative', flexShrink: 0 } as const;
