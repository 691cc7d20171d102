import type { ComponentProps } from 'react';
import { Text as SystemText } from 'react-native';

/** iOS breaks lines inside Korean words unless each text sets this strategy. */
export function Text(props: ComponentProps<typeof SystemText>) {
  return <SystemText lineBreakStrategyIOS="hangul-word" {...props} />;
}
