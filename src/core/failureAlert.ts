import { showAlert } from '../platform/alert';
import { login } from './loginNode';
import { failureOf } from './QueryError';

/** Tells that something the user asked for has failed. */
export function showFailureAlert(error: unknown): void {
  if (failureOf(error).type === 'ACCESS_ERROR') {
    showAlert('앱에서 로그아웃 되었습니다.', '다시 로그인을 해주세요.', [
      { text: '취소', style: 'cancel' },
      { text: '로그인하기', onPress: login.checkLoginStatus },
    ]);
  } else {
    showAlert('네트워크 에러가 발생했습니다.', '연결상태 확인 후 다시 시도해주세요.');
  }
}
