import { BackHandler } from 'react-native';

/** Handles Android's back button. The newest handler runs first; the app closes if all of them return false. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
