import { useEffect, useRef } from 'react';
import { AccessibilityInfo, TextInput } from 'react-native';
import type { GestureResponderEvent, HostInstance, PressableProps, View } from 'react-native';
import { os } from './os';

type FocusTarget = GestureResponderEvent['currentTarget'] | null;

/** After this time, everything that opens is in place (milliseconds). Earlier, a screen reader finds nothing there. */
const OPENING_TIME = 500;

let lastPressed: FocusTarget = null;

/** Remembers the pressed button, so that the focus can return to it. */
export function rememberFocus(event: GestureResponderEvent): void {
  lastPressed = event.currentTarget;
}

/** The `id` of a bar whose text appears only after scrolling: it cannot take the accessibility focus. */
export const SKIPPED_BY_FOCUS = 'later';

function findText(view: HostInstance): HostInstance | undefined {
  if (view.id === SKIPPED_BY_FOCUS) return undefined;
  if (view.tagName === 'RN:Paragraph' && view.textContent !== '') return view;
  for (const child of view.children) {
    const text = findText(child as HostInstance);
    if (text) return text;
  }
  return undefined;
}

async function moveFocus(target: FocusTarget): Promise<void> {
  if (!(await AccessibilityInfo.isScreenReaderEnabled())) return;
  const field: unknown = TextInput.State.currentlyFocusedInput();
  // A text field with the keyboard focus already has the accessibility focus.
  if (field !== null || typeof target !== 'object' || !target) return;
  if (os === 'ios') {
    AccessibilityInfo.sendAccessibilityEvent(target, 'focus');
    return;
  }
  // TalkBack ignores events of views that only contain others. From a text, it also finds the button around it.
  AccessibilityInfo.sendAccessibilityEvent(findText(target) ?? target, 'viewHoverEnter');
}

/**
 * Moves the accessibility focus to something that opens over the page, and back to the pressed button when it
 * closes. By itself, a screen reader would announce nothing and keep its old position.
 */
export function useAccessibilityFocus(isOverlay = true) {
  const overlay = useRef<View>(null);
  useEffect(() => {
    if (!isOverlay) return undefined;
    const opener = lastPressed;
    const timer = setTimeout(() => void moveFocus(overlay.current), OPENING_TIME);
    return () => {
      clearTimeout(timer);
      void moveFocus(opener);
    };
  }, [isOverlay]);
  return overlay;
}

/**
 * Replaces the roles that VoiceOver does not handle well: it reads tabs as plain text, and announces checkboxes and
 * radio buttons in English.
 */
export function voiceOverRole({ role, 'aria-checked': isOn }: PressableProps): PressableProps {
  if (os === 'android') return {};
  if (role === 'checkbox') return { role: 'switch' };
  if (role === 'radio')
    return { role: 'button', 'aria-checked': undefined, 'aria-selected': isOn === true };
  return role === 'tab' ? { role: 'button' } : {};
}

/** Announces a text that appears outside the accessibility focus; nothing if it is empty. */
export function useAnnouncement(text: string): void {
  useEffect(() => {
    if (text !== '') AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}
