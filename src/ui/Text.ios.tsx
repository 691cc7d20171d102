import type { ComponentProps } from 'react';
import { Text as SystemText } from 'react-native';

/** An iPhone breaks Korean lines inside words, unless each text asks for whole ones. */
export function Text(props: ComponentProps<typeof SystemText>) {
  return <SystemText lineBreakStrategyIOS="hangul-word" {...props} />;
}
