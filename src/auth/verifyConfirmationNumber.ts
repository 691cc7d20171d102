import type { PageHooks } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { showAlert } from '../platform/alert';
import { isOnTop } from '../shell/routes/isOnTop';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { Verify } from './ConfirmationNumberForm';

interface Purpose {
  /** Resolves to true if the number is right. */
  check: (confirmationNumber: string) => Promise<boolean>;
  /** Called after an error or a wrong number, in case the server has accepted the number nevertheless. */
  isAlreadyDone?: () => Promise<boolean>;
  /** Called after a right number, unless the user has left the page. */
  openNextPage?: (confirmationNumber: string) => void;
  showFailure: (error: unknown, onClose: () => void) => void;
  events: { wrong: string; wrongAlert: string; failureAlert: string };
}

const logConfirm = () => nodeIndex.actions.log('button_pressed:confirm');

/** Verifies the number for a login or signup. */
export function verifyConfirmationNumber(purpose: Purpose): Verify {
  const { actions } = nodeIndex;
  const { events } = purpose;

  return async (confirmationNumber, page) => {
    const right = { isCorrect: true, showResult: () => purpose.openNextPage?.(confirmationNumber) };
    let showError = () => {
      actions.log(`alert_shown:${events.wrongAlert}`);
      showMessageAlert('', '인증번호가 틀렸습니다. 전송된 문자를 정확히 입력하세요.', () => {
        logConfirm();
        // Under the alert, a number from an SMS may have opened the next page.
        if (isOnTop(page)) page.confirmationNumberRef.current?.focus();
      });
    };
    try {
      if (await purpose.check(confirmationNumber)) return right;
      actions.log(events.wrong);
    } catch (error) {
      actions.error(`login_error:${toQueryError(error).type}`);
      showError = () => {
        actions.log(`alert_shown:${events.failureAlert}`);
        purpose.showFailure(error, logConfirm);
      };
    }
    return (await purpose.isAlreadyDone?.()) ? right : { isCorrect: false, showResult: showError };
  };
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
