import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import { confirmBack, showLoginFailure, showWrongNumberAlert } from './authAlerts';
import type { MobileNumber } from './authQueries';
import { ConfirmationNumberView, makeConfirmationNumberForm } from './ConfirmationNumberForm';
import type { ConfirmationNumberForm } from './ConfirmationNumberForm';
import { FormHeader } from './FormHeader';

export function makeConfirmationNumberFormPage({ countryCallingCode, mobileNumber }: MobileNumber) {
  const { actions, login } = nodeIndex;
  /** False after another login or a logout, which closes the pages below. */
  const isSameSession = beginRequest();

  /**
   * Completes the login even if the user has left the page. If the user's own session had expired, the app
   * continues with the pages below. Otherwise it restarts, logged in.
   */
  function completeLogin(eid: string) {
    actions.log('login:succeeded');
    if (isSameSession() && eid === login.state.user?.eid) login.continueSession();
    else login.checkLoginStatus();
    return { isCorrect: true, showResult() {} };
  }

  return makeConfirmationNumberForm(async (confirmationNumber, page) => {
    let showError: () => void;
    try {
      const user = await login.login(countryCallingCode, mobileNumber, confirmationNumber);
      if (user) return completeLogin(user.eid);
      actions.log('login:failed');
      showError = () => {
        actions.log('alert_shown:wrong_confirmation_number');
        showWrongNumberAlert(page);
      };
    } catch (error) {
      actions.error(`login_error:${toQueryError(error).type}`);
      showError = () => {
        actions.log('alert_shown:login_error');
        showLoginFailure(error, () => actions.log('button_pressed:confirm'));
      };
    }
    // The server may have accepted the number nevertheless.
    const user = await login.findUserAtServer();
    return user ? completeLogin(user.eid) : { isCorrect: false, showResult: showError };
  });
}

/** Asks for the confirmation number to log in. */
function ConfirmationNumberFormView({
  page,
  ...phone
}: MobileNumber & { page: ConfirmationNumberForm }) {
  return (
    <ConfirmationNumberView
      page={page}
      header={<FormHeader onPressBack={() => confirmBack(page, 'alert_button_pressed')} />}
      phone={phone}
      button="로그인"
      onPress={() => nodeIndex.actions.do(page.submitConfirmationNumber, 'button_pressed:login')}
    />
  );
}

export const ConfirmationNumberFormPage = definePage(
  'ConfirmationNumberFormPage',
  makeConfirmationNumberFormPage,
  ConfirmationNumberFormView,
);
