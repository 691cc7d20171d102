import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { confirmBack, showSignupFailure, showWrongNumberAlert } from './authAlerts';
import { checkSignupConfirmationNumber } from './authQueries';
import type { MobileNumber } from './authQueries';
import { ConfirmationNumberView, makeConfirmationNumberForm } from './ConfirmationNumberForm';
import type { ConfirmationNumberForm } from './ConfirmationNumberForm';
import { FormHeader } from './FormHeader';
import { SetNamePage } from './SetNamePage';
import type { SignupFormValues } from './SignupFormValues';

type Props = MobileNumber & { formValues: SignupFormValues };

export function makeSignupConfirmationNumberFormPage(props: Props) {
  const { actions, routes } = nodeIndex;
  return makeConfirmationNumberForm(async (confirmationNumber, page) => {
    try {
      if (await checkSignupConfirmationNumber(props, confirmationNumber)) {
        actions.log('check_signup_confirmation_number:succeeded');
        const nextProps = { ...props, confirmationNumber };
        return {
          isCorrect: true,
          showResult: () => routes.rootRoute(SetNamePage, 'PushFromRight', nextProps),
        };
      }
      actions.log('check_signup_confirmation_number:failed');
      return {
        isCorrect: false,
        showResult() {
          actions.log('alert_shown:wrong_signup_confirmation_number');
          showWrongNumberAlert(page);
        },
      };
    } catch (error) {
      actions.error(`login_error:${toQueryError(error).type}`);
      return {
        isCorrect: false,
        showResult() {
          actions.log('alert_shown:check_signup_confirmation_number_error');
          showSignupFailure(error, () => actions.log('button_pressed:confirm'));
        },
      };
    }
  });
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
