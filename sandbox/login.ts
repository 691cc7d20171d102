/*
 * Handles signing in and out, the checks before signing up, and the acceptance of the legal terms.
 * A login takes two requests: the first finds the user by phone and sends a confirmation number,
 * the second checks that number and writes the user's eid into the session. The phone lookup, the
 * confirmation check, the handle check and the result shape are exported, and the account settings
 * use them too. Expected failures are returned as error codes, null or false rather than thrown.
 */
import type { Context, Resolvers } from './context';
import { sameNumber, type Purpose } from './confirmations';
import { isTestUser, type StoredUser } from './data/users';
import type { World } from './data/world';

type Phone = { countryCallingCode: string; mobileNumber: string };

/**
 * Scans all users and returns the first match. The calling code must be equal as text, while
 * `sameNumber` compares the numbers. Suspended and closed accounts are found too, so callers have
 * to look at `account` themselves.
 */
export function findByPhone(world: World, phone: Phone): StoredUser | null {
  for (const user of world.users.values()) {
    if (
      user.countryCallingCode === phone.countryCallingCode &&
      sameNumber(user.mobileNumber, phone.mobileNumber)
    ) {
      return user;
    }
  }
  return null;
}

/** Whether the number is too short for an SMS to arrive. */
export const isTooShort = ({ mobileNumber }: Phone) =>
  mobileNumber.replaceAll(/\D/g, '').length < 7;

/** Whether the confirmation number is valid for this purpose. Test users can always use 0000. */
export function isConfirmed(
  context: Context,
  purpose: Purpose,
  user: StoredUser,
  confirmationNumber: string,
): boolean {
  // This is a check without side effects of its own; a caller that acts on the number calls
  // `markUsed` afterwards. The number is looked up under the user's stored mobile number, not
  // under what was typed.
  return (
    (isTestUser(user) && confirmationNumber === '0000') ||
    context.confirmations.isValid(purpose, user.mobileNumber, confirmationNumber)
  );
}

/**
 * Needs an entry for each account state. Null means that the user may log in.
 */
const accountErrors = {
  active: null,
  suspended: 'SUSPENDED_USER',
  closed: 'MARKED_TO_BE_DELETED_USER',
};

export function successResult(errorCode: string | null) {
  return { success: errorCode === null, errorCode };
}

/**
 * Entries must be in lower case, because loginError lowers the handle before it looks here.
 */
const reservedLogins = new Set(['admin', 'help', 'nuvico', 'policy', 'sandbox', 'support']);

/** The error code for a handle that is invalid or taken; null when it is free. */
export function loginError(world: World, login: string): string | null {
  // The first failing rule decides the code: "ab" is TOO_SHORT, "my-id" is INVALID_CHARACTER
  // because \w covers just ASCII letters, digits and the underscore, and "Admin" is RESERVED.
  if (login.length < 3) return 'TOO_SHORT';
  if (login.length > 20) return 'TOO_LONG';
  if (!/^\w+$/.test(login)) return 'INVALID_CHARACTER';
  if (reservedLogins.has(login.toLowerCase())) return 'RESERVED';
  // Handles that differ in case alone count as the same. Closed accounts stay in `world.users`, so
  // they keep their handles.
  const taken = [...world.users.values()].some(
    user => user.login.toLowerCase() === login.toLowerCase(),
  );
  return taken ? 'UNAVAILABLE' : null;
}

type Acceptance = 'serviceTermsAccepted' | 'privacyPolicyAccepted' | 'locationAgreementAccepted';

/**
 * Sets the flag on the viewer's user record. A signed-out viewer gets false and nothing changes.
 */
function accept({ viewer }: Context, acceptance: Acceptance): boolean {
  if (viewer === null) return false;
  viewer[acceptance] = true;
  return true;
}

/**
 * Links in these summaries must start with a slash: withLinks looks for that exact pattern and
 * puts the server's origin in front, so `/policy/terms` becomes `${origin}/policy/terms`.
 */
const serviceTermsSummary = `# 누비코 이용약관 요약

누비코는 직접 가본 곳의 솔직한 이야기를 나누는 서비스입니다.

리뷰와 사진의 권리는 쓴 사람에게 있습니다. 누비코는 서비스 안에서 그것을 보여 줄 수 있습니다.

대가를 받은 리뷰, 가보지 않고 쓴 리뷰, 다른 사람을 해치는 글은 숨기거나 지울 수 있습니다.

[이용약관 전문 보기](/policy/terms)`;

const privacyPolicySummary = `# 개인정보 처리방침 요약

가입할 때 휴대폰 번호, 이름, 성별, 생년월일을 받습니다. 다른 이용자에게는 이름과 아이디만 보입니다.

탈퇴하면 2주 뒤에 모든 정보를 지웁니다.

[개인정보 처리방침 전문 보기](/policy/privacy)`;

const locationAgreementSummary = `# 위치기반서비스 이용약관 요약

지금 있는 곳 근처의 장소를 찾는 데에만 위치를 씁니다. 위치 기록은 저장하지 않습니다.

위치 권한은 휴대폰 설정에서 언제든지 끌 수 있습니다.

[위치기반서비스 이용약관 전문 보기](/policy/location)`;

/** Makes the relative links of a summary point to this server. */
const withLinks =
  (summary: string) =>
  (_: unknown, __: unknown, { origin }: Context) =>
    summary.replaceAll('](/', `](${origin}/`);

export const loginResolvers: Resolvers = {
  Query: {
    // The trouble setting raises the minimum to 99.0.0, so that an ordinary app version counts as
    // too old.
    minimumAppVersion: (_: unknown, __: unknown, { trouble }: Context) =>
      trouble.appTooOld ? { version: '99.0.0', build: 999_999 } : { version: '1.0.0', build: 1 },
    holidays: (_: unknown, __: unknown, { world }: Context) => Object.values(world.holidays),
  },

  LoginArea: {
    checkStatus(_: unknown, __: unknown, { session, viewer }: Context) {
      // Clears the mark once the status has been asked for, so that an expired session is not
      // reported again.
      session.sessionExpired = false;
      return viewer;
    },

    sendConfirmationNumber(_: unknown, phone: Phone, { world, confirmations }: Context) {
      const user = findByPhone(world, phone);
      // Nothing is sent unless the account is active; the caller learns the reason from the code.
      const errorCode = user === null ? 'NOT_USER' : accountErrors[user.account];
      if (errorCode === null) confirmations.send('login', phone.mobileNumber);
      return successResult(errorCode);
    },

    checkConfirmationNumber(
      _: unknown,
      { confirmationNumber, ...phone }: Phone & { confirmationNumber: string },
      context: Context,
    ) {
      const user = findByPhone(context.world, phone);
      // An unknown phone, an inactive account and a wrong number all give null. The account is
      // checked again because it may have changed since the number was sent.
      if (user?.account !== 'active') return null;
      if (!isConfirmed(context, 'login', user, confirmationNumber)) return null;
      // Marked as used before the session gets its user, so that one confirmation number serves
      // one login.
      context.confirmations.markUsed('login', user.mobileNumber);
      context.session.userEid = user.eid;
      context.session.sessionExpired = false;
      return user;
    },

    logout(_: unknown, __: unknown, { session }: Context) {
      session.userEid = null;
      session.sessionExpired = false;
      return true;
    },

    acceptServiceTerms: (_: unknown, __: unknown, context: Context) =>
      accept(context, 'serviceTermsAccepted'),
    acceptPrivacyPolicy: (_: unknown, __: unknown, context: Context) =>
      accept(context, 'privacyPolicyAccepted'),
    acceptLocationAgreement: (_: unknown, __: unknown, context: Context) =>
      accept(context, 'locationAgreementAccepted'),

    sendSignupConfirmationNumber(_: unknown, phone: Phone, { world, confirmations }: Context) {
      const user = findByPhone(world, phone);
      // Closed has to be tested before the general case, since a closed account is also a stored
      // user and would otherwise be reported as ALREADY_USER. Suspended users do get ALREADY_USER.
      if (user?.account === 'closed') return successResult('MARKED_TO_BE_DELETED_USER');
      if (user !== null) return successResult('ALREADY_USER');
      if (isTooShort(phone)) return successResult('INVALID_MOBILE_NUMBER');
      confirmations.send('signup', phone.mobileNumber);
      return successResult(null);
    },

    // Does not mark the number as used, so this check does not spend it.
    checkSignupConfirmationNumber: (
      _: unknown,
      { mobileNumber, confirmationNumber }: Phone & { confirmationNumber: string },
      { confirmations }: Context,
    ) => confirmations.isValid('signup', mobileNumber, confirmationNumber),

    validateNewLogin: (_: unknown, { login }: { login: string }, { world }: Context) =>
      successResult(loginError(world, login)),
  },

  LoginUserRecord: {
    requestReview: ({ eid }: StoredUser, _: unknown, { world }: Context) =>
      world.posts.by(eid).length >= 5,
    passwordStatus: (user: StoredUser) => (user.password === null ? 'not_set' : 'set'),
    serviceTermsSummary: withLinks(serviceTermsSummary),
    privacyPolicySummary: withLinks(privacyPolicySummary),
    locationAgreementSummary: withLinks(locationAgreementSummary),
  },
};
