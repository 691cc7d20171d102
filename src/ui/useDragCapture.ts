import type { RefObject } from 'react';
import type { ScrollView } from './lists/ScrollView';

/** While something in a scroll view is dragged, the touch does nothing else. So it is on phones. */
export function useDragCapture(_scroll: RefObject<ScrollView | null>, _dragged: boolean): void {}
