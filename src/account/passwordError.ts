/** Why a password is not allowed, as an alert text; null if it is. */
export function passwordError(password: string): string | null {
  if (password.length < 8 || password.length > 20)
    return '비밀번호는 8자 이상 20자 이하여야 합니다.';
  const isMixed = /[a-z]/i.test(password) && /[\d!@#$%^&*()+=._-]/.test(password);
  return isMixed ? null : '비밀번호는 영문 알파벳과 숫자 혹은 특수문자로 구성돼야 합니다.';
}
