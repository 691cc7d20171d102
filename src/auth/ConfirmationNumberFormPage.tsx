import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { beginRequest } from '../core/staleRequests';
import type { MobileNumber } from './authQueries';
import { ConfirmationNumberView } from './ConfirmationNumberView';
import { FormHeader } from './FormHeader';
import { makeConfirmationNumberForm } from './makeConfirmationNumberForm';
import type { ConfirmationNumberForm } from './makeConfirmationNumberForm';
import { showLoginFailure } from './requestFailure';
import { confirmBack, verifyConfirmationNumber } from './verifyConfirmationNumber';

export function makeConfirmationNumberFormPage(phone: MobileNumber) {
  const { actions, login } = nodeIndex;
  /** False once another login or a logout has taken the pages below away. */
  const doPagesWait = beginRequest();

  /**
   * A login counts also when the user has left the page: the app starts again, logged in. It goes on only
   * for somebody whose login had ended, and whose own pages still wait below.
   */
  function enter(eid: string | undefined): boolean {
    if (!eid) return false;
    actions.log('login:succeeded');
    if (doPagesWait() && eid === login.state.user?.eid) login.goOn();
    else login.checkLoginStatus();
    return true;
  }

  const verify = verifyConfirmationNumber({
    async check(confirmationNumber) {
      const { countryCallingCode, mobileNumber } = phone;
      const user = await login.login(countryCallingCode, mobileNumber, confirmationNumber);
      return enter(user?.eid);
    },
    isDoneAnyway: async () => enter((await login.findUserAtServer())?.eid),
    showFailure: showLoginFailure,
    events: {
      wrong: 'login:failed',
      wrongAlert: 'wrong_confirmation_number',
      failureAlert: 'login_error',
    },
  });
  return makeConfirmationNumberForm(verify);
}

/** Where the number from the SMS lets the user in. */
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
