import { ServiceError } from './ServiceError';

/** Failures of the network or the service that the sandbox can simulate. */
export type Trouble = {
  /** Delays every response, in milliseconds. */
  delay: number;
  /** Delays every second response, so that later ones overtake it. */
  outOfOrder: boolean;
  /** "error": status 500. "down": status 404. "silent": no response at all. */
  responses: 'normal' | 'error' | 'down' | 'silent';
  /** Limits the three above to requests that contain this text, such as "likePost"; "" means all. */
  only: string;
  /** The next login or sign-up succeeds, but its response gets lost. */
  loseLoginResponse: boolean;
  loseSignupResponse: boolean;
  /** The next review is published or changed, but the response gets lost. */
  losePostResponse: boolean;
  /** The next deletion of old pins succeeds, but its response gets lost. */
  loseDeletionResponse: boolean;
  /** The service refuses the next change that is listed in `refusals`. */
  refuseNext: boolean;
  /** The next new or changed review fails with this error code; "" accepts it. */
  refusePost: string;
  /** The service requires a newer version of the app. */
  appTooOld: boolean;
};

export const noTrouble: Trouble = {
  delay: 0,
  outOfOrder: false,
  responses: 'normal',
  only: '',
  loseLoginResponse: false,
  loseSignupResponse: false,
  losePostResponse: false,
  loseDeletionResponse: false,
  refuseNext: false,
  refusePost: '',
  appTooOld: false,
};

const counts = { likesCount: 0, commentsCount: 0 };
const follows = { followeesCount: 0, followersCount: 0 };

/** For changes that always return a record: these can only fail with an error. */
const refusalError = new ServiceError('REFUSED', '요청을 처리할 수 없습니다.');

/** What each change returns when the service refuses it. */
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
  createItem: refusalError,
  createPlace: refusalError,
  createMaker: refusalError,
  updateItemKeywords: refusalError,
  updatePlaceKeywords: refusalError,
};

/** The result of a refused change; undefined unless this change is to be refused. */
export function takeRefusal(trouble: Trouble, change: string): unknown {
  if (!trouble.refuseNext || !(change in refusals)) return undefined;
  trouble.refuseNext = false;
  return refusals[change];
}

const OVERTAKING_DELAY = 1500;
let responsesCount = 0;

/** Applies the delays to a request, and returns what kind of response follows. */
export async function applyTrouble(
  trouble: Trouble,
  request: string,
): Promise<Trouble['responses']> {
  const { only, delay, outOfOrder, responses } = trouble;
  if (!request.includes(only)) return 'normal';
  responsesCount += 1;
  const wait = delay + (outOfOrder && responsesCount % 2 === 1 ? OVERTAKING_DELAY : 0);
  if (wait > 0) {
    await new Promise(resolve => {
      setTimeout(resolve, wait);
    });
  }
  return responses;
}

/** Whether the response to this request gets lost. That happens once, then the option is off again. */
export function losesResponse(trouble: Trouble, request: string): boolean {
  for (const [key, part] of [
    ['loseLoginResponse', 'checkConfirmationNumber('],
    ['loseSignupResponse', '/graphql/signup'],
    ['losePostResponse', '/graphql/create_post'],
    ['losePostResponse', '/graphql/update_post'],
    ['loseDeletionResponse', 'deleteOldPins('],
  ] as const) {
    if (trouble[key] && request.includes(part)) {
      trouble[key] = false;
      return true;
    }
  }
  return false;
}
