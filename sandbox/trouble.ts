/** The troubles that a phone meets on the road, to be switched on one by one. */
export type Trouble = {
  /** Each answer waits this long, in milliseconds. */
  delay: number;
  /** Each second answer waits until the one asked after it has gone out, at most 3 seconds. */
  outOfOrder: boolean;
  /** "error": status 500. "down": status 404. "silent": no answer ever comes. */
  answers: 'normal' | 'error' | 'down' | 'silent';
  /** Delay and failures hit only queries that hold this text, such as "likePost"; "" hits all. */
  only: string;
  /** The next login or sign-up is done, but the connection breaks before the phone hears of it. */
  loseLoginAnswer: boolean;
  loseSignupAnswer: boolean;
  /** The service asks for a newer app. */
  appTooOld: boolean;
};

export const noTrouble: Trouble = {
  delay: 0,
  outOfOrder: false,
  answers: 'normal',
  only: '',
  loseLoginAnswer: false,
  loseSignupAnswer: false,
  appTooOld: false,
};
