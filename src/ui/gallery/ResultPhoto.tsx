import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { searchItem } from '../styles/searchItem';
import { Photo } from './Photo';

interface Props {
  photo: { uriSmallSquare: string } | null;
  /** The picture of the place's or item's type. It is shown if there is no photo. */
  picture: ImageSourcePropType | undefined;
}

/** The photo of a place or item in a list of results. */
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
