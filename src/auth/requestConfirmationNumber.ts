import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { AlertMessage } from '../ui/popups/messageAlert';
import type { CheckResult, MobileNumber } from './authQueries';
import type { MobileNumberForm, RequestNumber } from './makeMobileNumberForm';

interface Purpose {
  /** As usage events call it. */
  name: 'login' | 'signup';
  sendNumber: (phone: MobileNumber) => Promise<CheckResult>;
  /** Why the server sends no number: title and message of the alert. */
  refusal: (errorCode: string | null) => AlertMessage;
  showFailure: (error: unknown) => void;
  openNextPage: (phone: MobileNumber) => void;
}

/** How a number is asked for that lets somebody in, as a new user or as one who has an account. */
export function requestConfirmationNumber(purpose: Purpose): RequestNumber {
  const { actions } = nodeIndex;
  const events = purpose.name === 'signup' ? 'signup_confirmation_number' : 'confirmation_number';
  return async phone => {
    try {
      const { success, errorCode } = await purpose.sendNumber(phone);
      if (success) {
        actions.log(`confirmation_number_requested:${purpose.name}`);
        return () => purpose.openNextPage(phone);
      }
      actions.log(`${events}_request_failed:${errorCode}`);
      return () => showMessageAlert(...purpose.refusal(errorCode));
    } catch (error) {
      actions.error(`${events}_request_error:${toQueryError(error).type}`);
      return () => purpose.showFailure(error);
    }
  };
}

/** What "다음" does there: `next`, told with the number. */
export const pressNext = ({ state }: MobileNumberForm, next: () => unknown) =>
  nodeIndex.actions.do(next, 'button_pressed:next', {
    country_calling_code: state.countryCallingCode,
    phone_number: state.mobileNumber,
  });
