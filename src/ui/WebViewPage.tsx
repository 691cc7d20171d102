/*
 * Shows a web address below a header that can close the page or share the address. The node holds
 * one flag, `failed`, which decides between the web page and the error view: a load error sets it,
 * and a retry clears it.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { useAccessibilityFocus } from '../platform/screenReader';
import { share } from '../platform/share';
import { WebPage } from '../platform/WebPage';
import { webAddress } from '../util/webAddress';
import { ErrorViewHome } from './ErrorViewHome';
import { NavigationHeader } from './navigation/NavigationHeader';
import { color } from './theme';

type Props = { url: string; title: string; close: () => void };

const makeWebViewPage = ({ url, title }: Props) =>
  createNode({
    state: { failed: false },

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { uri: url });
    },

    // Setting the flag also unmounts the `WebPage`. `retry` therefore mounts a new one, which
    // starts loading from `url` again, not from a page the user had reached by links.
    fail() {
      this.setState({ failed: true });
    },

    retry() {
      this.setState({ failed: false });
    },

    // Both events are logged before the sheet is requested, so they count even if the user then
    // shares nothing. The message is `url` as it was passed in, not the result of `webAddress`.
    share() {
      nodeIndex.actions.log('button_pressed:share_webview_url', { title, url });
      nodeIndex.actions.log('share_sheet_displayed:share_webview_url', { title, url });
      void share({ message: url });
    },
  });

type Page = ReturnType<typeof makeWebViewPage>;

function WebViewPageView({ url, title, close, page }: Props & { page: Page }) {
  // If this is null, only the header appears: `failed` stays false, so there is no error view
  // either.
  const address = webAddress(url);
  const { failed } = useNode(page);
  const focusRef = useAccessibilityFocus();
  return (
    <View ref={focusRef} style={styles.page}>
      <NavigationHeader title={title} onPressClose={close} onPressShare={page.share} />
      {failed && <ErrorViewHome errorType="NETWORK_ERROR" retry={page.retry} />}
      {!failed && address !== null && (
        <WebPage url={address} style={styles.web} onError={page.fail} />
      )}
    </View>
  );
}

/** Shows a single web page, with a share button. */
export const WebViewPage = definePage('WebViewPage', makeWebViewPage, WebViewPageView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  web: { flex: 1 },
});
