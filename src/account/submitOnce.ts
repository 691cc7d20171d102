import type { NodeBase } from '../core/createNode';
import type { PageHooks } from '../core/definePage';
import { beginRequest } from '../core/staleRequests';
import { dismissKeyboard } from '../platform/keyboard';
import { isOnTop } from '../shell/routes/isOnTop';
import { whenRootIdle } from '../shell/routes/stacks';

interface Sending {
  isSending: boolean;
}
type SubmittingPage = PageHooks & NodeBase<Sending> & { readonly state: Sending };

/**
 * Sends a change to the account once per press. `onResponse` is called with "OK" or an error code even if the
 * user has left the page, since the change has to be applied. The function it returns shows the result, and
 * is called only if the page is still on top.
 */
export function submitOnce<Status>(
  page: SubmittingPage,
  send: () => Promise<Status>,
  onResponse: (status: Status) => () => void,
): void {
  if (page.state.isSending || !isOnTop(page)) return;
  const isCurrent = beginRequest();
  dismissKeyboard();
  page.setState({ isSending: true });
  void send().then(status => {
    if (!isCurrent()) return;
    const showResult = onResponse(status);
    // The user may be swiping back, and may cancel that.
    whenRootIdle(() => {
      page.setState({ isSending: false });
      if (isOnTop(page)) showResult();
    });
  });
}
