import { createRandom } from './data/random';

export type Purpose = 'login' | 'signup' | 'password' | 'mobile' | 'quit';

type Confirmation = {
  purpose: Purpose;
  mobileNumber: string;
  number: string;
  /** The text of the SMS. Android extracts the number by its parentheses and spaces. */
  text: string;
  sentAt: Date;
  used: boolean;
  /** Invalidated early, by `expireAll`. */
  expired: boolean;
};

const VALIDITY = 5 * 60_000;

const digits = (number: string) => number.replaceAll(/\D/g, '').replace(/^0+/, '');

/** Compares two mobile numbers without regard to hyphens and the leading 0. */
export function sameNumber(a: string, b: string): boolean {
  return digits(a) === digits(b);
}

/** Sends and checks confirmation numbers. `deliver` passes the text of each SMS on. */
export function createConfirmations(deliver: (text: string) => void) {
  const random = createRandom(Date.now());
  const sent: Confirmation[] = [];
  return {
    /** Newest first. */
    sent,

    send(purpose: Purpose, mobileNumber: string): void {
      const number = String(random.int(1, 9999)).padStart(4, '0');
      const text = `[누비코] 인증번호 ( ${number} )를 입력해 주세요.`;
      const confirmation = {
        purpose,
        mobileNumber,
        number,
        text,
        sentAt: new Date(),
        used: false,
        expired: false,
      };
      sent.unshift(confirmation);
      console.log(`SMS to ${mobileNumber}: ${text}`);
      deliver(text);
    },

    /** Invalidates all numbers sent so far, as if their time limit had passed. */
    expireAll(): void {
      for (const entry of sent) entry.expired = true;
    },

    /**
     * Only the newest number is valid, for five minutes or until it has been used. Numbers for signing up
     * have no time limit: they stay valid until the account exists, since the form can take a while.
     */
    isValid(purpose: Purpose, mobileNumber: string, number: string): boolean {
      const unused = sent.filter(
        entry =>
          entry.purpose === purpose &&
          sameNumber(entry.mobileNumber, mobileNumber) &&
          !entry.used &&
          !entry.expired,
      );
      if (purpose === 'signup') return unused.some(entry => entry.number === number);
      const [newest] = unused;
      return newest?.number === number && Date.now() - newest.sentAt.getTime() < VALIDITY;
    },

    markUsed(purpose: Purpose, mobileNumber: string): void {
      for (const entry of sent) {
        if (entry.purpose === purpose && sameNumber(entry.mobileNumber, mobileNumber)) {
          entry.used = true;
        }
      }
    },
  };
}

export type Confirmations = ReturnType<typeof createConfirmations>;
