import { addressParameter } from './preview/addressParameter';
import { loadSystemUi } from './preview/loadSystemUi';
import { onSandboxEvent } from './preview/sandboxEvents';

/** Opens web pages in a new tab. For other links, the preview shows that a phone would open another app. */
export async function openLink(url: string): Promise<void> {
  if (/^https?:/i.test(url)) {
    window.open(url, '_blank', 'noopener');
  } else {
    (await loadSystemUi()).leaveApp(url);
  }
}

export function canOpenLink(_url: string): Promise<boolean> {
  return Promise.resolve(true);
}

/** The preview takes the link that starts it from its own address: `?link=…`. */
export function getLaunchUrl(): Promise<string | null> {
  return Promise.resolve(addressParameter('link'));
}

/** Subscribes to links that are opened while the app is running. The sandbox's page can send them. */
export function onUrl(listener: (url: string) => void): () => void {
  return onSandboxEvent('link', ({ url }) => {
    if (url !== undefined) listener(url);
  });
}
