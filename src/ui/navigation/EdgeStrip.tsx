import { GestureDetector } from 'react-native-gesture-handler';
import { Strip } from '../lists/Strip';
import type { StripProps } from '../lists/Strip';
import { useBackSwipeHold } from './useBackSwipeHold';

/** A `Strip` for pages with a back swipe: touches on the strip scroll it and do not move the page. */
export function EdgeStrip(props: Omit<StripProps, 'renderScroll'>) {
  const scrolling = useBackSwipeHold();
  return (
    <Strip
      {...props}
      renderScroll={scroll => <GestureDetector gesture={scrolling}>{scroll}</GestureDetector>}
    />
  );
}
