import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

interface Fade {
  /** From 0 to 1, and back when the popup closes. */
  shown: SharedValue<number>;
  /** Set by a sheet: it moves instead. Half transparent, its text would run into that of the page. */
  isSheet: SharedValue<boolean>;
}

/** For a popup, how its layer fades in and out; null in the upper layer, which does not fade. */
export const PopupFade = createContext<Fade | null>(null);
