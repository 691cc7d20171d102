import { showAlert } from '../platform/alert';
import { errorTexts } from '../util/errorTexts';
import { login } from './loginNode';
import { toQueryError } from './QueryError';

/** Shows an alert for an action that has failed. `onClosed` runs when the user presses one of its buttons. */
export function showFailureAlert(error: unknown, onClosed = () => {}): void {
  if (toQueryError(error).type === 'ACCESS_ERROR') {
    const { heading, message } = errorTexts('ACCESS_ERROR');
    const logIn = () => {
      onClosed();
      void login.logInAgain();
    };
    showAlert(heading, message, [
      { text: '취소', style: 'cancel', onPress: onClosed },
      { text: '로그인하기', onPress: logIn },
    ]);
  } else {
    const { heading, message } = errorTexts('NETWORK_ERROR');
    showAlert(heading, message, [{ text: '확인', onPress: onClosed }]);
  }
}
