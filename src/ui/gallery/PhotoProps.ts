import type { ImageStyle, StyleProp } from 'react-native';

export interface PhotoProps {
  uri: string | null;
  /** Gives the size: a photo never decides how high its row is. */
  style?: StyleProp<ImageStyle>;
  fit?: 'cover' | 'contain';
  /** Keeps every pixel, for photos that people zoom into. */
  full?: boolean;
  /** Blurs the photo this far (points). */
  blur?: number;
  onLoad?: () => void;
  onError?: () => void;
}
