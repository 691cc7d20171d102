import { useRef } from 'react';
import type { GestureResponderEvent, PressableProps, View } from 'react-native';

// Those of a browser have ways of their own.

export const LATER = undefined;

export function buttonPressed(_touch: GestureResponderEvent): void {}

export const useScreenReader = (_isOver?: boolean) => useRef<View>(null);

export const heardAs = (_button: PressableProps): PressableProps => ({});

export function useReadAloud(_text: string): void {}
