import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { leaveForm } from '../shell/sendForm';
import type { InputStatus } from '../ui/form/InputStatusIcon';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { passwordError } from './passwordError';
import { showStatusAlert } from './showStatusAlert';
import { submitOnce } from './submitOnce';
import { updateViewer } from './updateViewer';

/** What differs between the pages that set a new password. */
export interface PasswordPageOptions<Props> {
  title: string;
  guide: string;
  /** If true, icons in the fields show whether the password is valid. Otherwise an alert does, after "완료". */
  showsStatus: boolean;
  send: (newPassword: string, props: Props) => Promise<string>;
  /** The texts for responses after which the account has a password. */
  texts: Record<string, string>;
  log?: (status: string) => void;
  /** How many pages close after any response: this one and those before it. */
  pages: number;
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

export function makeNewPasswordPage<Props extends object>(
  options: PasswordPageOptions<Props>,
  props: NoInfer<Props>,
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
      const { texts, pages } = options;
      submitOnce(
        this,
        () => options.send(this.state.password, props),
        status => {
          options.log?.(status);
          if (status in texts) updateViewer({ passwordStatus: 'set' });
          return () => showStatusAlert(status, texts[status], () => leaveForm(this, pages));
        },
      );
    },
  });
}
