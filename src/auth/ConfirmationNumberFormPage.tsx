import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { beginRequest } from '../core/staleRequests';
import type { MobileNumber } from './authQueries';
import { FormHeader } from './FormHeader';
import { ConfirmationNumberView, makeConfirmationNumberForm } from './ConfirmationNumberForm';
import type { ConfirmationNumberForm } from './ConfirmationNumberForm';
import { showLoginFailure } from './requestFailure';
import { confirmBack, verifyConfirmationNumber } from './verifyConfirmationNumber';

export function makeConfirmationNumberFormPage(phone: MobileNumber) {
  const { actions, login } = nodeIndex;
  /** False after another login or a logout, which closes the pages below. */
  const isSameSession = beginRequest();

  /**
   * Completes the login even if the user has left the page. If the user's own session had expired, the app
   * continues with the pages below. Otherwise it restarts, logged in.
   */
  function handleLogin(eid: string | undefined): boolean {
    if (!eid) return false;
    actions.log('login:succeeded');
    if (isSameSession() && eid === login.state.user?.eid) login.continueSession();
    else login.checkLoginStatus();
    return true;
  }

  const verify = verifyConfirmationNumber({
    async check(confirmationNumber) {
      const { countryCallingCode, mobileNumber } = phone;
      const user = await login.login(countryCallingCode, mobileNumber, confirmationNumber);
      return handleLogin(user?.eid);
    },
    isAlreadyDone: async () => handleLogin((await login.findUserAtServer())?.eid),
    showFailure: showLoginFailure,
    events: {
      wrong: 'login:failed',
      wrongAlert: 'wrong_confirmation_number',
      failureAlert: 'login_error',
    },
  });
  return makeConfirmationNumberForm(verify);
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
