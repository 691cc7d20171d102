import { Image, StyleSheet, View } from 'react-native';
import { headerHeight } from '../ui/measures';

/** Over a map: its street names and pins would run into the time and the battery. */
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
