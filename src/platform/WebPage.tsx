import { useEffect, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { intentLink } from './intentLink';
import { openLink } from './links';
import { showStatusBar } from './statusBar';
import type { WebPageProps } from './types';

const everything = ['*'];

export function WebPage({ url, style, onLoad, onError }: WebPageProps) {
  const page = useRef<WebView>(null);
  const [visit, setVisit] = useState(0);
  useEffect(() => showStatusBar, []); // a video in full screen can take an iPhone's clock away for good
  return (
    <WebView
      ref={page}
      key={visit}
      source={{ uri: url }}
      style={style}
      // Otherwise the web view asks first whether an app takes a link, and Android denies most.
      originWhitelist={everything}
      downloadingMessage="다운로드를 시작합니다." // of a menu, for instance
      onShouldStartLoadWithRequest={request => staysInPage(request.url)}
      // A phone short of memory ends what is behind another app, and would show white in its place.
      onContentProcessDidTerminate={() => page.current?.reload()}
      onRenderProcessGone={() => setVisit(visit + 1)} // Android's view is of no more use
      // An iPhone would take every alert and keyboard for a video in full screen, also long after the page has
      // closed, and set the clock as it was over the page.
      autoManageStatusBarEnabled={false}
      // Android would leave out what pictures an https page takes from plain http. Browsers show them.
      mixedContentMode="compatibility"
      // Android would tell each page where the user is, without a question. An iPhone asks.
      geolocationEnabled={false}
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
