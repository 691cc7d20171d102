import type { ImageStyle, StyleProp } from 'react-native';

export interface PhotoProps {
  uri: string | null;
  /** Must set the size, because a photo never determines the height of its row. */
  style?: StyleProp<ImageStyle>;
  /** Keeps the full resolution, for photos with zoom. */
  full?: boolean;
  /** The blur radius in points. */
  blur?: number;
  onLoad?: () => void;
  onError?: () => void;
}
