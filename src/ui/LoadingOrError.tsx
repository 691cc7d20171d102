import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { ErrorType } from '../util/errorTexts';
import { ErrorViewHome } from './ErrorViewHome';
import { color } from './theme';

interface Props {
  status: 'LOADING' | ErrorType;
  errorMessage?: string;
  retry: () => void;
}

/**
 * A placeholder for the main content of a page: a spinner while it loads, an error with a
 * retry button if it failed.
 */
export function LoadingOrError({ status, errorMessage, retry }: Props) {
  if (status === 'LOADING') return <Spinner />;
  return (
    <View style={styles.failed}>
      <ErrorViewHome errorType={status} errorMessage={errorMessage} retry={retry} />
    </View>
  );
}

/** The spinner at the top of content that is loading. */
export function Spinner() {
  return (
    <View style={styles.busy}>
      <ActivityIndicator color={color.gray600} aria-label="불러오는 중" />
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1, backgroundColor: color.background },
  busy: { alignItems: 'center', justifyContent: 'center', height: 80 },
});
