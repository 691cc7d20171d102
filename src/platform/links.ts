import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';
import { os } from './os';

/** Rejects when no app on the phone opens the address. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/**
 * The link that started the app, once. When Android brings back an app that it had closed, React Native
 * knows only the link of the first start.
 */
export async function getLaunchUrl(): Promise<string | null> {
  if (os === 'ios') return Linking.getInitialURL();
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
