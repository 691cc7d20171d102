import { use, useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { withTiming } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PopupFade } from '../popups/PopupFade';
import { SETTLE } from './SlidePhoto';

/** A photo that has not come by then opens grey. */
const TIMEOUT = 500;

/** Brings a photo out of its thumbnail, `open` once it has come, and back there. */
export function usePhotoOpening(openVal: SharedValue<number>) {
  const fade = use(PopupFade);
  const wasOpened = useRef(false);
  // Half transparent, it would show its thumbnail and the page's text through itself on the way.
  useLayoutEffect(() => fade?.shown.set(1), [fade]);
  const open = useCallback(() => {
    if (wasOpened.current) return;
    wasOpened.current = true;
    openVal.set(withTiming(1, SETTLE));
  }, [openVal]);
  useEffect(() => {
    const late = setTimeout(open, TIMEOUT);
    return () => clearTimeout(late);
  }, [open]);

  function close(closed: () => void) {
    wasOpened.current = true; // a photo that comes late opens no more
    openVal.set(
      withTiming(0, SETTLE, () => {
        'worklet';
        scheduleOnRN(closed);
      }),
    );
  }
  return { open, close };
}
