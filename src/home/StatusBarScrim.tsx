import { Image, StyleSheet, View } from 'react-native';
import { headerHeight } from '../ui/measures';

/** A gradient over a map: without it street names and pins would make the status bar illegible. */
export function StatusBarScrim() {
  return (
    <View style={styles.scrim}>
      <Image source={require('../img/scrim.png')} resizeMode="stretch" style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  scrim: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: headerHeight,
    pointerEvents: 'none',
  },
  picture: { width: '100%', height: '100%' },
});
