import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { ErrorType } from '../util/errorTexts';
import { ErrorViewHome } from './ErrorViewHome';
import { color } from './theme';

interface Props {
  status: 'LOADING' | ErrorType;
  errorMessage?: string;
  retry: () => void;
}

/** Stands in place of what a page is about: it is on its way, or has failed to come. */
export function LoadingOrError({ status, errorMessage, retry }: Props) {
  if (status === 'LOADING') return <Spinner />;
  return (
    <View style={styles.failed}>
      <ErrorViewHome errorType={status} errorMessage={errorMessage} retry={retry} />
    </View>
  );
}

/** Stands at the top of what is on its way. */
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
