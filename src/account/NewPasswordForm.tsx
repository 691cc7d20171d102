import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import type { PageHooks } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { InputStatusIcon } from '../ui/form/InputStatusIcon';
import type { InputStatus } from '../ui/form/InputStatusIcon';
import { Section } from '../ui/form/Section';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { submitOnce } from './submitOnce';

/** Why a password is not allowed, as an alert text; null if it is. */
export function passwordError(password: string): string | null {
  if (password.length < 8 || password.length > 20)
    return '비밀번호는 8자 이상 20자 이하여야 합니다.';
  const isMixed = /[a-z]/i.test(password) && /[\d!@#$%^&*()+=._-]/.test(password);
  return isMixed ? null : '비밀번호는 영문 알파벳과 숫자 혹은 특수문자로 구성돼야 합니다.';
}

interface State {
  password: string;
  passwordConfirm: string;
  passwordStatus: InputStatus;
  passwordConfirmStatus: InputStatus;
  isSending: boolean;
}

type Timer = ReturnType<typeof setTimeout> | undefined;

const DEBOUNCE = 300;

const statusOf = (isValid: boolean) => (isValid ? 'valid' : 'invalid');

/**
 * The common part of all pages that set a new password. `onResponse` applies the response, and returns a function
 * that shows the result.
 */
export function makeNewPasswordForm(
  send: (newPassword: string) => Promise<string>,
  onResponse: (status: string, page: PageHooks) => () => void,
) {
  const state: State = {
    password: '',
    passwordConfirm: '',
    passwordStatus: null,
    passwordConfirmStatus: null,
    isSending: false,
  };
  return createNode({
    state,
    passwordTimer: undefined as Timer,
    passwordConfirmTimer: undefined as Timer,
    passwordConfirmInput: createRef<TextInput>(),

    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
    componentWillUnmount() {
      clearTimeout(this.passwordTimer);
      clearTimeout(this.passwordConfirmTimer);
    },

    updatePassword(password: string) {
      this.setState({ password });
      clearTimeout(this.passwordTimer);
      this.passwordTimer = setTimeout(this.validatePassword, DEBOUNCE);
    },
    updatePasswordConfirm(passwordConfirm: string) {
      this.setState({ passwordConfirm });
      clearTimeout(this.passwordConfirmTimer);
      this.passwordConfirmTimer = setTimeout(this.validatePasswordConfirm, DEBOUNCE);
    },
    validatePassword() {
      this.setState({ passwordStatus: statusOf(passwordError(this.state.password) === null) });
      // Correcting the first field can make the second one valid.
      if (this.state.passwordConfirmStatus !== null) this.validatePasswordConfirm();
    },
    validatePasswordConfirm() {
      this.setState({ passwordConfirmStatus: statusOf(this.error() === null) });
    },

    /** Why the password cannot be sent, as an alert text; null if it can. */
    error(): string | null {
      const { password, passwordConfirm } = this.state;
      const isRepeated = password === passwordConfirm;
      return passwordError(password) ?? (isRepeated ? null : '비밀번호가 일치하지 않습니다.');
    },
    /** Whether both fields are marked as valid. The icons update with a delay, so this checks again. */
    validate(): boolean {
      const { passwordStatus, passwordConfirmStatus } = this.state;
      const areValid = passwordStatus === 'valid' && passwordConfirmStatus === 'valid';
      return areValid && this.error() === null;
    },

    submit() {
      nodeIndex.actions.log('button_pressed:done');
      const error = this.error();
      if (error !== null) {
        showMessageAlert('', error);
        return;
      }
      submitOnce(
        this,
        () => send(this.state.password),
        status => onResponse(status, this),
      );
    },
  });
}

interface Props {
  page: ReturnType<typeof makeNewPasswordForm>;
  title: string;
  guide: string;
  /** If true, icons in the fields show whether the password is valid. Otherwise an alert does, after "완료". */
  showsStatus?: boolean;
}

const passwordField = {
  secureTextEntry: true,
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  clearButtonMode: 'never',
  enablesReturnKeyAutomatically: true,
} as const;

/** Asks for a new password and its confirmation. */
export function NewPasswordView({ page, title, guide, showsStatus = false }: Props) {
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
}
