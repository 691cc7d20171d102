import { convertBirthDate } from '../util/convertRecords';
import type { QuitReason } from '../util/questions';
import type { CalendarDate, LoginUserRecord } from '../util/records';
import { apiClient } from './apiClient';
import { startQuestion } from './lateAnswers';
import { login } from './loginNode';
import { failureOf } from './QueryError';

/**
 * Mostly "OK", else why not; "ACCESS_ERROR" when the login has ended, and "ERROR" when the server could not
 * be asked.
 */
type Status = string;

interface MobileNumberAnswer {
  success: boolean;
  errorCode: string | null;
}

/**
 * Gives back the one answer under `me`, or what a status makes when none comes. A change may hold though its
 * answer got lost: `holds` asks the server before anybody reads that it failed.
 */
async function answerOf<T>(
  answer: Promise<{ me: Record<string, T> }>,
  toAnswer: (status: Status) => T,
  holds: () => Promise<boolean> = async () => false,
): Promise<T> {
  try {
    return Object.values((await answer).me)[0] ?? toAnswer('ERROR');
  } catch (error) {
    const { type } = failureOf(error);
    if (type === 'ACCESS_ERROR') return toAnswer(type);
    return toAnswer((await holds()) ? 'OK' : 'ERROR');
  }
}

const statusOf = (
  answer: Promise<{ me: Record<string, Status> }>,
  holds?: () => Promise<boolean>,
) => answerOf(answer, status => status, holds);

const successOf = (
  answer: Promise<{ me: Record<string, MobileNumberAnswer> }>,
  holds?: () => Promise<boolean>,
) =>
  answerOf(
    answer,
    status => ({ success: status === 'OK', errorCode: status === 'OK' ? null : status }),
    holds,
  );

const isPassword = async (password: string) =>
  (await statusOf(apiClient.query(['me {checkPassword(password: ?)}', password]))) === 'OK';

/**
 * What the settings change about the viewer's account; a part of the `me` node. Every operation calls
 * back, whatever happens.
 */
export const accountOperations = {
  setPassword(newPassword: string, callback: (status: Status) => void): void {
    const answer = apiClient.query(['me {setPassword(newPassword: ?)}', newPassword]);
    void statusOf(answer, () => isPassword(newPassword)).then(callback);
  },

  checkPassword(password: string, callback: (status: Status, password: string) => void): void {
    void statusOf(apiClient.query(['me {checkPassword(password: ?)}', password])).then(status =>
      callback(status, password),
    );
  },

  /** `handle` is the user's new name in links and mentions. */
  updateLogin(
    handle: string,
    password: string,
    callback: (status: Status, handle: string) => void,
  ): void {
    const holds = async () => (await login.findUserAtServer())?.login === handle;
    void statusOf(
      apiClient.query(['me {updateLogin(login: ?, password: ?)}', handle, password]),
      holds,
    ).then(status => callback(status, handle));
  },

  updatePassword(newPassword: string, password: string, callback: (status: Status) => void): void {
    const answer = apiClient.query([
      'me {updatePassword(newPassword: ?, password: ?)}',
      newPassword,
      password,
    ]);
    void statusOf(answer, () => isPassword(newPassword)).then(callback);
  },

  sendUpdateMobileNumberConfirmationNumber(
    countryCallingCode: string,
    mobileNumber: string,
    password: string,
    callback: (success: boolean, errorCode: string | null) => void,
  ): void {
    void successOf(
      apiClient.query([
        'me {sendUpdateMobileNumberConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, password: ?) {success errorCode}}',
        countryCallingCode,
        mobileNumber,
        password,
      ]),
    ).then(({ success, errorCode }) => callback(success, errorCode));
  },

  updateMobileNumber(
    countryCallingCode: string,
    mobileNumber: string,
    confirmationNumber: string,
    password: string,
    callback: (success: boolean, errorCode: string | null) => void,
  ): void {
    const holds = async () => {
      const user = await login.findUserAtServer();
      return user?.countryCallingCode === countryCallingCode && user.mobileNumber === mobileNumber;
    };
    void successOf(
      apiClient.query([
        'me {updateMobileNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?, password: ?)  {success errorCode}}',
        countryCallingCode,
        mobileNumber,
        confirmationNumber,
        password,
      ]),
      holds,
    ).then(({ success, errorCode }) => callback(success, errorCode));
  },

  sendPasswordResetConfirmationNumber(callback: (status: Status) => void): void {
    void statusOf(apiClient.query(['me {sendPasswordResetConfirmationNumber}'])).then(callback);
  },

  checkPasswordResetConfirmationNumber(
    confirmationNumber: string,
    callback: (status: Status, confirmationNumber: string) => void,
  ): void {
    void statusOf(
      apiClient.query([
        'me {checkPasswordResetConfirmationNumber(confirmationNumber: ?)}',
        confirmationNumber,
      ]),
    ).then(status => callback(status, confirmationNumber));
  },

  resetPassword(
    newPassword: string,
    confirmationNumber: string,
    callback: (status: Status) => void,
  ): void {
    const answer = apiClient.query([
      'me {resetPassword(newPassword: ?, confirmationNumber: ?)}',
      newPassword,
      confirmationNumber,
    ]);
    void statusOf(answer, () => isPassword(newPassword)).then(callback);
  },

  sendQuitConfirmationNumber(callback: (status: Status) => void): void {
    void statusOf(apiClient.query(['me {sendQuitConfirmationNumber}'])).then(callback);
  },

  /**
   * Closes the account; `type` is the reason that the user chose. When nobody is logged in after a request
   * without an answer, it is closed.
   */
  quit(
    confirmationNumber: string,
    type: QuitReason,
    description: string,
    callback: (status: Status) => void,
  ): void {
    const answer = apiClient.query([
      'me {quit(confirmationNumber: ?, type: ?, description: ?)}',
      confirmationNumber,
      type,
      description,
    ]);
    void statusOf(answer, async () => (await login.findUserAtServer()) === null).then(callback);
  },

  updateUserInfo(
    gender: LoginUserRecord['gender'],
    birthDate: CalendarDate,
    blockExternalSearch: boolean,
    callback: (error?: unknown) => void,
  ): void {
    const isWanted = startQuestion();
    apiClient
      .query([
        'me {updateUserInfo(gender: ?, birthYear: ?, birthMonth: ?, birthDay: ?, blockExternalSearch: ?) {gender birthDate blockExternalSearch}}',
        gender,
        birthDate.year,
        birthDate.month,
        birthDate.day,
        blockExternalSearch,
      ])
      .then(answer => {
        const info = answer.me.updateUserInfo;
        const date = convertBirthDate(info.birthDate);
        if (isWanted()) {
          login.updateUser({
            gender: info.gender,
            blockExternalSearch: info.blockExternalSearch,
            ...(date && { birthDate: date }),
          });
        }
        callback();
      })
      .catch(callback);
  },
};
