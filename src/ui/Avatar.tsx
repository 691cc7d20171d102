import { StyleSheet, View } from 'react-native';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { Photo } from './gallery/Photo';
import { Icon } from './Icon';

interface Props {
  uri: string | null;
  /** Must set the size and the round shape. */
  style: StyleProp<ImageStyle & ViewStyle>;
}

/** A user's profile photo, or a default icon if there is none. */
export function Avatar({ uri, style }: Props) {
  if (uri) return <Photo uri={uri} style={style} />;
  const { width } = StyleSheet.flatten(style);
  return (
    <View style={[style, styles.none]}>
      <Icon name="attribute/user_profile_default" size={0.8 * Number(width)} color="#BBBBBB" />
    </View>
  );
}

const styles = StyleSheet.create({
  none: { alignItems: 'center', justifyContent: 'center' },
});
