import { createNode } from '../core/createNode';
import type { PageComponent } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import type { NavigatorHandle, Transition } from '../ui/navigation/Navigator';
import { webAddress } from '../util/webAddress';

interface ServiceAgreementState {
  rootNavigator: NavigatorHandle | null;
  inTransition: boolean;
}

const state: ServiceAgreementState = {
  rootNavigator: null,
  inTransition: false,
};

/** The small stack of the consent pages, on which the documents' links open. */
export const serviceAgreement = createNode({
  state,

  setRootNavigator(rootNavigator: NavigatorHandle): void {
    this.setState({ rootNavigator, inTransition: false });
  },

  route<Props extends object>(
    component: PageComponent<Props>,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    const { rootNavigator, inTransition } = this.state;
    if (!rootNavigator || inTransition) return;
    this.setState({ inTransition: true });
    const record = { component, animation, passProps };
    rootNavigator.push(record, () => this.setState({ inTransition: false }));
  },

  back(count = 1): void {
    const { rootNavigator, inTransition } = this.state;
    if (!rootNavigator || inTransition) return;
    const index = rootNavigator.getCurrentRoutes().length - count - 1;
    if (index < 0) return;
    this.setState({ inTransition: true });
    rootNavigator.popToIndex(index, () => this.setState({ inTransition: false }));
  },

  async showWebView(
    url: string,
    transition: Transition = 'PushFromRight',
    options?: { title?: string },
  ): Promise<void> {
    if (webAddress(url) === null) return;
    try {
      const { WebViewPage } = await import('../ui/WebViewPage');
      const props = { url, title: options?.title ?? '', close: () => this.back() };
      this.route(WebViewPage, transition, props);
    } catch (error) {
      showFailureAlert(error);
    }
  },
});
