import type { Ref } from 'react';
import { ScrollView as PlainScrollView } from 'react-native';
import type { ScrollViewProps } from 'react-native';
import { useIsCovered } from '../Layer';

export type ScrollView = PlainScrollView;

/** On iOS a tap on the status bar scrolls to the top, but only if a single scroll view on the screen requests it. */
export const useStatusBarTap = () => ({ scrollsToTop: !useIsCovered() });

export function ScrollView(props: ScrollViewProps & { ref?: Ref<PlainScrollView> | undefined }) {
  const { scrollsToTop } = useStatusBarTap();
  return <PlainScrollView scrollsToTop={scrollsToTop && props.horizontal !== true} {...props} />;
}
