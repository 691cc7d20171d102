import { useEffect, useRef, useState } from 'react';
import { onKeyboardChange } from '../platform/keyboard';
import type { ScrollView } from '../ui/lists/ScrollView';
import { BAR } from './makePhotoPicker';

/** Height of the first line and the space below it. */
const FIRST_LINE = 48;

/** Scrolls the line with the caret into view above the keyboard. */
export function useCaretScroll() {
  const scroll = useRef<ScrollView>(null);
  const [height, setHeight] = useState(0);
  const [textTop, setTextTop] = useState(0);
  /** From the top of the text to the bottom of the caret's line. */
  const [caretHeight, setCaretHeight] = useState(0);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const keyboardBefore = useRef(0);

  useEffect(() => onKeyboardChange((_, now) => setKeyboardHeight(now)), []);
  useEffect(() => {
    const hasKeyboardMoved = keyboardBefore.current !== keyboardHeight;
    keyboardBefore.current = keyboardHeight;
    if (keyboardHeight === 0) return;
    // The middle of the area above the keyboard, but never higher than the first line.
    const middle = Math.max((height - keyboardHeight - BAR) / 2, textTop + FIRST_LINE);
    scroll.current?.scrollTo({
      y: Math.max(0, textTop + caretHeight - middle),
      // Between lines it jumps: the next keystroke would interrupt an animation.
      animated: hasKeyboardMoved,
    });
  }, [caretHeight, height, keyboardHeight, textTop]);

  return { scroll, setHeight, setTextTop, setCaretHeight, keyboardHeight };
}
