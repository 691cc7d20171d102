import type { PageHooks } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { showAlert } from '../platform/alert';
import { isOnTop } from '../shell/routes/isOnTop';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { Verify } from './makeConfirmationNumberForm';

interface Purpose {
  /** Whether the number is right. */
  check: (confirmationNumber: string) => Promise<boolean>;
  /** Asked after a failure or a refusal: whether the server has taken the number all the same. */
  isDoneAnyway?: () => Promise<boolean>;
  /** What follows a right number, unless the user has left the page. */
  goOn?: (confirmationNumber: string) => void;
  showFailure: (error: unknown, confirmed: () => void) => void;
  /** The names of usage events. */
  events: { wrong: string; wrongAlert: string; failureAlert: string };
}

const logConfirm = () => nodeIndex.actions.log('button_pressed:confirm');

/** How a number is judged that lets somebody in, as a new user or as one who has an account. */
export function verifyConfirmationNumber(purpose: Purpose): Verify {
  const { actions } = nodeIndex;
  const { events } = purpose;

  return async (confirmationNumber, page) => {
    const right = { isRight: true, goOn: () => purpose.goOn?.(confirmationNumber) };
    let explain = () => {
      actions.log(`alert_shown:${events.wrongAlert}`);
      showMessageAlert('', '인증번호가 틀렸습니다. 전송된 문자를 정확히 입력하세요.', () => {
        logConfirm();
        // A number from an SMS may have opened the next page under the alert.
        if (isOnTop(page)) page.confirmationNumberRef.current?.focus();
      });
    };
    try {
      if (await purpose.check(confirmationNumber)) return right;
      actions.log(events.wrong);
    } catch (error) {
      actions.error(`login_error:${toQueryError(error).type}`);
      explain = () => {
        actions.log(`alert_shown:${events.failureAlert}`);
        purpose.showFailure(error, logConfirm);
      };
    }
    return (await purpose.isDoneAnyway?.()) ? right : { isRight: false, goOn: explain };
  };
}

/** Asks before the user goes back to where the next number is sent. `event` names the buttons. */
export function confirmBack(page: PageHooks, event: string): void {
  const { actions, routes } = nodeIndex;
  actions.log('alert_shown:confirm_back');
  const leave = () => {
    actions.log(`${event}:confirm`);
    if (isOnTop(page)) routes.rootBack(); // the next page may have come meanwhile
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
