import { sessionChanged } from '../core/appEvents';
import type { NodeBase } from '../core/createNode';
import type { PageHooks } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import { dismissKeyboard } from '../platform/keyboard';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { isOnTop } from './routes/isOnTop';
import { whenRootRests } from './routes/stacks';

interface FormState {
  isSending: boolean;
}
type FormNode = PageHooks & NodeBase<FormState> & { readonly state: FormState };

/**
 * Sends what a form holds, once for each press. `taken` gets the answer; false means that the server
 * refused it. After a failure, which the user is told, the form can be changed and sent again.
 */
export async function sendForm<Answer>(
  form: FormNode,
  send: () => Promise<Answer | false>,
  taken: (answer: Answer) => void,
  failed: (error: unknown) => void = showFailureAlert,
): Promise<void> {
  if (form.state.isSending) return;
  const isCurrent = beginRequest();
  dismissKeyboard();
  form.setState({ isSending: true });
  try {
    const answer = await send();
    if (isCurrent() && answer !== false) {
      // A finger may be dragging the form away, and may let it slide back.
      whenRootRests(() => {
        // A form on top is about to close, and stays disabled until it has. One that lies below another
        // page stays open: its buttons have to work again.
        if (!isOnTop(form)) form.setState({ isSending: false });
        taken(answer);
      });
      return;
    }
    if (isCurrent()) showMessageAlert('', '에러가 발생했습니다.');
  } catch (error) {
    if (isCurrent()) failed(error);
  }
  form.setState({ isSending: false });
}

/**
 * The names that were sent without an answer: the server may have them all the same. They outlive the form, as its
 * user may open it anew.
 */
const unanswered = new Set<string>();
sessionChanged.subscribe(() => unanswered.clear());

/**
 * For new places and makers, which must not be made twice: after a request without an answer, `find` asks what has
 * come of it before the same name is sent again.
 */
export function makeCreateOnce<Made>(find: () => Promise<Made | undefined>) {
  return async (name: string, create: () => Promise<Made>): Promise<Made> => {
    try {
      const found = unanswered.has(name) ? await find() : undefined;
      const made = found ?? (await create());
      unanswered.delete(name);
      return made;
    } catch (error) {
      if (toQueryError(error).type.startsWith('NETWORK_')) unanswered.add(name);
      throw error;
    }
  };
}

/** Takes a form away, with the pages below that led to it. Whoever has left it already stays. */
export function leaveForm(form: PageHooks, pages = 1): void {
  if (isOnTop(form)) nodeIndex.routes.rootBack(pages);
}
