import { useState } from 'react';
import type { MobileNumber } from '../auth/authQueries';
import { ConfirmationNumberView, makeConfirmationNumberForm } from '../auth/ConfirmationNumberForm';
import type { ConfirmationNumberForm, Verify } from '../auth/ConfirmationNumberForm';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { beginRequest } from '../core/staleRequests';
import { settings } from '../platform/settings';
import { isOnTop } from '../shell/routes/isOnTop';
import { leaveForm } from '../shell/sendForm';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { QuitReason } from '../util/apiTypes';
import { PasswordResetPage } from './NewPasswordPages';
import { showStatusAlert } from './showStatusAlert';
import { updateViewer } from './updateViewer';

/** What differs between the pages that ask for the confirmation number from an SMS. */
interface Purpose<Props> {
  title: string;
  button: string;
  /** Where the SMS is sent, if not to the account's current number. */
  newPhone?: (props: Props) => MobileNumber;
  waitsForButton?: boolean;
  verify: (props: Props) => Verify;
}

/** Never settles if the session has changed in the meantime: the page is closed by then. */
async function whileLoggedIn(response: Promise<string>): Promise<string> {
  const isCurrent = beginRequest();
  const status = await response;
  return isCurrent() ? status : new Promise<never>(() => {});
}

export const passwordReset: Purpose<object> = {
  title: '비밀번호 재설정',
  button: '확인',
  verify: () => async (confirmationNumber, page) => {
    const { actions, me, routes } = nodeIndex;
    const status = await whileLoggedIn(me.checkPasswordResetConfirmationNumber(confirmationNumber));
    if (status === 'OK') {
      actions.log('submit_reset_password_confirmation_number:success');
      const showResult = () =>
        routes.rootRoute(PasswordResetPage, 'PushFromRight', { confirmationNumber });
      return { isCorrect: true, showResult };
    }
    actions.log('submit_reset_password_confirmation_number:error', { status });
    const text = '인증번호가 올바르지 않습니다. 다시 시도해주세요.';
    return {
      isCorrect: false,
      showResult: () => showStatusAlert(status, text, () => leaveForm(page)),
    };
  },
};

/** The alert texts for each result of changing the number. */
export const mobileNumberTexts: Record<string, string> = {
  OK: '휴대폰 번호가 변경되었습니다.',
  MOBILE_NUMBER_ALREADY_IN_USE: '이미 다른 사용자가 사용중인 휴대폰 번호입니다.',
  WRONG_CONFIRMATION_NUMBER: '인증번호가 틀렸습니다.',
  CONFIRMATION_NUMBER_EXPIRED: '인증번호 시한이 만료됐습니다.',
};

export const newMobileNumber: Purpose<MobileNumber & { password: string }> = {
  title: '휴대폰 번호 변경',
  button: '확인',
  newPhone: phone => phone,
  verify:
    ({ countryCallingCode, mobileNumber, password }) =>
    async (confirmationNumber, page) => {
      const { actions, me } = nodeIndex;
      const status = await whileLoggedIn(
        me.updateMobileNumber(countryCallingCode, mobileNumber, confirmationNumber, password),
      );
      const isCorrect = status === 'OK';
      const eventParams = { country_calling_code: countryCallingCode, mobile_number: mobileNumber };
      if (isCorrect) {
        updateViewer({ countryCallingCode, mobileNumber });
        actions.log('change_mobile_number:succeeded', eventParams);
      } else {
        actions.log('change_mobile_number:failed', { error: status, ...eventParams });
      }
      const leave = () => leaveForm(page, 3); // back to the account page
      return {
        isCorrect,
        showResult: () => showStatusAlert(status, mobileNumberTexts[status], leave),
      };
    },
};

export const quit: Purpose<{ type: QuitReason; description: string }> = {
  title: '탈퇴하기',
  button: '탈퇴하기',
  waitsForButton: true,
  verify:
    ({ type, description }) =>
    async (confirmationNumber, page) => {
      const { actions, login, me } = nodeIndex;
      const status = await whileLoggedIn(me.quit(confirmationNumber, type, description));
      if (status !== 'OK') {
        actions.log('quit:error');
        const leave = () => leaveForm(page);
        return { isCorrect: false, showResult: () => showStatusAlert(status, undefined, leave) };
      }
      actions.log('quit:success');
      login.accountClosed();
      const text = `탈퇴 처리되었습니다. 사용자 데이터는 2주 후에 완전히 삭제됩니다. 그 전에 데이터를 복구하려면 ${settings.supportEmail} 으로 문의하세요.`;
      const forget = () => void login.forgetUser();
      if (isOnTop(page)) showMessageAlert('', text, forget);
      else forget();
      return { isCorrect: true, showResult: () => {} };
    },
};

function confirmationPage<Props extends object>(name: string, purpose: Purpose<Props>) {
  const { title, button, newPhone, verify } = purpose;
  const makePage = (props: Props) => makeConfirmationNumberForm(verify(props), purpose);

  return definePage(name, makePage, (props: Props & { page: ConfirmationNumberForm }) => {
    const { page } = props;
    const { actions, login, routes } = nodeIndex;
    const [phone] = useState(() => newPhone?.(props) ?? login.state.user!); // only opens while logged in
    return (
      <ConfirmationNumberView
        page={page}
        header={
          <NavigationHeader
            title={title}
            onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
          />
        }
        phone={phone}
        showsCountry={!newPhone}
        button={button}
        onPress={() => void page.submitConfirmationNumber()}
      />
    );
  });
}

/** Confirms the phone of a user who has forgotten the password. */
export const PasswordResetConfirmationNumberPage = confirmationPage(
  'PasswordResetConfirmationNumberPage',
  passwordReset,
);
/** Confirms that the new number belongs to the user. */
export const UpdateMobileNumberConfirmationPage = confirmationPage(
  'UpdateMobileNumberConfirmationPage',
  newMobileNumber,
);
/** Deletes the account. */
export const QuitPage = confirmationPage('QuitPage', quit);
