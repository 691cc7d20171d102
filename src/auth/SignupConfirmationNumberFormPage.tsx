import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { checkSignupConfirmationNumber } from './authQueries';
import type { MobileNumber } from './authQueries';
import { ConfirmationNumberView } from './ConfirmationNumberView';
import { FormHeader } from './FormHeader';
import { makeConfirmationNumberForm } from './makeConfirmationNumberForm';
import type { ConfirmationNumberForm } from './makeConfirmationNumberForm';
import { showSignupFailure } from './requestFailure';
import { SetNamePage } from './SetNamePage';
import type { SignupAnswers } from './SignupAnswers';
import { confirmBack, verifyConfirmationNumber } from './verifyConfirmationNumber';

type Props = MobileNumber & { answers: SignupAnswers };

export function makeSignupConfirmationNumberFormPage({ answers, ...phone }: Props) {
  const { actions, routes } = nodeIndex;
  const verify = verifyConfirmationNumber({
    async check(confirmationNumber) {
      const isRight = await checkSignupConfirmationNumber(phone, confirmationNumber);
      if (isRight) actions.log('check_signup_confirmation_number:succeeded');
      return isRight;
    },
    goOn(confirmationNumber) {
      const { countryCallingCode, mobileNumber } = phone;
      const props = { countryCallingCode, mobileNumber, confirmationNumber, answers };
      routes.rootRoute(SetNamePage, 'PushFromRight', props);
    },
    showFailure: showSignupFailure,
    events: {
      wrong: 'check_signup_confirmation_number:failed',
      wrongAlert: 'wrong_signup_confirmation_number',
      failureAlert: 'check_signup_confirmation_number_error',
    },
  });
  return makeConfirmationNumberForm(verify);
}

/** Where the number from the SMS proves that the phone is the new user's. */
function SignupConfirmationNumberFormView({
  page,
  ...phone
}: Props & { page: ConfirmationNumberForm }) {
  return (
    <ConfirmationNumberView
      page={page}
      header={<FormHeader onPressBack={() => confirmBack(page, 'button_pressed')} />}
      phone={phone}
      button="다음"
      onPress={() => void page.submitConfirmationNumber()}
    />
  );
}

export const SignupConfirmationNumberFormPage = definePage(
  'SignupConfirmationNumberFormPage',
  makeSignupConfirmationNumberFormPage,
  SignupConfirmationNumberFormView,
);
