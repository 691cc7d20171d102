import { useSyncExternalStore } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { os } from './os';
import { navigationBarHeight } from './preview/phoneMetrics';
import { keyboard } from './preview/textFields';
import { keyboardMode } from './appContainerState';

/**
 * Wraps the whole app. On Android, it ends above the navigation bar and, unless the keyboard mode is "cover", above
 * the keyboard. On iOS, it extends under both.
 */
export function AppContainer({ children }: { children: ReactNode }) {
  const keyboardHeight = useSyncExternalStore(keyboard.subscribe, keyboard.get);
  const mode = useSyncExternalStore(keyboardMode.subscribe, keyboardMode.get);
  const keyboardInset = os === 'ios' || mode === 'cover' ? 0 : keyboardHeight;
  return (
    <View style={[styles.area, { marginBottom: navigationBarHeight + keyboardInset }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, overflow: 'hidden' } });
