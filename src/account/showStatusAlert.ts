import { showFailureAlert } from '../core/failureAlert';
import { QueryError } from '../core/QueryError';
import { showMessageAlert } from '../ui/popups/messageAlert';

/** The text for errors without one of their own, and for failed requests. */
const FAILED = '에러가 발생했습니다.';

/**
 * Shows the result of a change to the account. `onClose` may close the page, so it is not called if the
 * session has expired: the user can continue there after logging in.
 */
export function showStatusAlert(status: string | null, text = FAILED, onClose?: () => void): void {
  if (status === 'ACCESS_ERROR') showFailureAlert(new QueryError(status));
  else showMessageAlert('', text, onClose);
}
