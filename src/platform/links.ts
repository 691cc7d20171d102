import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';

/** Opens a URL. Rejects if no app on the phone can open it. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/**
 * The link that opened the app; null when called again. React Native itself only knows the link of the first start:
 * it is stale after Android has closed the app's window, and missing if a push had started the app in the
 * background on iOS.
 */
export async function getLaunchUrl(): Promise<string | null> {
  const url = getLinkingURL();
  clearInitialURL();
  return url;
}

/** Subscribes to links that are opened while the app is running. */
export function onUrl(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    clearInitialURL(); // otherwise the next start would open it again
    listener(url);
  });
  return () => subscription.remove();
}
