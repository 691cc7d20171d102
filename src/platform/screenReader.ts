import { useEffect, useRef } from 'react';
import { AccessibilityInfo, TextInput } from 'react-native';
import type { GestureResponderEvent, HostInstance, PressableProps, View } from 'react-native';
import { os } from './os';

type Place = GestureResponderEvent['currentTarget'] | null;

/** By then all that opens lies in place: sooner, a screen reader finds nothing there. */
const OPENED = 500;

let pressed: Place = null;

/** Remembers the button, for the way back. */
export function rememberFocus(touch: GestureResponderEvent): void {
  pressed = touch.currentTarget;
}

/** The `id` of a bar whose text shows only once the page has scrolled: no screen reader can begin there. */
export const LATER = 'later';

function firstText(view: HostInstance): HostInstance | undefined {
  if (view.id === LATER) return undefined;
  if (view.tagName === 'RN:Paragraph' && view.textContent !== '') return view;
  for (const child of view.children) {
    const text = firstText(child as HostInstance);
    if (text) return text;
  }
  return undefined;
}

async function readOnAt(place: Place): Promise<void> {
  if (!(await AccessibilityInfo.isScreenReaderEnabled())) return;
  const field: unknown = TextInput.State.currentlyFocusedInput();
  // A text field that waits for letters has the screen reader already.
  if (field !== null || typeof place !== 'object' || !place) return;
  if (os === 'ios') {
    AccessibilityInfo.sendAccessibilityEvent(place, 'focus');
    return;
  }
  // TalkBack never hears of a view that only holds others. From a text it also finds the button around it.
  AccessibilityInfo.sendAccessibilityEvent(firstText(place) ?? place, 'viewHoverEnter');
}

/**
 * For what opens over something else: takes a screen reader there, and in the end back to the button that was
 * pressed. By itself it says nothing, and goes on wherever its finger had been.
 */
export function useAccessibilityFocus(isOver = true) {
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

/**
 * The role that an iPhone gets in place of a button's own: VoiceOver takes a tab for plain text, and names
 * checkboxes and radio buttons in English.
 */
export function voiceOverRole({ role, 'aria-checked': isOn }: PressableProps): PressableProps {
  if (os === 'android') return {};
  if (role === 'checkbox') return { role: 'switch' };
  if (role === 'radio')
    return { role: 'button', 'aria-checked': undefined, 'aria-selected': isOn === true };
  return role === 'tab' ? { role: 'button' } : {};
}

/** Says what appears where nobody is reading just then; nothing for an empty text. */
export function useAnnouncement(text: string): void {
  useEffect(() => {
    if (text !== '') AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}
