import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { InputStatusIcon } from '../ui/form/InputStatusIcon';
import { Section } from '../ui/form/Section';
import { makeNewPasswordPage } from './makeNewPasswordPage';
import type { PasswordPageOptions } from './makeNewPasswordPage';

const passwordField = {
  secureTextEntry: true,
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  clearButtonMode: 'never',
  enablesReturnKeyAutomatically: true,
} as const;

/** Asks for a new password and its confirmation. */
function newPasswordPage<Props extends object>(name: string, options: PasswordPageOptions<Props>) {
  const { title, guide, showsStatus } = options;
  const makePage = (props: Props) => makeNewPasswordPage(options, props);
  return definePage(name, makePage, ({ page }) => {
    const { password, passwordConfirm, ...state } = useNode(page);
    const { actions, routes } = nodeIndex;
    return (
      <Form
        title={title}
        onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
        submitButtonEnabled={!showsStatus || page.validate()}
        onPressSubmit={page.submit}
        isSending={state.isSending}
      >
        <Section question={guide}>
          <FieldRow
            {...passwordField}
            placeholder="새 비밀번호"
            value={password}
            onChangeText={page.updatePassword}
            autoFocus
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => page.passwordConfirmInput.current?.focus()}
            mark={showsStatus && <InputStatusIcon status={state.passwordStatus} />}
          />
          <FieldRow
            {...passwordField}
            ref={page.passwordConfirmInput}
            placeholder="새 비밀번호 확인"
            value={passwordConfirm}
            onChangeText={page.updatePasswordConfirm}
            returnKeyType="done"
            mark={showsStatus && <InputStatusIcon status={state.passwordConfirmStatus} />}
          />
        </Section>
      </Form>
    );
  });
}

export const resetPassword: PasswordPageOptions<{ confirmationNumber: string }> = {
  title: '비밀번호 재설정',
  guide: '새 비밀번호를 입력해주세요.',
  showsStatus: false,
  send: (newPassword, { confirmationNumber }) =>
    nodeIndex.me.resetPassword(newPassword, confirmationNumber),
  texts: { OK: '비밀번호가 변경되었습니다.' },
  log: status =>
    status === 'OK'
      ? nodeIndex.actions.log('reset_password:success')
      : nodeIndex.actions.log('reset_password:error', { status }),
  pages: 3,
};

export const updatePassword: PasswordPageOptions<{ password: string }> = {
  title: '비밀번호 변경',
  guide: '비밀번호는 8-20자로 알파벳과 숫자 혹은 특수문자로 구성되어야합니다.',
  showsStatus: true,
  send: (newPassword, { password }) => nodeIndex.me.updatePassword(newPassword, password),
  texts: { OK: '비밀번호가 변경되었습니다.' },
  log: status =>
    nodeIndex.actions.log(`change_password:${status === 'OK' ? 'succeeded' : 'failed'}`),
  pages: 2,
};

export const setPassword: PasswordPageOptions<object> = {
  title: '비밀번호 설정',
  guide: '비밀번호는 8-20자로 영문 알파벳과 숫자 혹은 특수문자로 구성되어야합니다.',
  showsStatus: true,
  send: newPassword => nodeIndex.me.setPassword(newPassword),
  texts: {
    OK: '비밀번호가 설정되었습니다.',
    PASSWORD_ALREADY_SET: '비밀번호가 이미 설정돼 있습니다.',
  },
  pages: 1,
};

/** For users who have forgotten the current password. They confirm their phone instead. */
export const PasswordResetPage = newPasswordPage('PasswordResetPage', resetPassword);
export const UpdatePasswordPage = newPasswordPage('UpdatePasswordPage', updatePassword);
/** For accounts without a password. */
export const SetPasswordPage = newPasswordPage('SetPasswordPage', setPassword);
