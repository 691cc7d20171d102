/*
 * Chooses between content, spinner and error view by the page's loading status.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { DeferredRender } from '../ui/DeferredRender';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { color } from '../ui/theme';
import type { SubjectPageNode } from './makeSubjectPage';

/** For content that needs the loaded place or item. Until then, shows a spinner or the error. */
export function WhenLoaded({ page, children }: { page: SubjectPageNode; children: ReactNode }) {
  const loadingStatus = useNode(page, state => state.loadingStatus);
  const errorStatusMessage = useNode(page, state => state.errorStatusMessage);
  // Children are mounted just while the status is LOADED. If it changes to anything else they
  // unmount and lose their local state.
  if (loadingStatus === 'LOADED') return <DeferredRender>{children}</DeferredRender>;
  if (loadingStatus === 'LOADING') {
    return (
      <View style={styles.busy}>
        <ActivityIndicatorLarge color={color.gray500} />
      </View>
    );
  }
  // Every status other than LOADED and LOADING ends up here and is passed on as the error type.
  // The promise from refresh is deliberately not awaited.
  return (
    <ErrorViewHome
      errorType={loadingStatus}
      errorMessage={errorStatusMessage}
      retry={() => void page.refresh()}
    />
  );
}

const styles = StyleSheet.create({
  busy: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 98,
    backgroundColor: color.background,
  },
});
