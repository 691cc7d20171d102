import { apiClient } from '../core/apiClient';

/** A mobile number as the server knows it; the calling code without its "+". */
export interface MobileNumber {
  countryCallingCode: string;
  mobileNumber: string;
}

/** Whether the server agrees, and why not. */
export interface Verdict {
  success: boolean;
  errorCode: string | null;
}

type NumberRequest = 'sendConfirmationNumber' | 'sendSignupConfirmationNumber';

async function askForSms(request: NumberRequest, phone: MobileNumber): Promise<Verdict> {
  const { login } = await apiClient.query<{ login: Record<NumberRequest, Verdict> }>([
    `login {${request}(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}`,
    phone.countryCallingCode,
    phone.mobileNumber,
  ]);
  return login[request];
}

/** Sends an SMS with the number that lets a user in. */
export function sendConfirmationNumber(phone: MobileNumber): Promise<Verdict> {
  return askForSms('sendConfirmationNumber', phone);
}

/** Sends an SMS with the number that makes an account. */
export function sendSignupConfirmationNumber(phone: MobileNumber): Promise<Verdict> {
  return askForSms('sendSignupConfirmationNumber', phone);
}

export async function checkSignupConfirmationNumber(
  phone: MobileNumber,
  confirmationNumber: string,
): Promise<boolean> {
  const { login } = await apiClient.query<{ login: { checkSignupConfirmationNumber: boolean } }>([
    'login {checkSignupConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?)}',
    phone.countryCallingCode,
    phone.mobileNumber,
    confirmationNumber,
  ]);
  return login.checkSignupConfirmationNumber;
}

/** Whether a new user may take this id. */
export async function validateNewLogin(id: string): Promise<Verdict> {
  const { login } = await apiClient.query<{ login: { validateNewLogin: Verdict } }>([
    'login {validateNewLogin(login: ?) {success errorCode}}',
    id,
  ]);
  return login.validateNewLogin;
}
