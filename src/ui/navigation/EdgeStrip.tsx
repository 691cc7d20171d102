import { GestureDetector } from 'react-native-gesture-handler';
import { Strip } from '../lists/Strip';
import type { StripProps } from '../lists/Strip';
import { useBackSwipeHold } from './useBackSwipeHold';

/** A strip on a page that an iPhone's back swipe could take away: a finger on the strip scrolls it. */
export function EdgeStrip(props: Omit<StripProps, 'renderScroll'>) {
  const scrolling = useBackSwipeHold();
  return (
    <Strip
      {...props}
      renderScroll={scroll => <GestureDetector gesture={scrolling}>{scroll}</GestureDetector>}
    />
  );
}
