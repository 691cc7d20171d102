import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { sessionRestored } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { screen } from '../platform/screen';
import { useAnnouncement } from '../platform/screenReader';
import { errorTexts } from '../util/errorTexts';
import type { ErrorType } from '../util/errorTexts';
import { useIsCovered } from './Layer';
import { contentWidth } from './measures';
import { Text } from './Text';
import { color, elevation, size, typography } from './theme';
import { Touchable } from './Touchable';

export type ErrorViewProps = {
  /** The `type` of the `QueryError`. */
  errorType: ErrorType;
  errorMessage?: string | undefined;
  /** Repeats the failed request and does nothing else: `useErrorView` also calls it without a press. */
  retry: () => void;
};

/** An error card over a page that failed to load. */
export function ErrorView(props: ErrorViewProps) {
  const { heading, message, label, onPress } = useErrorView(props);
  return (
    <View style={styles.cover}>
      <View style={styles.card} role="alert">
        <Text style={styles.heading}>{heading}</Text>
        <Text style={styles.message}>{message}</Text>
        <Touchable style={styles.button} pressedStyle={styles.pressedButton} onPress={onPress}>
          <Text style={styles.buttonText}>{label}</Text>
        </Touchable>
      </View>
    </View>
  );
}

/**
 * The texts and the button of an error view. The button retries or, if the user must log in, offers that. Once the
 * session is restored, on whatever page, all error views that were waiting for a login retry by themselves.
 * Code that shows a failed request in another way must subscribe to `sessionRestored` itself.
 */
export function useErrorView({ errorType, errorMessage, retry }: ErrorViewProps) {
  const { actions, login } = nodeIndex;
  const { heading, message } = errorTexts(errorType, errorMessage);
  useAnnouncement(useIsCovered() ? '' : `${heading} ${message}`);
  const needsLogin = errorType === 'ACCESS_ERROR';
  useEffect(() => (needsLogin ? sessionRestored.subscribe(retry) : undefined), [needsLogin, retry]);
  const button = needsLogin
    ? {
        label: '로그인하기',
        onPress: () => actions.do(login.logInAgain, 'button_pressed:check_login_status'),
      }
    : { label: '다시 시도', onPress: () => actions.do(retry, 'button_pressed:retry') };
  return { heading, message, ...button };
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
    // Keeps the card clear of the tab bar.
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
