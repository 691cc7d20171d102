import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Keeps a scroll view still while something in it is dragged. On phones `scrollEnabled` is enough. */
export function useHeldScrolling(_scroll: RefObject<ScrollView | null>, _held: boolean): void {}
