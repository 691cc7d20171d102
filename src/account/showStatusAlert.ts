import { showFailureAlert } from '../core/failureAlert';
import { QueryError } from '../core/QueryError';
import { showMessageAlert } from '../ui/popups/messageAlert';

/** What an alert says after a refusal without words of its own, and after a request that failed. */
const FAILED = '에러가 발생했습니다.';

/**
 * Says what the server made of a change. `closed` may lead away from the page, so it does not follow when
 * the login has ended: whoever logs in again goes on there.
 */
export function showStatusAlert(status: string | null, text = FAILED, closed?: () => void): void {
  if (status === 'ACCESS_ERROR') showFailureAlert(new QueryError(status));
  else showMessageAlert('', text, closed);
}
