import { StyleSheet, View } from 'react-native';
import { screen } from '../platform/screen';
import { Text } from '../ui/Text';
import { typography } from '../ui/theme';

/** Shown in place of an empty list of results. */
export const NothingFound = ({ text }: { text: string }) => (
  <View style={styles.nothing}>
    <Text style={typography.body}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  nothing: { alignItems: 'center', justifyContent: 'center', height: screen.height / 3 },
});
