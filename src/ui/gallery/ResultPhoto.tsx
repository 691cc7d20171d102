import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { searchItem } from '../styles/searchItem';
import { Photo } from './Photo';

interface Props {
  photo: { uriSmallSquare: string } | null;
  /** Of the place's or item's type: shows in place of a photo. */
  picture: ImageSourcePropType | undefined;
}

/** What a place or item looks like, in a list of results. */
export const ResultPhoto = ({ photo, picture }: Props) => (
  <View style={[searchItem.photo, styles.photo]}>
    {photo ? (
      <Photo uri={photo.uriSmallSquare} style={StyleSheet.absoluteFill} />
    ) : (
      <Image source={picture} style={styles.picture} />
    )}
  </View>
);

const styles = StyleSheet.create({
  photo: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: '70%', height: '70%', resizeMode: 'contain' },
});
