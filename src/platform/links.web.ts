import { addressParameter } from './preview/addressParameter';

export async function openLink(url: string): Promise<void> {
  window.open(url, '_blank', 'noopener');
}

export function canOpenLink(_url: string): Promise<boolean> {
  return Promise.resolve(true);
}

/** The preview is started by a link when its address names one: `?link=…`. */
export function getLaunchUrl(): Promise<string | null> {
  return Promise.resolve(addressParameter('link'));
}

export function onUrl(_opened: (url: string) => void): () => void {
  return () => {};
}
