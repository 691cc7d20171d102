import type { QuitReason } from '../util/apiTypes';
import { convertBirthDate } from '../util/convertRecords';
import type { CalendarDate, LoginUserRecord } from '../util/records';
import { apiClient } from './apiClient';
import { login } from './loginNode';
import { toQueryError } from './QueryError';
import { beginRequest } from './staleRequests';

/** "OK", or why not: "ACCESS_ERROR" when the login has ended, "ERROR" when the server could not be asked. */
type Status = string;

/**
 * What the server says to a change. A change may hold though its answer got lost: `holds` asks the server
 * about it before anybody reads that it failed.
 */
async function statusOf(
  answer: Promise<Status>,
  holds: () => Promise<boolean> = async () => false,
): Promise<Status> {
  try {
    return await answer;
  } catch (error) {
    const { type } = toQueryError(error);
    if (type === 'ACCESS_ERROR') return type;
    return (await holds()) ? 'OK' : 'ERROR';
  }
}

/** For what the server says about a mobile number. */
const toStatus = ({ success, errorCode }: { success: boolean; errorCode: string | null }): Status =>
  success ? 'OK' : (errorCode ?? 'ERROR');

function checkPassword(password: string): Promise<Status> {
  const answer = apiClient.query(['me {checkPassword(password: ?)}', password]);
  return statusOf(answer.then(({ me }) => me.checkPassword));
}

const isPassword = async (password: string) => (await checkPassword(password)) === 'OK';

/** What the settings change about the viewer's account; a part of the `me` node. */
export const accountOperations = {
  setPassword(newPassword: string): Promise<Status> {
    const answer = apiClient.query(['me {setPassword(newPassword: ?)}', newPassword]);
    return statusOf(
      answer.then(({ me }) => me.setPassword),
      () => isPassword(newPassword),
    );
  },

  checkPassword,

  /** `handle` is the user's new name in links and mentions. */
  updateLogin(handle: string, password: string): Promise<Status> {
    const answer = apiClient.query(['me {updateLogin(login: ?, password: ?)}', handle, password]);
    return statusOf(
      answer.then(({ me }) => me.updateLogin),
      async () => (await login.findUserAtServer())?.login === handle,
    );
  },

  updatePassword(newPassword: string, password: string): Promise<Status> {
    const answer = apiClient.query([
      'me {updatePassword(newPassword: ?, password: ?)}',
      newPassword,
      password,
    ]);
    return statusOf(
      answer.then(({ me }) => me.updatePassword),
      () => isPassword(newPassword),
    );
  },

  sendUpdateMobileNumberConfirmationNumber(
    countryCallingCode: string,
    mobileNumber: string,
    password: string,
  ): Promise<Status> {
    const answer = apiClient.query([
      'me {sendUpdateMobileNumberConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, password: ?) {success errorCode}}',
      countryCallingCode,
      mobileNumber,
      password,
    ]);
    return statusOf(answer.then(({ me }) => toStatus(me.sendUpdateMobileNumberConfirmationNumber)));
  },

  updateMobileNumber(
    countryCallingCode: string,
    mobileNumber: string,
    confirmationNumber: string,
    password: string,
  ): Promise<Status> {
    const answer = apiClient.query([
      'me {updateMobileNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?, password: ?)  {success errorCode}}',
      countryCallingCode,
      mobileNumber,
      confirmationNumber,
      password,
    ]);
    return statusOf(
      answer.then(({ me }) => toStatus(me.updateMobileNumber)),
      async () => {
        const user = await login.findUserAtServer();
        return (
          user?.countryCallingCode === countryCallingCode && user.mobileNumber === mobileNumber
        );
      },
    );
  },

  sendPasswordResetConfirmationNumber(): Promise<Status> {
    const answer = apiClient.query(['me {sendPasswordResetConfirmationNumber}']);
    return statusOf(answer.then(({ me }) => me.sendPasswordResetConfirmationNumber));
  },

  checkPasswordResetConfirmationNumber(confirmationNumber: string): Promise<Status> {
    const answer = apiClient.query([
      'me {checkPasswordResetConfirmationNumber(confirmationNumber: ?)}',
      confirmationNumber,
    ]);
    return statusOf(answer.then(({ me }) => me.checkPasswordResetConfirmationNumber));
  },

  resetPassword(newPassword: string, confirmationNumber: string): Promise<Status> {
    const answer = apiClient.query([
      'me {resetPassword(newPassword: ?, confirmationNumber: ?)}',
      newPassword,
      confirmationNumber,
    ]);
    return statusOf(
      answer.then(({ me }) => me.resetPassword),
      () => isPassword(newPassword),
    );
  },

  sendQuitConfirmationNumber(): Promise<Status> {
    const answer = apiClient.query(['me {sendQuitConfirmationNumber}']);
    return statusOf(answer.then(({ me }) => me.sendQuitConfirmationNumber));
  },

  /** Closes the account: nobody is logged in then. `type` is the reason that the user chose. */
  quit(confirmationNumber: string, type: QuitReason, description: string): Promise<Status> {
    const answer = apiClient.query([
      'me {quit(confirmationNumber: ?, type: ?, description: ?)}',
      confirmationNumber,
      type,
      description,
    ]);
    return statusOf(
      answer.then(({ me }) => me.quit),
      async () => (await login.findUserAtServer()) === null,
    );
  },

  /** Fails when the server has not taken it. */
  async updateUserInfo(
    gender: LoginUserRecord['gender'],
    birthDate: CalendarDate,
    blockExternalSearch: boolean,
  ): Promise<void> {
    const isCurrent = beginRequest();
    const answer = await apiClient.query([
      'me {updateUserInfo(gender: ?, birthYear: ?, birthMonth: ?, birthDay: ?, blockExternalSearch: ?) {gender birthDate blockExternalSearch}}',
      gender,
      birthDate.year,
      birthDate.month,
      birthDate.day,
      blockExternalSearch,
    ]);
    const info = answer.me.updateUserInfo;
    const date = convertBirthDate(info.birthDate);
    if (!isCurrent()) return;
    login.updateUser({
      gender: info.gender,
      blockExternalSearch: info.blockExternalSearch,
      ...(date && { birthDate: date }),
    });
  },
};
