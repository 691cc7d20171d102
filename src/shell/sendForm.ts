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
import { whenRootIdle } from './routes/stacks';

interface FormState {
  isSending: boolean;
}
type FormNode = PageHooks & NodeBase<FormState> & { readonly state: FormState };

/**
 * Sends a form; a second press during the request does nothing. `send` resolves with the result, or with false if
 * the server has rejected the form. After a failure the user sees an alert, and can edit and send the form again.
 */
export async function sendForm<Result>(
  form: FormNode,
  send: () => Promise<Result | false>,
  onSuccess: (result: Result) => void,
  onFailure: (error: unknown) => void = showFailureAlert,
): Promise<void> {
  if (form.state.isSending) return;
  const isCurrent = beginRequest();
  dismissKeyboard();
  form.setState({ isSending: true });
  try {
    const result = await send();
    if (isCurrent() && result !== false) {
      // The user may be in the middle of a back swipe, and may cancel it.
      whenRootIdle(() => {
        // If the form is on top, `onSuccess` closes it, and it stays disabled until then. If it is below another
        // page, it stays open and its buttons have to work again.
        if (!isOnTop(form)) form.setState({ isSending: false });
        onSuccess(result);
      });
      return;
    }
    if (isCurrent()) showMessageAlert('', '에러가 발생했습니다.');
  } catch (error) {
    if (isCurrent()) onFailure(error);
  }
  form.setState({ isSending: false });
}

/**
 * The names whose requests got no response. The server may have created them anyway. They are kept after the form
 * has closed, as the user may open it again.
 */
const unanswered = new Set<string>();
/**
 * The results that no form has used, by the content of the form. The user may leave a form before the response, and
 * then fill it in again.
 */
const unused = new Map<string, Promise<unknown>>();
sessionChanged.subscribe(() => {
  unanswered.clear();
  unused.clear();
});

/**
 * Prevents duplicates of new places, items and makers. If the user has left an earlier form with the same content,
 * its result is used. If an earlier request for the same name got no response, `find` first checks whether the server
 * has created it.
 */
export function makeCreateOnce<Created>(form: PageHooks, find: () => Promise<Created | undefined>) {
  async function findOrCreate(name: string, create: () => Promise<Created>): Promise<Created> {
    try {
      const found = unanswered.has(name) ? await find() : undefined;
      const created = found ?? (await create());
      unanswered.delete(name);
      return created;
    } catch (error) {
      if (toQueryError(error).type.startsWith('NETWORK_')) unanswered.add(name);
      throw error;
    }
  }
  return <Content extends { name: string }>(
    content: Content,
    create: (content: Content) => Promise<Created>,
  ): Promise<Created> => {
    const key = JSON.stringify(content);
    const earlier = unused.get(key) as Promise<Created> | undefined;
    const result = earlier ?? findOrCreate(content.name, () => create(content));
    unused.set(key, result);
    const forget = () => void unused.delete(key);
    result.then(() => whenRootIdle(() => isOnTop(form) && forget()), forget);
    return result;
  };
}

/** Closes a form, and with `pages` also the pages that led to it. Does nothing if the form is no longer on top. */
export function leaveForm(form: PageHooks, pages = 1): void {
  if (isOnTop(form)) nodeIndex.routes.rootBack(pages);
}
