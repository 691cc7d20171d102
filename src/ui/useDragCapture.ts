import type { RefObject } from 'react';
import type { ScrollView } from './lists/ScrollView';

/** Keeps a touch that drags something inside a scroll view from doing anything else. Phones need no code for this. */
export function useDragCapture(_scroll: RefObject<ScrollView | null>, _isDragging: boolean): void {}
