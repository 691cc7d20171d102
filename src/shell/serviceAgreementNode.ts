import { createNode } from '../core/createNode';
import type { PageComponent } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import type { StatusBarStyle } from '../platform/statusBar';
import type { NavigatorHandle, Transition } from '../ui/Navigator';
import { webAddress } from '../ui/webAddress';
import { applyStatusBarStyle } from './topPage';

interface ServiceAgreementState {
  rootNavigator: NavigatorHandle | null;
  /** One for each page. */
  rootStatusBarStyles: StatusBarStyle[] | null;
  inTransition: boolean;
}

const state: ServiceAgreementState = {
  rootNavigator: null,
  rootStatusBarStyles: null,
  inTransition: false,
};

/** The small stack of the consent pages, on which the documents' links open. */
export const serviceAgreement = createNode({
  state,

  setRootNavigator(rootNavigator: NavigatorHandle): void {
    this.setState({ rootNavigator, rootStatusBarStyles: ['dark-content'], inTransition: false });
  },

  route<Props extends object>(
    component: PageComponent<Props>,
    statusBarStyle: StatusBarStyle,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    const { rootNavigator, rootStatusBarStyles, inTransition } = this.state;
    if (!rootNavigator || !rootStatusBarStyles || inTransition) return;
    this.setState({ inTransition: true });
    applyStatusBarStyle(statusBarStyle);
    rootStatusBarStyles.push(statusBarStyle);
    // The consent pages' stack has no back swipe.
    const record = { name: '', component, animation, passProps, backWithoutAnimation() {} };
    rootNavigator.push(record, () => this.setState({ inTransition: false }));
  },

  back(count = 1): void {
    const { rootNavigator, rootStatusBarStyles, inTransition } = this.state;
    if (!rootNavigator || !rootStatusBarStyles || inTransition) return;
    const index = rootNavigator.getCurrentRoutes().length - count - 1;
    if (index < 0) return;
    this.setState({ inTransition: true });
    rootStatusBarStyles.length -= count;
    applyStatusBarStyle(rootStatusBarStyles.at(-1));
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
      this.route(WebViewPage, 'dark-content', transition, props);
    } catch (error) {
      showFailureAlert(error);
    }
  },
});
