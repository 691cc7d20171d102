import type { ComponentProps } from 'react';
import { Text } from './Text';
import { usePress } from './usePress';

/** A text that can be pressed, or such a part of one. */
export function TouchableText({ onPress, ...rest }: ComponentProps<typeof Text>) {
  return <Text {...rest} onPress={usePress(onPress) ?? undefined} />;
}
