/**
 * The type of an error. A type that contains a blank is itself the heading that the user sees. The server
 * may send other types, which are shown with its own message.
 */
export type ErrorType =
  | 'NETWORK_TIMEOUT'
  | 'NETWORK_ERROR'
  | 'SERVER_DOWN'
  | 'SERVER_ERROR'
  | 'LOCATION_ERROR'
  | 'ACCESS_ERROR'
  | 'USER_NOT_FOUND'
  | 'REFUSED'
  | 'UNAVAILABLE'
  | `${string} ${string}`;

/** The status of a request. After a failure it is the type of the error. */
export type LoadingStatus = 'LOADING' | 'LOADED' | ErrorType;

const retryLater = '잠시 기다린 후에 다시 시도해주세요.';

const texts: Partial<Record<ErrorType, [heading: string, message: string]>> = {
  NETWORK_TIMEOUT: ['네트워크 연결이 불안정합니다.', retryLater],
  NETWORK_ERROR: ['네트워크 에러가 발생했습니다.', '연결상태 확인 후 다시 시도해주세요.'],
  SERVER_DOWN: ['지금은 시스템 점검 중입니다.', retryLater],
  SERVER_ERROR: [
    '예기치 못한 에러가 발생했습니다.',
    '문제가 계속되면 누비코 고객센터로 문의하세요.',
  ],
  LOCATION_ERROR: ['현재 위치를 확인할 수 없습니다.', '앱의 위치 권한을 켜주세요.'],
  ACCESS_ERROR: ['앱에서 로그아웃 되었습니다.', '다시 로그인을 해주세요.'],
  UNAVAILABLE: ['조회할 수 없는 리뷰입니다.', ''],
  USER_NOT_FOUND: ['존재하지 않는 사용자입니다', '탈퇴했거나 아이디를 바꾼 사용자일 수 있습니다.'],
};

/** The heading and the message of an error. For an unknown type the message is that of the server. */
export function errorTexts(errorType: ErrorType, errorMessage = '') {
  const [heading, message] = texts[errorType] ?? [errorType, errorMessage];
  return { heading, message };
}
