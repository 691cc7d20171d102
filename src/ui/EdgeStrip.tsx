import { useEffect, useState } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { nodeIndex } from '../core/nodeIndex';
import type { GestureHandle } from './Navigator';
import { Strip } from './Strip';
import type { StripProps } from './Strip';

/** A strip on a page that an iPhone's back swipe could take away: a finger on the strip scrolls it. */
export function EdgeStrip(props: Omit<StripProps, 'renderScroll'>) {
  const [handle] = useState<GestureHandle>(() => ({ current: undefined }));
  const [scrolling] = useState(() => Gesture.Native().withRef(handle));
  useEffect(() => {
    const { routes } = nodeIndex;
    routes.pushWaitForRef(handle);
    return () => routes.popWaitForRef(handle);
  }, [handle]);
  return (
    <Strip
      {...props}
      renderScroll={scroll => <GestureDetector gesture={scrolling}>{scroll}</GestureDetector>}
    />
  );
}
