import type { ComponentProps } from 'react';
import { Text } from './Text';
import { usePress } from './usePress';

/** A pressable text, which can also be a part of another text. */
export function TouchableText({ onPress, ...rest }: ComponentProps<typeof Text>) {
  return <Text {...rest} onPress={usePress(onPress) ?? undefined} />;
}
