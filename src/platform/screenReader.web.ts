import { useRef } from 'react';
import type { GestureResponderEvent, PressableProps, View } from 'react-native';

// Those of a browser have ways of their own.

export const LATER = undefined;

export function rememberFocus(_touch: GestureResponderEvent): void {}

export const useAccessibilityFocus = (_isOver?: boolean) => useRef<View>(null);

export const voiceOverRole = (_button: PressableProps): PressableProps => ({});

export function useAnnouncement(_text: string): void {}
