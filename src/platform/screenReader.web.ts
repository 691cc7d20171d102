import { useRef } from 'react';
import type { GestureResponderEvent, PressableProps, View } from 'react-native';

// A browser's screen reader needs no help with the focus.

export const SKIPPED_BY_FOCUS = undefined;

export function rememberFocus(_event: GestureResponderEvent): void {}

export const useAccessibilityFocus = (_isOverlay?: boolean) => useRef<View>(null);

export const voiceOverRole = (_button: PressableProps): PressableProps => ({});

export function useAnnouncement(_text: string): void {}
