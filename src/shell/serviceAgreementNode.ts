import { createNode } from '../core/createNode';
import { showFailureAlert } from '../core/failureAlert';
import type { NavigatorHandle } from '../ui/navigation/Navigator';
import { webAddress } from '../util/webAddress';

interface ServiceAgreementState {
  rootNavigator: NavigatorHandle | null;
  inTransition: boolean;
}

const state: ServiceAgreementState = {
  rootNavigator: null,
  inTransition: false,
};

/** The page stack of a consent page. Links in the document open on it. */
export const serviceAgreement = createNode({
  state,

  setRootNavigator(rootNavigator: NavigatorHandle): void {
    this.setState({ rootNavigator, inTransition: false });
  },

  async showWebView(url: string): Promise<void> {
    if (webAddress(url) === null) return;
    try {
      const { WebViewPage } = await import('../ui/WebViewPage');
      const { rootNavigator, inTransition } = this.state;
      if (!rootNavigator || inTransition) return;
      this.setState({ inTransition: true });
      rootNavigator.push(
        {
          component: WebViewPage,
          animation: 'PushFromRight',
          passProps: { url, title: '', close: () => this.back() },
        },
        () => this.setState({ inTransition: false }),
      );
    } catch (error) {
      showFailureAlert(error);
    }
  },

  /** Closes the page that a link has opened. */
  back(): void {
    const { rootNavigator, inTransition } = this.state;
    if (!rootNavigator || inTransition || rootNavigator.getCurrentRoutes().length === 1) return;
    this.setState({ inTransition: true });
    rootNavigator.popToIndex(0, () => this.setState({ inTransition: false }));
  },
});
