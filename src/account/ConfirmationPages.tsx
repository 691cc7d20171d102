/*
 * Builds the three pages on which a logged-in user types a confirmation number from an SMS: to
 * reset the password, to change the mobile number and to delete the account. They share one view
 * and the form from makeConfirmationNumberForm, and differ in the handler they give it. A handler
 * sends the number through whileLoggedIn, logs the outcome and returns isCorrect with a showResult
 * function. The form gets the display step as a function, so the handler itself need not show the
 * result.
 */
import { useState } from 'react';
import type { MobileNumber } from '../auth/authQueries';
import { ConfirmationNumberView, makeConfirmationNumberForm } from '../auth/ConfirmationNumberForm';
import type { ConfirmationNumberForm } from '../auth/ConfirmationNumberForm';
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

/** Never settles if the session has changed in the meantime: the page is closed by then. */
async function whileLoggedIn(response: Promise<string>): Promise<string> {
  // Taken before the await, so that it stands for the session in which the request was sent.
  const isCurrent = beginRequest();
  const status = await response;
  // The caller's code after its await does not run for an old session, so it neither logs a result
  // nor changes the viewer.
  return isCurrent() ? status : new Promise<never>(() => {});
}

interface Props {
  page: ConfirmationNumberForm;
  title: string;
  button: string;
  /** Where the SMS is sent, if not to the account's current number. */
  newPhone?: MobileNumber;
}

function ConfirmationView({ page, title, button, newPhone }: Props) {
  const { actions, login, routes } = nodeIndex;
  // The initializer runs only on the first render, so the view keeps its number when
  // login.state.user changes or becomes null later.
  const [phone] = useState(() => newPhone ?? login.state.user!); // only opens while logged in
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
}

export function makePasswordResetConfirmationNumberPage() {
  const { actions, me, routes } = nodeIndex;
  return makeConfirmationNumberForm(async (confirmationNumber, page) => {
    const status = await whileLoggedIn(me.checkPasswordResetConfirmationNumber(confirmationNumber));
    if (status === 'OK') {
      actions.log('submit_reset_password_confirmation_number:success');
      return {
        isCorrect: true,
        // The confirmation number goes along to the next page, which is opened only when
        // showResult is called.
        showResult: () =>
          routes.rootRoute(PasswordResetPage, 'PushFromRight', { confirmationNumber }),
      };
    }
    actions.log('submit_reset_password_confirmation_number:error', { status });
    const text = '인증번호가 올바르지 않습니다. 다시 시도해주세요.';
    return {
      isCorrect: false,
      showResult: () => showStatusAlert(status, text, () => leaveForm(page)),
    };
  });
}

/** Confirms the phone of a user who has forgotten the password. */
export const PasswordResetConfirmationNumberPage = definePage(
  'PasswordResetConfirmationNumberPage',
  makePasswordResetConfirmationNumberPage,
  ({ page }) => <ConfirmationView page={page} title="비밀번호 재설정" button="확인" />,
);

/** The alert texts for each result of changing the number. */
export const mobileNumberTexts: Record<string, string> = {
  OK: '휴대폰 번호가 변경되었습니다.',
  MOBILE_NUMBER_ALREADY_IN_USE: '이미 다른 사용자가 사용중인 휴대폰 번호입니다.',
  WRONG_CONFIRMATION_NUMBER: '인증번호가 틀렸습니다.',
  CONFIRMATION_NUMBER_EXPIRED: '인증번호 시한이 만료됐습니다.',
};

/**
 * The password entered earlier travels with the new number, because the server call needs both
 * together with the confirmation number.
 */
type NewNumber = MobileNumber & { password: string };

export function makeUpdateMobileNumberConfirmationPage(newNumber: NewNumber) {
  const { actions, me } = nodeIndex;
  const { countryCallingCode, mobileNumber, password } = newNumber;
  const eventParams = { country_calling_code: countryCallingCode, mobile_number: mobileNumber };
  return makeConfirmationNumberForm(async (confirmationNumber, page) => {
    const status = await whileLoggedIn(
      me.updateMobileNumber(countryCallingCode, mobileNumber, confirmationNumber, password),
    );
    const isCorrect = status === 'OK';
    if (isCorrect) {
      // The viewer gets the new number only after the server has answered OK, and before the
      // result is shown.
      updateViewer({ countryCallingCode, mobileNumber });
      actions.log('change_mobile_number:succeeded', eventParams);
    } else {
      actions.log('change_mobile_number:failed', { error: status, ...eventParams });
    }
    const leave = () => leaveForm(page, 3); // back to the account page
    return {
      isCorrect,
      // A status without an entry in mobileNumberTexts gives undefined as its text, which is also
      // what the quit page passes for its failures. Success and failure leave in the same way.
      showResult: () => showStatusAlert(status, mobileNumberTexts[status], leave),
    };
  });
}

/** Confirms that the new number belongs to the user. */
export const UpdateMobileNumberConfirmationPage = definePage(
  'UpdateMobileNumberConfirmationPage',
  makeUpdateMobileNumberConfirmationPage,
  ({ page, ...newPhone }) => (
    <ConfirmationView page={page} title="휴대폰 번호 변경" button="확인" newPhone={newPhone} />
  ),
);

/**
 * The reason and description come from the page before and are sent only together with the
 * confirmation number. Unlike the other two forms, this one is made with waitsForButton.
 */
export function makeQuitPage({ type, description }: { type: QuitReason; description: string }) {
  const { actions, login, me } = nodeIndex;
  return makeConfirmationNumberForm(
    async (confirmationNumber, page) => {
      const status = await whileLoggedIn(me.quit(confirmationNumber, type, description));
      if (status !== 'OK') {
        actions.log('quit:error');
        const leave = () => leaveForm(page);
        return { isCorrect: false, showResult: () => showStatusAlert(status, undefined, leave) };
      }
      actions.log('quit:success');
      login.accountClosed();
      const text = `탈퇴 처리되었습니다. 사용자 데이터는 2주 후에 완전히 삭제됩니다. 그 전에 데이터를 복구하려면 ${settings.supportEmail} 으로 문의하세요.`;
      // Handed to the alert as its callback, so that the user is not forgotten before the text
      // about restoring the data has been shown.
      const forget = () => void login.forgetUser();
      // If another page covers this one, no alert is opened and the user is forgotten at once.
      if (isOnTop(page)) showMessageAlert('', text, forget);
      else forget();
      // The result has been dealt with above, so nothing is left for the form to show.
      return { isCorrect: true, showResult: () => {} };
    },
    { waitsForButton: true },
  );
}

/** Deletes the account. */
export const QuitPage = definePage('QuitPage', makeQuitPage, ({ page }) => (
  <ConfirmationView page={page} title="탈퇴하기" button="탈퇴하기" />
));
