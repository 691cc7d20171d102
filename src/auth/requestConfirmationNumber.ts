import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { AlertMessage } from '../ui/popups/messageAlert';
import type { CheckResult, MobileNumber } from './authQueries';
import type { MobileNumberForm } from './MobileNumberForm';

interface Purpose {
  /** Used in the names of usage events. */
  name: 'login' | 'signup';
  sendNumber: (phone: MobileNumber) => Promise<CheckResult>;
  /** The alert for an error code of the server. */
  errorAlert: (errorCode: string | null) => AlertMessage;
  showFailure: (error: unknown) => void;
  openNextPage: (phone: MobileNumber) => void;
}

/** Requests the SMS for a login or signup. */
export function requestConfirmationNumber(purpose: Purpose) {
  const { actions } = nodeIndex;
  const events = purpose.name === 'signup' ? 'signup_confirmation_number' : 'confirmation_number';
  return async (phone: MobileNumber) => {
    try {
      const { success, errorCode } = await purpose.sendNumber(phone);
      if (success) {
        actions.log(`confirmation_number_requested:${purpose.name}`);
        return () => purpose.openNextPage(phone);
      }
      actions.log(`${events}_request_failed:${errorCode}`);
      return () => showMessageAlert(...purpose.errorAlert(errorCode));
    } catch (error) {
      actions.error(`${events}_request_error:${toQueryError(error).type}`);
      return () => purpose.showFailure(error);
    }
  };
}

/** Handles "다음" on these pages: calls `next` and logs the number. */
export const pressNext = ({ state }: MobileNumberForm, next: () => unknown) =>
  nodeIndex.actions.do(next, 'button_pressed:next', {
    country_calling_code: state.countryCallingCode,
    phone_number: state.mobileNumber,
  });
