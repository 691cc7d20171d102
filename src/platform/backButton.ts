import { BackHandler } from 'react-native';

/** Android's back button. The newest handler is asked first; false from all of them leaves the app. */
export function onBackButton(pressed: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', pressed);
  return () => subscription.remove();
}
