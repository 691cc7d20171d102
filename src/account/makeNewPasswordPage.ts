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

/** What differs between the pages that take a new password. */
export interface Occasion<Props> {
  title: string;
  guide: string;
  /** The fields tell at once whether the password will do. Otherwise an alert does, after "완료". */
  hasMarks: boolean;
  send: (newPassword: string, props: Props) => Promise<string>;
  /** What the user reads after the answers that mean: the account has a password now. */
  texts: Record<string, string>;
  log?: (status: string) => void;
  /** So many pages go after any answer, this one and those that led to it. */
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
  occasion: Occasion<Props>,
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
      // Whoever corrects the first field need not touch the second one again.
      if (this.state.passwordConfirmStatus !== null) this.validatePasswordConfirm();
    },
    validatePasswordConfirm() {
      this.setState({ passwordConfirmStatus: statusOf(this.fault() === null) });
    },

    /** What keeps the password from being sent, as an alert says it. */
    fault(): string | null {
      const { password, passwordConfirm } = this.state;
      const isRepeated = password === passwordConfirm;
      return passwordError(password) ?? (isRepeated ? null : '비밀번호가 일치하지 않습니다.');
    },
    /** Whether both marks are good, and still true. */
    validate(): boolean {
      const { passwordStatus, passwordConfirmStatus } = this.state;
      const areMarked = passwordStatus === 'valid' && passwordConfirmStatus === 'valid';
      return areMarked && this.fault() === null;
    },

    submit() {
      nodeIndex.actions.log('button_pressed:done');
      const fault = this.fault();
      if (fault !== null) {
        showMessageAlert('', fault);
        return;
      }
      const { texts, pages } = occasion;
      submitOnce(
        this,
        () => occasion.send(this.state.password, props),
        status => {
          occasion.log?.(status);
          if (status in texts) updateViewer({ passwordStatus: 'set' });
          return () => showStatusAlert(status, texts[status], () => leaveForm(this, pages));
        },
      );
    },
  });
}
