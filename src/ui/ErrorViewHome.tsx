import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { useErrorView } from './ErrorView';
import type { ErrorViewProps } from './ErrorView';
import { Icon } from './Icon';
import { Text } from './Text';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

type Props = ErrorViewProps & { style?: StyleProp<ViewStyle> };

/** An error with a retry button, in place of content that failed to load. */
export function ErrorViewHome({ style, ...failure }: Props) {
  const { heading, message, label, onPress } = useErrorView(failure);
  return (
    <View style={styles.background}>
      <View style={[styles.block, style]} role="alert">
        <Icon name="attribute/alert_large" size={48} color={color.gray300} style={styles.alert} />
        <Text style={styles.heading}>{heading}</Text>
        <Text style={styles.message}>{message}</Text>
      </View>
      <Touchable style={styles.button} onPress={onPress}>
        <Icon name="action/refresh" size={20} color={color.orange500} />
        <Text style={styles.buttonText}>{label}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  background: { backgroundColor: color.background },
  block: { alignItems: 'center', paddingVertical: size.cardVerticalPadding },
  alert: { marginBottom: size.componentVerticalPadding },
  heading: { ...typography.headingSecondary, color: color.gray700, textAlign: 'center' },
  message: { ...typography.subPrimary, marginTop: 4, color: color.gray700, textAlign: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    padding: size.componentVerticalPadding,
  },
  buttonText: { ...typography.titlePrimary, marginLeft: 8, color: color.orange500 },
});
