/*
 * Dims its parent and centres a spinner on a darker square for as long as it is mounted.
 */
import { StyleSheet, View } from 'react-native';
import { ActivityIndicatorLarge } from './ActivityIndicatorLarge';
import { color } from './theme';

/** A full-screen spinner that blocks all touches during a short operation. */
export function ProcessingFlash() {
  return (
    <View style={styles.window}>
      <View style={styles.square}>
        <ActivityIndicatorLarge animating color={color.background} />
      </View>
    </View>
  );
}

/**
 * absoluteFill measures from the parent, so the parent has to span the screen. The two blacks add
 * up: behind the spinner 0.7 over 0.3 gives about 0.79 opacity.
 */
const styles = StyleSheet.create({
  window: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  square: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 100,
    height: 100,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
});
