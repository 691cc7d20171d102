import { useEffect, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { intentLink } from './intentLink';
import { openLink } from './links';
import { showStatusBar } from './statusBar';
import type { WebPageProps } from './types';

const allOrigins = ['*'];

export function WebPage({ url, style, onLoad, onError }: WebPageProps) {
  const page = useRef<WebView>(null);
  const [viewNumber, setViewNumber] = useState(0);
  useEffect(() => showStatusBar, []); // a fullscreen video can hide the status bar of iOS for good
  return (
    <WebView
      ref={page}
      key={viewNumber}
      source={{ uri: url }}
      style={style}
      // Otherwise the web view first checks whether an app can open a link, which Android denies for most links.
      originWhitelist={allOrigins}
      downloadingMessage="다운로드를 시작합니다." // for instance of a menu
      onShouldStartLoadWithRequest={request => loadsInPage(request.url)}
      // When memory is low, phones end the web page of an app in the background. It would stay blank.
      onContentProcessDidTerminate={() => page.current?.reload()}
      onRenderProcessGone={() => setViewNumber(viewNumber + 1)} // Android cannot use this view again
      // Otherwise the web view takes every alert and keyboard on iOS for a fullscreen video, even long after the page
      // was closed, and restores the status bar that the page had.
      autoManageStatusBarEnabled={false}
      // Otherwise Android blocks images that an https page loads over http. Browsers show them.
      mixedContentMode="compatibility"
      // Otherwise Android gives every page the user's location without asking. iOS asks.
      geolocationEnabled={false}
      {...(onLoad && { onLoad })}
      {...(onError && { onError })}
    />
  );
}

/** Whether the web view loads the URL. Phone numbers, mail and links to other apps are opened by the phone. */
function loadsInPage(url: string): boolean {
  if (/^(https?|about|data|blob):/i.test(url)) return true;
  openExternally(url).catch(() => {}); // the phone has no app for it
  return false;
}

async function openExternally(url: string): Promise<void> {
  const { link, fallback } = intentLink(url);
  try {
    await openLink(link);
  } catch (error) {
    if (fallback === null) throw error;
    await openLink(fallback);
  }
}
