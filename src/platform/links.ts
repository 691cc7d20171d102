import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';

/** Rejects when no app on the phone opens the address. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/**
 * The link that opened the app, once. React Native knows only that of the first start: an old one once Android has
 * closed the app's window, and none where a push has started the iPhone's app unseen.
 */
export async function getLaunchUrl(): Promise<string | null> {
  const url = getLinkingURL();
  clearInitialURL();
  return url;
}

/** Told of each link that reaches the app while it runs. */
export function onUrl(opened: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    clearInitialURL(); // or the next start would open it once more
    opened(url);
  });
  return () => subscription.remove();
}
