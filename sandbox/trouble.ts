import { ServiceError } from './context';

/** The troubles that a phone meets on the road, to be switched on one by one. */
export type Trouble = {
  /** Each answer waits this long, in milliseconds. */
  delay: number;
  /** Every second answer is overtaken by the next ones. */
  outOfOrder: boolean;
  /** "error": status 500. "down": status 404. "silent": no answer ever comes. */
  answers: 'normal' | 'error' | 'down' | 'silent';
  /** The three above hit only requests that hold this text, such as "likePost"; "" hits all. */
  only: string;
  /** The next login or sign-up is done, but the connection breaks before the phone hears of it. */
  loseLoginAnswer: boolean;
  loseSignupAnswer: boolean;
  /** The next review is taken, but the phone never hears of it. */
  losePostAnswer: boolean;
  /** The next order to delete old pins is taken, but the phone never hears of it. */
  loseDeletionAnswer: boolean;
  /** The service does not do the next change of those in `refusals`, and says so in its answer. */
  refuseNext: boolean;
  /** The next review sent with its photos is refused with this code; "" takes it. */
  refusePost: string;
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
  losePostAnswer: false,
  loseDeletionAnswer: false,
  refuseNext: false,
  refusePost: '',
  appTooOld: false,
};

const counts = { likesCount: 0, commentsCount: 0 };
const follows = { followeesCount: 0, followersCount: 0 };

/** Some answers always bring a record: then there is only an error. */
const noRecord = new ServiceError('REFUSED', '요청을 처리할 수 없습니다.');

/** How the service answers, by the change, when it has not done it. */
const refusals: Record<string, unknown> = {
  likePost: { liked: false, ...counts },
  unlikePost: { liked: true, ...counts },
  likeComment: { liked: false, likesCount: 0 },
  unlikeComment: { liked: true, likesCount: 0 },
  createComment: { comment: null, ...counts },
  updateComment: { comment: null, ...counts },
  deleteComment: { deleted: false, ...counts },
  deletePost: false,
  report: false,
  follow: { success: false, ...follows },
  mute: false,
  unmute: false,
  block: false,
  unblock: false,
  unpin: false,
  unsave: false,
  deletePermanentlyClosedPins: false,
  deleteOldPins: false,
  markFavorite: false,
  unmarkFavorite: false,
  updateItemInfo: false,
  updatePlaceInfo: false,
  updateBusinessHours: false,
  updateOperationInfo: false,
  updateMenu: false,
  reportOther: false,
  reportClosed: false,
  createItem: noRecord,
  createPlace: noRecord,
  createMaker: noRecord,
  updateItemKeywords: noRecord,
  updatePlaceKeywords: noRecord,
};

/** The answer to a change that the service refuses; undefined when it does what it was asked. */
export function refuse(trouble: Trouble, change: string): unknown {
  if (!trouble.refuseNext || !(change in refusals)) return undefined;
  trouble.refuseNext = false;
  return refusals[change];
}

const overtakenFor = 1500;
let answersSent = 0;

/** Holds an answer back as long as the trouble says; gives what then becomes of it. */
export async function meetTrouble(trouble: Trouble, request: string): Promise<Trouble['answers']> {
  const { only, delay, outOfOrder, answers } = trouble;
  if (!request.includes(only)) return 'normal';
  answersSent += 1;
  const wait = delay + (outOfOrder && answersSent % 2 === 1 ? overtakenFor : 0);
  if (wait > 0) {
    await new Promise(resolve => {
      setTimeout(resolve, wait);
    });
  }
  return answers;
}

/** Whether the answer to this request gets lost; it happens once for each time it is switched on. */
export function losesAnswer(trouble: Trouble, request: string): boolean {
  for (const [key, marks] of [
    ['loseLoginAnswer', 'checkConfirmationNumber('],
    ['loseSignupAnswer', '/graphql/signup'],
    ['losePostAnswer', '/graphql/create_post'],
    ['losePostAnswer', '/graphql/update_post'],
    ['loseDeletionAnswer', 'deleteOldPins('],
  ] as const) {
    if (trouble[key] && request.includes(marks)) {
      trouble[key] = false;
      return true;
    }
  }
  return false;
}
