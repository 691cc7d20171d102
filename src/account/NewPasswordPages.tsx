/*
 * Supplies the three pages that set a new password: after a phone confirmation, with the current
 * password, or for an account that has none yet. Each passes the shared form a request and a
 * response handler. The handler updates the viewer at once, but returns the alert as a function,
 * and closing that alert leaves the form. The pages differ in how many pages they leave and in
 * which statuses have their own text.
 */
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { leaveForm } from '../shell/sendForm';
import { makeNewPasswordForm, NewPasswordView } from './NewPasswordForm';
import { showStatusAlert } from './showStatusAlert';
import { updateViewer } from './updateViewer';

/**
 * Other statuses yield undefined here, which makes the alert show its general error text.
 */
const changedTexts: Record<string, string> = { OK: '비밀번호가 변경되었습니다.' };

export function makePasswordResetPage({ confirmationNumber }: { confirmationNumber: string }) {
  const { actions, me } = nodeIndex;
  return makeNewPasswordForm(
    newPassword => me.resetPassword(newPassword, confirmationNumber),
    (status, page) => {
      if (status === 'OK') {
        actions.log('reset_password:success');
        // Done outside the returned function, so the account is also updated when the user has
        // already left the page.
        updateViewer({ passwordStatus: 'set' });
      } else {
        actions.log('reset_password:error', { status });
      }
      // Used for failures too: with Account, Password, Number and this page on the stack, Account
      // is on top afterwards, whatever the status.
      const leave = () => leaveForm(page, 3); // back to the account page
      return () => showStatusAlert(status, changedTexts[status], leave);
    },
  );
}

/** For users who have forgotten the current password. They confirm their phone instead. */
export const PasswordResetPage = definePage(
  'PasswordResetPage',
  makePasswordResetPage,
  ({ page }) => (
    <NewPasswordView page={page} title="비밀번호 재설정" guide="새 비밀번호를 입력해주세요." />
  ),
);

export function makeUpdatePasswordPage({ password }: { password: string }) {
  const { actions, me } = nodeIndex;
  // The new password comes first, the current one second.
  return makeNewPasswordForm(
    newPassword => me.updatePassword(newPassword, password),
    (status, page) => {
      actions.log(`change_password:${status === 'OK' ? 'succeeded' : 'failed'}`);
      if (status === 'OK') updateViewer({ passwordStatus: 'set' });
      const leave = () => leaveForm(page, 2); // back to the account page
      return () => showStatusAlert(status, changedTexts[status], leave);
    },
  );
}

export const UpdatePasswordPage = definePage(
  'UpdatePasswordPage',
  makeUpdatePasswordPage,
  ({ page }) => (
    <NewPasswordView
      page={page}
      title="비밀번호 변경"
      guide="비밀번호는 8-20자로 알파벳과 숫자 혹은 특수문자로 구성되어야합니다."
      showsStatus
    />
  ),
);

/** The texts for responses after which the account has a password. */
const setTexts: Record<string, string> = {
  OK: '비밀번호가 설정되었습니다.',
  PASSWORD_ALREADY_SET: '비밀번호가 이미 설정돼 있습니다.',
};

export function makeSetPasswordPage() {
  return makeNewPasswordForm(nodeIndex.me.setPassword, (status, page) => {
    // PASSWORD_ALREADY_SET is a refusal, but it proves that the account has a password, so the
    // viewer is corrected as after OK.
    if (status in setTexts) updateViewer({ passwordStatus: 'set' });
    return () => showStatusAlert(status, setTexts[status], () => leaveForm(page));
  });
}

/** For accounts without a password. */
export const SetPasswordPage = definePage('SetPasswordPage', makeSetPasswordPage, ({ page }) => (
  <NewPasswordView
    page={page}
    title="비밀번호 설정"
    guide="비밀번호는 8-20자로 영문 알파벳과 숫자 혹은 특수문자로 구성되어야합니다."
    showsStatus
  />
));
