import { showAlert } from '../platform/alert';
import { errorTexts } from '../util/errorTexts';
import { login } from './loginNode';
import { toQueryError } from './QueryError';

/** Tells that something the user asked for has failed. `closed` follows once that has been read. */
export function showFailureAlert(error: unknown, closed = () => {}): void {
  if (toQueryError(error).type === 'ACCESS_ERROR') {
    const { heading, message } = errorTexts('ACCESS_ERROR');
    const logIn = () => {
      closed();
      void login.logInAgain();
    };
    showAlert(heading, message, [
      { text: '취소', style: 'cancel', onPress: closed },
      { text: '로그인하기', onPress: logIn },
    ]);
  } else {
    const { heading, message } = errorTexts('NETWORK_ERROR');
    showAlert(heading, message, [{ text: '확인', onPress: closed }]);
  }
}
