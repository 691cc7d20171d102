import { createNode } from '../core/createNode';
import { useNode } from '../core/useNode';
import { os } from '../platform/os';
import { useAnnouncement } from '../platform/screenReader';
import { InputStatusIcon } from '../ui/form/InputStatusIcon';
import type { InputStatus } from '../ui/form/InputStatusIcon';
import { validateNewLogin } from './authQueries';

interface State {
  /** The id, trimmed. */
  login: string;
  loginInputStatus: InputStatus;
  /** Why the id is invalid, or that the network failed. */
  errorMessage: string;
}

const errorTexts: Record<string, string> = {
  RESERVED: '사용할 수 없는 아이디입니다.',
  UNAVAILABLE: '이미 사용중인 아이디입니다.',
  INVALID_CHARACTER: "영문 대소문자, 숫자, '_' 만을 사용할 수 있습니다.",
  TOO_SHORT: '아이디가 너무 짧습니다.',
  TOO_LONG: '아이디가 너무 깁니다.',
};
const RULES =
  "특수문자 %@#!^&*()는 사용할 수 없습니다. 3~20자의 영문 대소문자, 숫자, '_' 를 사용할 수 있습니다.";

const DEBOUNCE = 300;
const RETRY_DELAY = 3000;

/**
 * A user id that the server validates while it is typed. Results are ignored while `isCurrent` returns false.
 */
export function makeIdInput(isCurrent: () => boolean, login = '') {
  const state: State = { login, loginInputStatus: null, errorMessage: '' };
  return createNode({
    state,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,

    updateLogin(text: string) {
      this.setState({ login: text.trim(), loginInputStatus: null, errorMessage: '' });
      this.validateLoginAfter(DEBOUNCE);
    },
    validateLoginAfter(delay: number) {
      clearTimeout(this.timer);
      this.timer = setTimeout(() => void this.validateLogin(), delay);
    },
    async validateLogin(): Promise<void> {
      this.stop();
      const { login: validatedLogin } = this.state;
      const isUnchanged = () => validatedLogin === this.state.login && isCurrent();
      try {
        const { success, errorCode } = await validateNewLogin(validatedLogin);
        if (!isUnchanged()) return;
        this.setState({
          loginInputStatus: success ? 'valid' : 'invalid',
          errorMessage: success ? '' : (errorTexts[errorCode ?? ''] ?? RULES),
        });
      } catch {
        if (!isUnchanged() || this.state.loginInputStatus !== null) return;
        // Retries, since the user cannot continue without a result and would not enter the same id again.
        this.setState({ errorMessage: '네트워크 에러가 발생했습니다.' });
        this.validateLoginAfter(RETRY_DELAY);
      }
    },
    stop() {
      clearTimeout(this.timer);
    },
  });
}

/** For all fields in which a user id is entered. */
export const idFieldProps = {
  // Shows a keyboard with Latin letters. On Android only `visible-password` guarantees them.
  keyboardType: os === 'ios' ? 'ascii-capable' : 'visible-password',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'username-new',
  autoFocus: true,
} as const;

/** Shows whether the server accepts the id. */
export function IdStatusIcon({ id }: { id: ReturnType<typeof makeIdInput> }) {
  const { login, loginInputStatus, errorMessage } = useNode(id);
  useAnnouncement(errorMessage);
  const isChecking = login !== '' && loginInputStatus === null && errorMessage === '';
  return <InputStatusIcon status={loginInputStatus} isChecking={isChecking} />;
}
