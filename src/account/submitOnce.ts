import type { NodeBase } from '../core/createNode';
import type { PageHooks } from '../core/definePage';
import { beginRequest } from '../core/staleRequests';
import { dismissKeyboard } from '../platform/keyboard';
import { isOnTop } from '../shell/routes/isOnTop';
import { whenRootRests } from '../shell/routes/stacks';

interface Sending {
  isSending: boolean;
}
type SubmittingPage = PageHooks & NodeBase<Sending> & { readonly state: Sending };

/**
 * Sends what a page of the account asks for, once for each press. `answered` gets "OK" or why not, wherever
 * the user is by then: what the server has changed has to be kept. It gives back what leads the user on or
 * tells why not, for somebody who still looks at the page.
 */
export function submitOnce<Status>(
  page: SubmittingPage,
  ask: () => Promise<Status>,
  answered: (status: Status) => () => void,
): void {
  if (page.state.isSending || !isOnTop(page)) return;
  const isCurrent = beginRequest();
  dismissKeyboard();
  page.setState({ isSending: true });
  void ask().then(status => {
    if (!isCurrent()) return;
    const goOn = answered(status);
    // A finger may be dragging the page away, and may let it slide back.
    whenRootRests(() => {
      page.setState({ isSending: false });
      if (isOnTop(page)) goOn();
    });
  });
}
