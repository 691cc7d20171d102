import { StyleSheet, View } from 'react-native';
import { ActivityIndicatorLarge } from '../ActivityIndicatorLarge';
import { color } from '../theme';

/** A spinner over content that must not change during a request. */
export const BusyOverlay = () => (
  <View style={styles.overlay}>
    <ActivityIndicatorLarge color={color.gray600} />
  </View>
);

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(251, 250, 249, 0.7)',
  },
});
