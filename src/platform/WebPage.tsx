import { WebView } from 'react-native-webview';
import { intentLink } from './intentLink';
import { openLink } from './links';
import type { WebPageProps } from './types';

const everything = ['*'];

export function WebPage({ url, style, onLoad, onError }: WebPageProps) {
  return (
    <WebView
      source={{ uri: url }}
      style={style}
      // Otherwise the web view asks first whether an app takes a link, and Android denies most.
      originWhitelist={everything}
      onShouldStartLoadWithRequest={request => staysInPage(request.url)}
      {...(onLoad && { onLoad })}
      {...(onError && { onError })}
    />
  );
}

/** Calls, mail and other apps are opened by the phone. */
function staysInPage(url: string): boolean {
  if (/^(https?|about|data|blob):/i.test(url)) return true;
  leavePage(url).catch(() => {}); // the phone has no app for it
  return false;
}

async function leavePage(url: string): Promise<void> {
  const { link, fallback } = intentLink(url);
  try {
    await openLink(link);
  } catch (error) {
    if (fallback === null) throw error;
    await openLink(fallback);
  }
}
