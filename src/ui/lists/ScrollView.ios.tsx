import type { Ref } from 'react';
import { ScrollView as PlainScrollView } from 'react-native';
import type { ScrollViewProps } from 'react-native';
import { useIsCovered } from '../Layer';

export type ScrollView = PlainScrollView;

/** A tap on an iPhone's clock scrolls up, but only where one single scroll view on the screen wants that. */
export const useStatusBarTap = () => ({ scrollsToTop: !useIsCovered() });

export function ScrollView(props: ScrollViewProps & { ref?: Ref<PlainScrollView> | undefined }) {
  const { scrollsToTop } = useStatusBarTap();
  return <PlainScrollView scrollsToTop={scrollsToTop && props.horizontal !== true} {...props} />;
}
