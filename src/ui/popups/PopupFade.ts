import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

interface Fade {
  /** The opacity of the layer: from 0 to 1, and back when the popup closes. */
  shown: SharedValue<number>;
  /** Set by a sheet, which slides instead of fading. Half transparent, its text would mix with the page's. */
  isSheet: SharedValue<boolean>;
}

/** How the layer of a popup fades in and out, for the popup itself. Null in the upper layer, which does not fade. */
export const PopupFade = createContext<Fade | null>(null);
