import { showAlert } from '../platform/alert';
import { errorTexts } from '../ui/errorTexts';
import { login } from './loginNode';
import { failureOf } from './QueryError';

/** Tells that something the user asked for has failed. */
export function showFailureAlert(error: unknown): void {
  if (failureOf(error).type === 'ACCESS_ERROR') {
    const { heading, message } = errorTexts('ACCESS_ERROR');
    showAlert(heading, message, [
      { text: '취소', style: 'cancel' },
      { text: '로그인하기', onPress: () => void login.logInAgain() },
    ]);
  } else {
    const { heading, message } = errorTexts('NETWORK_ERROR');
    showAlert(heading, message);
  }
}
