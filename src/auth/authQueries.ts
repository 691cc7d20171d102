import { apiClient } from '../core/apiClient';

/** A mobile number as the server knows it; the calling code without its "+". */
export interface MobileNumber {
  countryCallingCode: string;
  mobileNumber: string;
}

/** Whether the server agrees, and why not. */
export interface CheckResult {
  success: boolean;
  errorCode: string | null;
}

/** Sends an SMS with the number that lets a user in. */
export async function sendConfirmationNumber(phone: MobileNumber): Promise<CheckResult> {
  const { login } = await apiClient.query([
    'login {sendConfirmationNumber(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}',
    phone.countryCallingCode,
    phone.mobileNumber,
  ]);
  return login.sendConfirmationNumber;
}

/** Sends an SMS with the number that makes an account. */
export async function sendSignupConfirmationNumber(phone: MobileNumber): Promise<CheckResult> {
  const { login } = await apiClient.query([
    'login {sendSignupConfirmationNumber(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}',
    phone.countryCallingCode,
    phone.mobileNumber,
  ]);
  return login.sendSignupConfirmationNumber;
}

export async function checkSignupConfirmationNumber(
  phone: MobileNumber,
  confirmationNumber: string,
): Promise<boolean> {
  const { login } = await apiClient.query([
    'login {checkSignupConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?)}',
    phone.countryCallingCode,
    phone.mobileNumber,
    confirmationNumber,
  ]);
  return login.checkSignupConfirmationNumber;
}

/** Whether a new user may take this id. */
export async function validateNewLogin(id: string): Promise<CheckResult> {
  const { login } = await apiClient.query([
    'login {validateNewLogin(login: ?) {success errorCode}}',
    id,
  ]);
  return login.validateNewLogin;
}
