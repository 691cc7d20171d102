import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { screen } from '../platform/screen';
import { errorTexts } from './errorTexts';
import { contentWidth } from './measures';
import { Text } from './Text';
import { color, elevation, size, typography } from './theme';
import { Touchable } from './Touchable';

export type ErrorViewProps = {
  /** The `type` of the `QueryError`. */
  errorType: string;
  errorMessage?: string | undefined;
  retry: () => void;
  checkLoginStatus?: (() => void) | undefined;
};

/** Lies over a page that could not load. */
export function ErrorView({ errorType, errorMessage, ...buttons }: ErrorViewProps) {
  const { heading, message } = errorTexts(errorType, errorMessage);
  const { label, press } = errorButton(errorType, buttons);
  return (
    <View style={styles.cover}>
      <View style={styles.card} role="alert">
        <Text style={styles.heading}>{heading}</Text>
        <Text style={styles.message}>{message}</Text>
        <Touchable style={styles.button} pressedStyle={styles.pressedButton} onPress={press}>
          <Text style={styles.buttonText}>{label}</Text>
        </Touchable>
      </View>
    </View>
  );
}

/** Trying again helps nobody whose login has ended. */
export function errorButton(
  errorType: string,
  { retry, checkLoginStatus }: Pick<ErrorViewProps, 'retry' | 'checkLoginStatus'>,
) {
  return errorType === 'ACCESS_ERROR'
    ? {
        label: '로그인하기',
        press: () => (checkLoginStatus ?? nodeIndex.login.checkLoginStatus)(),
      }
    : { label: '다시 시도', press: () => retry() };
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    height: screen.height,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    ...elevation.elevation4,
    alignItems: 'center',
    width: contentWidth,
    // Clear of the tab bar.
    marginBottom: 49 + size.pageHorizontalPadding,
    padding: size.cardVerticalPadding,
    borderRadius: size.cardBorderRadius,
  },
  heading: { ...typography.titlePrimary, marginBottom: 8, textAlign: 'center' },
  message: { ...typography.body, textAlign: 'center' },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    marginTop: 2 * size.componentVerticalPadding,
    paddingVertical: 16,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.orange500,
  },
  pressedButton: { backgroundColor: color.gray500 },
  buttonText: { ...typography.titlePrimary, color: color.background },
});
