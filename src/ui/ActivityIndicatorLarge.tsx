import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { ActivityIndicatorProps } from 'react-native';
import { os } from '../platform/os';

type Props = Pick<ActivityIndicatorProps, 'animating' | 'color' | 'style'>;

/** The phone's large activity indicator. */
export function ActivityIndicatorLarge(props: Props) {
  const indicator = <ActivityIndicator {...props} size="large" aria-label="불러오는 중" />;
  return os === 'ios' ? <View style={styles.box}>{indicator}</View> : indicator;
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', width: 38, paddingLeft: 3 },
});
