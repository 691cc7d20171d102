import { useEffect, useRef } from 'react';
import { AccessibilityInfo, TextInput } from 'react-native';
import type { GestureResponderEvent, View } from 'react-native';

type Place = GestureResponderEvent['currentTarget'] | null;

/** By then all that opens lies in place: sooner, a screen reader finds nothing there. */
const OPENED = 500;

let pressed: Place = null;

/** Remembers the button, for the way back. */
export function buttonPressed(touch: GestureResponderEvent): void {
  pressed = touch.currentTarget;
}

async function readOnAt(place: Place): Promise<void> {
  if (!(await AccessibilityInfo.isScreenReaderEnabled())) return;
  const field: unknown = TextInput.State.currentlyFocusedInput();
  // A text field that waits for letters has the screen reader already.
  if (field === null && typeof place === 'object' && place) {
    AccessibilityInfo.sendAccessibilityEvent(place, 'focus');
  }
}

/**
 * For what opens over something else: takes a screen reader there, and in the end back to the button that was
 * pressed. By itself it says nothing, and goes on wherever its finger had been.
 */
export function useScreenReader(isOver = true) {
  const opened = useRef<View>(null);
  useEffect(() => {
    if (!isOver) return undefined;
    const opener = pressed;
    const timer = setTimeout(() => void readOnAt(opened.current), OPENED);
    return () => {
      clearTimeout(timer);
      void readOnAt(opener);
    };
  }, [isOver]);
  return opened;
}

/** Says what appears where nobody is reading just then; nothing for an empty text. */
export function useReadAloud(text: string): void {
  useEffect(() => {
    if (text !== '') AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}
