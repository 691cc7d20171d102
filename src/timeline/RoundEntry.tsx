/*
 * Draws the two building blocks of a strip: a heading, and a touchable circle with a one-line name
 * below it. The circle's content is chosen in order: `children` if given, then the photo, then a
 * plain grey disc.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Photo } from '../ui/gallery/Photo';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  name: string;
  photoUrl: string | null;
  /** Shown instead of the photo. */
  children?: ReactNode;
  onPress: () => void;
}

/** A neighbourhood or a theme in a strip above a feed. */
export function RoundEntry({ name, photoUrl, children, onPress }: Props) {
  // The hit slop of 5 on either side fills a gap of 10 between neighbours, as in `ZoneStrip`, so
  // their touch areas meet without overlapping.
  return (
    <Touchable style={styles.entry} hitSlop={{ left: 5, right: 5 }} onPress={onPress}>
      {children ??
        (photoUrl ? (
          <Photo uri={photoUrl} style={styles.circle} />
        ) : (
          <View style={styles.circle} />
        ))}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Touchable>
  );
}

/** The heading of a strip. */
export const Caption = ({ text }: { text: string }) => <Text style={styles.caption}>{text}</Text>;

const styles = StyleSheet.create({
  caption: { ...typography.subSecondary, marginBottom: 6, color: color.gray600 },
  entry: { alignItems: 'center', width: 54 },
  circle: { width: 50, height: 50, borderRadius: 25, backgroundColor: color.gray250 },
  name: { ...typography.subSecondary, marginTop: 4, color: color.gray800 },
});
