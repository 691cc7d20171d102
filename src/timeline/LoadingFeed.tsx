/*
 * Draws a large grey activity indicator, centred in a box of fixed height instead of one that
 * fills the screen.
 */
import { StyleSheet, View } from 'react-native';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { color } from '../ui/theme';

/** Shown while a feed loads. */
export const LoadingFeed = () => (
  <View style={styles.box}>
    <ActivityIndicatorLarge color={color.gray600} />
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', height: 100 },
});
