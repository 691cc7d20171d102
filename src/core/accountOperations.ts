import type { QuitReason } from '../util/apiTypes';
import { convertBirthDate } from '../util/convertRecords';
import type { CalendarDate, LoginUserRecord } from '../util/records';
import { apiClient } from './apiClient';
import { login } from './loginNode';
import { toQueryError } from './QueryError';
import { beginRequest } from './staleRequests';

/** "OK" or an error code: "ACCESS_ERROR" when the session has expired, "ERROR" when the request failed. */
type Status = string;

/**
 * Turns the response, or the error, into a status. The server may have made the change although the response
 * was lost, so `hasSucceeded` checks with the server before the change is reported as failed.
 */
async function resolveStatus(
  request: Promise<Status>,
  hasSucceeded: () => Promise<boolean> = async () => false,
): Promise<Status> {
  try {
    return await request;
  } catch (error) {
    const { type } = toQueryError(error);
    if (type === 'ACCESS_ERROR') return type;
    return (await hasSucceeded()) ? 'OK' : 'ERROR';
  }
}

/** For responses to changes of the mobile number. */
const toStatus = ({ success, errorCode }: { success: boolean; errorCode: string | null }): Status =>
  success ? 'OK' : (errorCode ?? 'ERROR');

function checkPassword(password: string): Promise<Status> {
  const request = apiClient.query(['me {checkPassword(password: ?)}', password]);
  return resolveStatus(request.then(({ me }) => me.checkPassword));
}

const isCurrentPassword = async (password: string) => (await checkPassword(password)) === 'OK';

/** The settings' changes to the viewer's account. They are part of the `me` node. */
export const accountOperations = {
  setPassword(newPassword: string): Promise<Status> {
    const request = apiClient.query(['me {setPassword(newPassword: ?)}', newPassword]);
    return resolveStatus(
      request.then(({ me }) => me.setPassword),
      () => isCurrentPassword(newPassword),
    );
  },

  checkPassword,

  /** `handle` is the user's new name in links and mentions. */
  updateLogin(handle: string, password: string): Promise<Status> {
    const request = apiClient.query(['me {updateLogin(login: ?, password: ?)}', handle, password]);
    return resolveStatus(
      request.then(({ me }) => me.updateLogin),
      async () => (await login.findUserAtServer())?.login === handle,
    );
  },

  updatePassword(newPassword: string, password: string): Promise<Status> {
    const request = apiClient.query([
      'me {updatePassword(newPassword: ?, password: ?)}',
      newPassword,
      password,
    ]);
    return resolveStatus(
      request.then(({ me }) => me.updatePassword),
      () => isCurrentPassword(newPassword),
    );
  },

  sendUpdateMobileNumberConfirmationNumber(
    countryCallingCode: string,
    mobileNumber: string,
    password: string,
  ): Promise<Status> {
    const request = apiClient.query([
      'me {sendUpdateMobileNumberConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, password: ?) {success errorCode}}',
      countryCallingCode,
      mobileNumber,
      password,
    ]);
    return resolveStatus(
      request.then(({ me }) => toStatus(me.sendUpdateMobileNumberConfirmationNumber)),
    );
  },

  updateMobileNumber(
    countryCallingCode: string,
    mobileNumber: string,
    confirmationNumber: string,
    password: string,
  ): Promise<Status> {
    const request = apiClient.query([
      'me {updateMobileNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?, password: ?)  {success errorCode}}',
      countryCallingCode,
      mobileNumber,
      confirmationNumber,
      password,
    ]);
    return resolveStatus(
      request.then(({ me }) => toStatus(me.updateMobileNumber)),
      async () => {
        const user = await login.findUserAtServer();
        return (
          user?.countryCallingCode === countryCallingCode && user.mobileNumber === mobileNumber
        );
      },
    );
  },

  sendPasswordResetConfirmationNumber(): Promise<Status> {
    const request = apiClient.query(['me {sendPasswordResetConfirmationNumber}']);
    return resolveStatus(request.then(({ me }) => me.sendPasswordResetConfirmationNumber));
  },

  checkPasswordResetConfirmationNumber(confirmationNumber: string): Promise<Status> {
    const request = apiClient.query([
      'me {checkPasswordResetConfirmationNumber(confirmationNumber: ?)}',
      confirmationNumber,
    ]);
    return resolveStatus(request.then(({ me }) => me.checkPasswordResetConfirmationNumber));
  },

  resetPassword(newPassword: string, confirmationNumber: string): Promise<Status> {
    const request = apiClient.query([
      'me {resetPassword(newPassword: ?, confirmationNumber: ?)}',
      newPassword,
      confirmationNumber,
    ]);
    return resolveStatus(
      request.then(({ me }) => me.resetPassword),
      () => isCurrentPassword(newPassword),
    );
  },

  sendQuitConfirmationNumber(): Promise<Status> {
    const request = apiClient.query(['me {sendQuitConfirmationNumber}']);
    return resolveStatus(request.then(({ me }) => me.sendQuitConfirmationNumber));
  },

  /** Closes the account, which also ends the session. `type` is the reason that the user chose. */
  quit(confirmationNumber: string, type: QuitReason, description: string): Promise<Status> {
    const request = apiClient.query([
      'me {quit(confirmationNumber: ?, type: ?, description: ?)}',
      confirmationNumber,
      type,
      description,
    ]);
    return resolveStatus(
      request.then(({ me }) => me.quit),
      async () => (await login.findUserAtServer()) === null,
    );
  },

  /** Rejects when the server has not saved the change. */
  async updateUserInfo(
    gender: LoginUserRecord['gender'],
    birthDate: CalendarDate,
    blockExternalSearch: boolean,
  ): Promise<void> {
    const isCurrent = beginRequest();
    const response = await apiClient.query([
      'me {updateUserInfo(gender: ?, birthYear: ?, birthMonth: ?, birthDay: ?, blockExternalSearch: ?) {gender birthDate blockExternalSearch}}',
      gender,
      birthDate.year,
      birthDate.month,
      birthDate.day,
      blockExternalSearch,
    ]);
    const info = response.me.updateUserInfo;
    const date = convertBirthDate(info.birthDate);
    if (!isCurrent()) return;
    login.updateUser({
      gender: info.gender,
      blockExternalSearch: info.blockExternalSearch,
      ...(date && { birthDate: date }),
    });
  },
};
