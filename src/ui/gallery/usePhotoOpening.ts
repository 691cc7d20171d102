import { use, useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { withTiming } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PopupFade } from '../popups/PopupFade';
import { SETTLE } from './SlidePhoto';

/** After this time (milliseconds) a photo opens in grey, even if it has not loaded yet. */
const TIMEOUT = 500;

/** Animates a photo from its thumbnail to full screen and back. `open` must be called when it has loaded. */
export function usePhotoOpening(openVal: SharedValue<number>) {
  const fade = use(PopupFade);
  const wasOpened = useRef(false);
  // Disables the fade of the popup: the thumbnail and the page would show through a half transparent photo.
  useLayoutEffect(() => fade?.shown.set(1), [fade]);
  const open = useCallback(() => {
    if (wasOpened.current) return;
    wasOpened.current = true;
    openVal.set(withTiming(1, SETTLE));
  }, [openVal]);
  useEffect(() => {
    const timer = setTimeout(open, TIMEOUT);
    return () => clearTimeout(timer);
  }, [open]);

  function close(onClosed: () => void) {
    wasOpened.current = true; // a photo that loads later must not open any more
    openVal.set(
      withTiming(0, SETTLE, () => {
        'worklet';
        scheduleOnRN(onClosed);
      }),
    );
  }
  return { open, close };
}
