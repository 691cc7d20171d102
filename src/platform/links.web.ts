import { addressParameter } from './preview/addressParameter';
import { loadSystemUi } from './preview/loadSystemUi';
import { onSandboxEvent } from './preview/sandboxEvents';

/** Web pages open in a tab; for everything else a phone has an app. */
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

/** The preview is started by a link when its address names one: `?link=…`. */
export function getLaunchUrl(): Promise<string | null> {
  return Promise.resolve(addressParameter('link'));
}

/** Told of each link that reaches the app while it runs. The sandbox's page can send one. */
export function onUrl(opened: (url: string) => void): () => void {
  return onSandboxEvent('link', ({ url }) => {
    if (url !== undefined) opened(url);
  });
}
