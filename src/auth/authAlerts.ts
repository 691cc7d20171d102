import type { PageHooks } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { showAlert } from '../platform/alert';
import { isOnTop } from '../shell/routes/isOnTop';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { AlertMessage } from '../ui/popups/messageAlert';
import type { NumberField } from './ConfirmationNumberForm';

const checkConnection = '연결상태 확인 후 다시 시도해주세요.';
const unexpected: AlertMessage = [
  '예기치 못한 에러가 발생했습니다.',
  '문제가 계속되면 누비코 고객센터로 문의하세요.',
];

const texts: Record<string, AlertMessage> = {
  NETWORK_TIMEOUT: ['네트워크 연결이 불안정합니다.', checkConnection],
  NETWORK_ERROR: ['네트워크 에러가 발생했습니다.', checkConnection],
  SERVER_DOWN: ['지금은 시스템 점검 중입니다.', '잠시 기다린 후에 다시 시도해주세요.'],
  SERVER_ERROR: unexpected,
};

/** Shows why a request of the signup failed. */
export function showSignupFailure(error: unknown, onClose?: () => void): void {
  const [title, message] = texts[toQueryError(error).type] ?? unexpected;
  showMessageAlert(title, message, onClose);
}

/** Shows why a request of the login failed. Errors without a text are shown by their type. */
export function showLoginFailure(error: unknown, onClose?: () => void): void {
  const { type } = toQueryError(error);
  const [title, message] = texts[type] ?? [type];
  showMessageAlert(title, message, onClose);
}

/** Says that the confirmation number is wrong, and lets the user correct it. */
export function showWrongNumberAlert(page: NumberField): void {
  showMessageAlert('', '인증번호가 틀렸습니다. 전송된 문자를 정확히 입력하세요.', () => {
    nodeIndex.actions.log('button_pressed:confirm');
    // Under the alert, a number from an SMS may have opened the next page.
    if (isOnTop(page)) page.confirmationNumberRef.current?.focus();
  });
}

/** Asks before going back, since that requires another SMS. `event` names the buttons in usage events. */
export function confirmBack(page: PageHooks, event: string): void {
  const { actions, routes } = nodeIndex;
  actions.log('alert_shown:confirm_back');
  const leave = () => {
    actions.log(`${event}:confirm`);
    if (isOnTop(page)) routes.rootBack(); // the next page may have opened in the meantime
  };
  showAlert(
    '',
    '전화번호 입력 화면으로 돌아가면 인증번호가 새로 전송됩니다. 이전 화면으로 돌아가시겠습니까?',
    [
      { text: '취소', style: 'cancel', onPress: () => actions.log(`${event}:cancel`) },
      { text: '확인', onPress: leave },
    ],
    { cancelable: true },
  );
}
