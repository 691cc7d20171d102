import { Linking } from 'react-native';

/** Rejects when no app on the phone opens the address. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/** The link that started the app. */
export function getLaunchUrl(): Promise<string | null> {
  return Linking.getInitialURL();
}

/** Told of each link that reaches the app while it runs. */
export function onUrl(opened: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => opened(url));
  return () => subscription.remove();
}
