/*
 * Lets the signed-in viewer manage the account: password, handle, phone number, personal details,
 * notification settings and closing the account. Nearly all of these go through requireViewer and
 * then change the user record in place, so the next request sees the new values. Sensitive changes
 * take two requests, one that sends a confirmation number for a purpose and one that checks it,
 * marks it as used and applies the change. Wrong input comes back as a code, while a missing
 * viewer throws.
 */
import type { Context, Resolvers } from './context';
import { sameNumber } from './confirmations';
import type { StoredUser } from './data/users';
import { findByPhone, isConfirmed, isTooShort, loginError, successResult } from './login';
import { ServiceError } from './ServiceError';

/** The viewer's account and settings. */

function requireViewer({ viewer }: Context): StoredUser {
  // Throwing ends the resolver before it changes anything, so callers can use the result without a
  // null check.
  if (viewer === null) throw new ServiceError('ACCESS_ERROR', '로그인이 필요합니다.');
  return viewer;
}

/**
 * Builds one resolver for each setting. The union lists boolean fields of the user, so a new
 * switch needs its key here as well as an entry in the resolvers.
 */
const makeSetter =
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
  (_: unknown, { enabled }: { enabled: boolean }, context: Context) => {
    requireViewer(context)[key] = enabled;
    return true;
  };

/**
 * `password` is the viewer's current one, sent along to authorise a change of number.
 */
type Phone = { countryCallingCode: string; mobileNumber: string; password: string };
type ConfirmationArgs = { confirmationNumber: string };

/** The error code if the viewer cannot change to this number; null if they can. */
function mobileNumberError(context: Context, { password, ...phone }: Phone): string | null {
  // The password is tested first, so a caller with a wrong one does not learn whether the number
  // is in use. A viewer without a password passes that test. The viewer's own present number
  // counts as in use too, because findByPhone searches all users.
  const user = requireViewer(context);
  if (user.password !== null && user.password !== password) return 'WRONG_PASSWORD';
  if (isTooShort(phone)) return 'INVALID_MOBILE_NUMBER';
  return findByPhone(context.world, phone) === null ? null : 'MOBILE_NUMBER_ALREADY_IN_USE';
}

export const meResolvers: Resolvers = {
  MeArea: {
    setPassword(_: unknown, { newPassword }: { newPassword: string }, context: Context) {
      const user = requireViewer(context);
      // Sets a first password only. Replacing one takes the old password in updatePassword or a
      // confirmation number in resetPassword.
      if (user.password !== null) return 'PASSWORD_ALREADY_SET';
      user.password = newPassword;
      return 'OK';
    },
    // A viewer who has no password gets WRONG_PASSWORD, since null equals no string.
    checkPassword: (_: unknown, { password }: { password: string }, context: Context) =>
      requireViewer(context).password === password ? 'OK' : 'WRONG_PASSWORD',
    updatePassword(
      _: unknown,
      { newPassword, password }: { newPassword: string; password: string },
      context: Context,
    ) {
      const user = requireViewer(context);
      if (user.password !== password) return 'WRONG_PASSWORD';
      user.password = newPassword;
      return 'OK';
    },

    sendPasswordResetConfirmationNumber(_: unknown, __: unknown, context: Context) {
      context.confirmations.send('password', requireViewer(context).mobileNumber);
      return 'OK';
    },
    // Leaves the number unused on purpose of the flow: resetPassword receives it again and repeats
    // the check.
    checkPasswordResetConfirmationNumber: (
      _: unknown,
      { confirmationNumber }: ConfirmationArgs,
      context: Context,
    ) =>
      isConfirmed(context, 'password', requireViewer(context), confirmationNumber)
        ? 'OK'
        : 'WRONG_CONFIRMATION_NUMBER',
    resetPassword(
      _: unknown,
      { newPassword, confirmationNumber }: ConfirmationArgs & { newPassword: string },
      context: Context,
    ) {
      const user = requireViewer(context);
      // The number stands in for the old password, so this also works for a viewer who has
      // forgotten it or never set one. It is marked as used before the new password is stored, and
      // a wrong number changes nothing.
      if (!isConfirmed(context, 'password', user, confirmationNumber)) {
        return 'WRONG_CONFIRMATION_NUMBER';
      }
      context.confirmations.markUsed('password', user.mobileNumber);
      user.password = newPassword;
      return 'OK';
    },

    updateLogin(
      _: unknown,
      { login, password }: { login: string; password: string },
      context: Context,
    ) {
      const user = requireViewer(context);
      if (user.password !== password) return 'NOT_VALID_PASSWORD';
      if (user.login === login) return 'SAME_AS_OLD_LOGIN';
      // The exact reason from loginError is folded into a single code here. The comparison with
      // the old handle must come first, because loginError would find the viewer's own handle
      // taken.
      if (loginError(context.world, login) !== null) return 'NOT_VALID_LOGIN';
      user.login = login;
      return 'OK';
    },

    sendUpdateMobileNumberConfirmationNumber(_: unknown, phone: Phone, context: Context) {
      const error = mobileNumberError(context, phone);
      if (error === null) context.confirmations.send('mobile', phone.mobileNumber);
      return successResult(error);
    },
    updateMobileNumber(
      _: unknown,
      { confirmationNumber, ...phone }: Phone & ConfirmationArgs,
      context: Context,
    ) {
      // Repeats the checks of the sending step: between the two requests somebody else may have
      // taken the number, or the password may have changed.
      const error = mobileNumberError(context, phone);
      if (error !== null) return successResult(error);
      const { confirmations } = context;
      // Checks the new number rather than the stored one, which is why isConfirmed is not used and
      // its shortcut for test users does not apply.
      if (!confirmations.isValid('mobile', phone.mobileNumber, confirmationNumber)) {
        // Separates two failures. A confirmation number that was sent to this phone for this
        // purpose but is no longer valid counts as expired; one that was never sent there is
        // simply wrong.
        const expired = confirmations.sent.some(
          ({ purpose, mobileNumber, number }) =>
            purpose === 'mobile' &&
            number === confirmationNumber &&
            sameNumber(mobileNumber, phone.mobileNumber),
        );
        return successResult(expired ? 'CONFIRMATION_NUMBER_EXPIRED' : 'WRONG_CONFIRMATION_NUMBER');
      }
      confirmations.markUsed('mobile', phone.mobileNumber);
      // The new number is stored in its national form, so the record does not depend on how it was
      // typed.
      Object.assign(requireViewer(context), {
        countryCallingCode: phone.countryCallingCode,
        mobileNumber: nationalNumber(phone.mobileNumber),
      });
      return successResult(null);
    },

    sendQuitConfirmationNumber(_: unknown, __: unknown, context: Context) {
      context.confirmations.send('quit', requireViewer(context).mobileNumber);
      return 'OK';
    },
    quit(_: unknown, { confirmationNumber }: ConfirmationArgs, context: Context) {
      const user = requireViewer(context);
      if (!isConfirmed(context, 'quit', user, confirmationNumber))
        return 'WRONG_CONFIRMATION_NUMBER';
      context.confirmations.markUsed('quit', user.mobileNumber);
      // The user record stays in place with a closed account. The phone and handle therefore
      // remain taken, and signing up with that phone reports an account marked for deletion.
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
      context: Context,
    ) {
      const { gender, blockExternalSearch } = info;
      const birthDate = dateText(info.birthYear, info.birthMonth, info.birthDay);
      // Object.assign returns its target, so the answer is the updated viewer itself.
      return Object.assign(requireViewer(context), { gender, birthDate, blockExternalSearch });
    },

    reviewRequestShown(_: unknown, __: unknown, context: Context) {
      const { headers } = context;
      // A header that was not sent is stored as empty text, not as "undefined".
      Object.assign(requireViewer(context), {
        reviewRequestedOs: String(headers.os ?? ''),
        reviewRequestedAppVersion: String(headers['app-version'] ?? ''),
      });
      return true;
    },
    updatePushNotifictionStatus: () => true,
    updateDeviceToken(_: unknown, { token }: { token: string }) {
      // The token is printed and not stored.
      if (token !== 'preview') console.log(`Push token: ${token}`); // for sending a push by hand
      return true;
    },
    updatePushNotificationEnabledLike: makeSetter('pushNotificationEnabledLike'),
    updatePushNotificationEnabledCommentOrMention: makeSetter(
      'pushNotificationEnabledCommentOrMention',
    ),
    updatePushNotificationEnabledFollow: makeSetter('pushNotificationEnabledFollow'),
    updatePushNotificationEnabledZoneMasterRanking: makeSetter(
      'pushNotificationEnabledZoneMasterRanking',
    ),
    updatePushNotificationEnabledEvent: makeSetter('pushNotificationEnabledEvent'),
    // Reading the setting while signed out gives false, whereas changing it throws.
    tmapSyncEnabled: (_: unknown, __: unknown, { viewer }: Context) =>
      viewer?.tmapSyncEnabled ?? false,
    tablingSyncEnabled: (_: unknown, __: unknown, { viewer }: Context) =>
      viewer?.tablingSyncEnabled ?? false,
    updateTmapSync: makeSetter('tmapSyncEnabled'),
    updateTablingSync: makeSetter('tablingSyncEnabled'),
  },
};

/**
 * Months count from 1, unlike those of a Date: 1990, 3, 7 gives "1990-03-07". The year is not
 * padded.
 */
export function dateText(year: number, month: number, day: number): string {
  return [year, String(month).padStart(2, '0'), String(day).padStart(2, '0')].join('-');
}

/** The number as national digits with the leading 0, however it was typed. */
export function nationalNumber(mobileNumber: string): string {
  // "010-1234-5678" first becomes 01012345678, loses its leading zero, then gets exactly one back.
  // "10 1234 5678" ends up the same. Input without digits gives "0".
  return `0${mobileNumber.replaceAll(/\D/g, '').replace(/^0+/, '')}`;
}
