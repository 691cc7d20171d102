import type { Asker, Resolvers } from './asker';
import { ServiceError } from './asker';
import { sameNumber } from './confirmations';
import type { StoredUser } from './data/users';
import { findByPhone, isConfirmed, isCutShort, loginFault, successAnswer } from './login';

/** The viewer's account and settings. */

function accessed({ viewer }: Asker): StoredUser {
  if (viewer === null) throw new ServiceError('ACCESS_ERROR', '로그인이 필요합니다.');
  return viewer;
}

const setting =
  (
    key:
      | 'pushNotificationEnabledLike'
      | 'pushNotificationEnabledCommentOrMention'
      | 'pushNotificationEnabledFollow'
      | 'pushNotificationEnabledZoneMasterRanking'
      | 'pushNotificationEnabledEvent'
      | 'tmapSyncEnabled'
      | 'tablingSyncEnabled',
  ) =>
  (_: unknown, { enabled }: { enabled: boolean }, asker: Asker) => {
    accessed(asker)[key] = enabled;
    return true;
  };

type Phone = { countryCallingCode: string; mobileNumber: string; password: string };
type Confirmed = { confirmationNumber: string };

/** Why this number cannot become the viewer's; null when it can. */
function mobileNumberFault(asker: Asker, { password, ...phone }: Phone): string | null {
  const user = accessed(asker);
  if (user.password !== null && user.password !== password) return 'WRONG_PASSWORD';
  if (isCutShort(phone)) return 'INVALID_MOBILE_NUMBER';
  return findByPhone(asker.world, phone) === null ? null : 'MOBILE_NUMBER_ALREADY_IN_USE';
}

export const meResolvers: Resolvers = {
  MeArea: {
    setPassword(_: unknown, { newPassword }: { newPassword: string }, asker: Asker) {
      const user = accessed(asker);
      if (user.password !== null) return 'PASSWORD_ALREADY_SET';
      user.password = newPassword;
      return 'OK';
    },
    checkPassword: (_: unknown, { password }: { password: string }, asker: Asker) =>
      accessed(asker).password === password ? 'OK' : 'WRONG_PASSWORD',
    updatePassword(
      _: unknown,
      { newPassword, password }: { newPassword: string; password: string },
      asker: Asker,
    ) {
      const user = accessed(asker);
      if (user.password !== password) return 'WRONG_PASSWORD';
      user.password = newPassword;
      return 'OK';
    },

    sendPasswordResetConfirmationNumber(_: unknown, __: unknown, asker: Asker) {
      asker.confirmations.send('password', accessed(asker).mobileNumber);
      return 'OK';
    },
    checkPasswordResetConfirmationNumber: (
      _: unknown,
      { confirmationNumber }: Confirmed,
      asker: Asker,
    ) =>
      isConfirmed(asker, 'password', accessed(asker), confirmationNumber)
        ? 'OK'
        : 'WRONG_CONFIRMATION_NUMBER',
    resetPassword(
      _: unknown,
      { newPassword, confirmationNumber }: Confirmed & { newPassword: string },
      asker: Asker,
    ) {
      const user = accessed(asker);
      if (!isConfirmed(asker, 'password', user, confirmationNumber)) {
        return 'WRONG_CONFIRMATION_NUMBER';
      }
      asker.confirmations.useUp('password', user.mobileNumber);
      user.password = newPassword;
      return 'OK';
    },

    updateLogin(
      _: unknown,
      { login, password }: { login: string; password: string },
      asker: Asker,
    ) {
      const user = accessed(asker);
      if (user.password !== password) return 'NOT_VALID_PASSWORD';
      if (user.login === login) return 'SAME_AS_OLD_LOGIN';
      if (loginFault(asker.world, login) !== null) return 'NOT_VALID_LOGIN';
      user.login = login;
      return 'OK';
    },

    sendUpdateMobileNumberConfirmationNumber(_: unknown, phone: Phone, asker: Asker) {
      const fault = mobileNumberFault(asker, phone);
      if (fault === null) asker.confirmations.send('mobile', phone.mobileNumber);
      return successAnswer(fault);
    },
    updateMobileNumber(
      _: unknown,
      { confirmationNumber, ...phone }: Phone & Confirmed,
      asker: Asker,
    ) {
      const fault = mobileNumberFault(asker, phone);
      if (fault !== null) return successAnswer(fault);
      const { confirmations } = asker;
      if (!confirmations.isGood('mobile', phone.mobileNumber, confirmationNumber)) {
        const expired = confirmations.sent.some(
          ({ purpose, mobileNumber, number }) =>
            purpose === 'mobile' &&
            number === confirmationNumber &&
            sameNumber(mobileNumber, phone.mobileNumber),
        );
        return successAnswer(expired ? 'CONFIRMATION_NUMBER_EXPIRED' : 'WRONG_CONFIRMATION_NUMBER');
      }
      confirmations.useUp('mobile', phone.mobileNumber);
      Object.assign(accessed(asker), {
        countryCallingCode: phone.countryCallingCode,
        mobileNumber: nationalNumber(phone.mobileNumber),
      });
      return successAnswer(null);
    },

    sendQuitConfirmationNumber(_: unknown, __: unknown, asker: Asker) {
      asker.confirmations.send('quit', accessed(asker).mobileNumber);
      return 'OK';
    },
    quit(_: unknown, { confirmationNumber }: Confirmed, asker: Asker) {
      const user = accessed(asker);
      if (!isConfirmed(asker, 'quit', user, confirmationNumber)) return 'WRONG_CONFIRMATION_NUMBER';
      asker.confirmations.useUp('quit', user.mobileNumber);
      user.account = 'closed';
      return 'OK';
    },

    updateUserInfo(
      _: unknown,
      info: {
        gender: StoredUser['gender'];
        birthYear: number;
        birthMonth: number;
        birthDay: number;
        blockExternalSearch: boolean;
      },
      asker: Asker,
    ) {
      const { gender, blockExternalSearch } = info;
      const birthDate = dateText(info.birthYear, info.birthMonth, info.birthDay);
      return Object.assign(accessed(asker), { gender, birthDate, blockExternalSearch });
    },

    reviewRequestShown(_: unknown, __: unknown, asker: Asker) {
      const { headers } = asker;
      Object.assign(accessed(asker), {
        reviewRequestedOs: String(headers.os ?? ''),
        reviewRequestedAppVersion: String(headers['app-version'] ?? ''),
      });
      return true;
    },
    updatePushNotifictionStatus: () => true,
    updateDeviceToken(_: unknown, { token }: { token: string }) {
      if (token !== 'preview') console.log(`Push token: ${token}`); // for a push that is sent by hand
      return true;
    },
    updatePushNotificationEnabledLike: setting('pushNotificationEnabledLike'),
    updatePushNotificationEnabledCommentOrMention: setting(
      'pushNotificationEnabledCommentOrMention',
    ),
    updatePushNotificationEnabledFollow: setting('pushNotificationEnabledFollow'),
    updatePushNotificationEnabledZoneMasterRanking: setting(
      'pushNotificationEnabledZoneMasterRanking',
    ),
    updatePushNotificationEnabledEvent: setting('pushNotificationEnabledEvent'),
    tmapSyncEnabled: (_: unknown, __: unknown, { viewer }: Asker) =>
      viewer?.tmapSyncEnabled ?? false,
    tablingSyncEnabled: (_: unknown, __: unknown, { viewer }: Asker) =>
      viewer?.tablingSyncEnabled ?? false,
    updateTmapSync: setting('tmapSyncEnabled'),
    updateTablingSync: setting('tablingSyncEnabled'),
  },
};

export function dateText(year: number, month: number, day: number): string {
  return [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-');
}

/** National digits with the leading 0, however they were typed. */
export function nationalNumber(mobileNumber: string): string {
  return `0${mobileNumber.replaceAll(/\D/g, '').replace(/^0+/, '')}`;
}
