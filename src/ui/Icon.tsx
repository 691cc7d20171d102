import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { iconPaths, type IconName } from '../img/icons';

type Props = {
  name: IconName;
  size: number;
  color: ColorValue;
  style?: StyleProp<ViewStyle>;
};

/** A one-colour symbol. New ones are added in scripts/pictures/symbols.ts. */
export const Icon = memo(function Icon({ name, size, color, style }: Props) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" style={[styles.icon, style]}>
      <Path d={iconPaths[name]} fill={color} />
    </Svg>
  );
});

// In a browser it would give way to a long text beside it.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });
