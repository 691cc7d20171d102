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
  ] as const) {
    if (trouble[key] && request.includes(marks)) {
      trouble[key] = false;
      return true;
    }
  }
  return false;
}
