import { useEffect, useRef, useState } from 'react';
import { onKeyboardChange } from '../platform/keyboard';
import type { ScrollView } from '../ui/lists/ScrollView';
import { BAR } from './makePhotoPicker';

/** With the room below the text. */
const FIRST_LINE = 48;

/** Scrolls the line that is being written into sight, over the open keyboard. */
export function useCaretScroll() {
  const scroll = useRef<ScrollView>(null);
  const [height, setHeight] = useState(0);
  const [textTop, setTextTop] = useState(0);
  /** From the top of the text to the end of the caret's line. */
  const [caretHeight, setCaretHeight] = useState(0);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const keyboardBefore = useRef(0);

  useEffect(() => onKeyboardChange((_, now) => setKeyboardHeight(now)), []);
  useEffect(() => {
    const hasKeyboardMoved = keyboardBefore.current !== keyboardHeight;
    keyboardBefore.current = keyboardHeight;
    if (keyboardHeight === 0) return;
    // In the middle of what keyboard and buttons leave to see; the first line stays in its place.
    const middle = Math.max((height - keyboardHeight - BAR) / 2, textTop + FIRST_LINE);
    scroll.current?.scrollTo({
      y: Math.max(0, textTop + caretHeight - middle),
      // From line to line at once: the next letter would cut the movement short.
      animated: hasKeyboardMoved,
    });
  }, [caretHeight, height, keyboardHeight, textTop]);

  return { scroll, setHeight, setTextTop, setCaretHeight, keyboardHeight };
}
