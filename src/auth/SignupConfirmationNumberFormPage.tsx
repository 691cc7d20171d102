import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { checkSignupConfirmationNumber } from './authQueries';
import type { MobileNumber } from './authQueries';
import { FormHeader } from './FormHeader';
import { ConfirmationNumberView, makeConfirmationNumberForm } from './ConfirmationNumberForm';
import type { ConfirmationNumberForm } from './ConfirmationNumberForm';
import { showSignupFailure } from './requestFailure';
import { SetNamePage } from './SetNamePage';
import type { SignupFormValues } from './SignupFormValues';
import { confirmBack, verifyConfirmationNumber } from './verifyConfirmationNumber';

type Props = MobileNumber & { formValues: SignupFormValues };

export function makeSignupConfirmationNumberFormPage({ formValues, ...phone }: Props) {
  const { actions, routes } = nodeIndex;
  const verify = verifyConfirmationNumber({
    async check(confirmationNumber) {
      const isCorrect = await checkSignupConfirmationNumber(phone, confirmationNumber);
      if (isCorrect) actions.log('check_signup_confirmation_number:succeeded');
      return isCorrect;
    },
    openNextPage(confirmationNumber) {
      const { countryCallingCode, mobileNumber } = phone;
      const props = { countryCallingCode, mobileNumber, confirmationNumber, formValues };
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

/** Asks for the confirmation number to sign up. */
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
