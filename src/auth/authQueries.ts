import { apiClient } from '../core/apiClient';

/** A mobile number, with its country calling code without "+". */
export interface MobileNumber {
  countryCallingCode: string;
  mobileNumber: string;
}

/** Whether the server accepts a value, and why not. */
export interface CheckResult {
  success: boolean;
  errorCode: string | null;
}

/** Sends an SMS with the number to log in. */
export async function sendConfirmationNumber(phone: MobileNumber): Promise<CheckResult> {
  const { login } = await apiClient.query([
    'login {sendConfirmationNumber(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}',
    phone.countryCallingCode,
    phone.mobileNumber,
  ]);
  return login.sendConfirmationNumber;
}

/** Sends an SMS with the number to sign up. */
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

/** Checks whether a new user can have this id. */
export async function validateNewLogin(id: string): Promise<CheckResult> {
  const { login } = await apiClient.query([
    'login {validateNewLogin(login: ?) {success errorCode}}',
    id,
  ]);
  return login.validateNewLogin;
}
