import { createRandom } from './data/random';

export type Purpose = 'login' | 'signup' | 'password' | 'mobile' | 'quit';

type Confirmation = {
  purpose: Purpose;
  mobileNumber: string;
  number: string;
  /** The SMS. Android finds the number in it by the parentheses and blanks. */
  text: string;
  sentAt: Date;
  used: boolean;
  /** Its time was ended from outside. */
  expired: boolean;
};

const goodFor = 5 * 60_000;

const digits = (number: string) => number.replaceAll(/\D/g, '').replace(/^0+/, '');

/** One number may come with or without its leading 0, with or without hyphens. */
export function sameNumber(a: string, b: string): boolean {
  return digits(a) === digits(b);
}

/** The confirmation numbers sent by SMS, newest first. `deliver` brings an SMS to the phones. */
export function createConfirmations(deliver: (text: string) => void) {
  const random = createRandom(Date.now());
  const sent: Confirmation[] = [];
  return {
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

    /** From now on no number sent so far is good for anything, as if the user had taken too long. */
    expireAll(): void {
      for (const entry of sent) entry.expired = true;
    },

    /**
     * Only the newest number counts, for five minutes, until it has done its work. One for signing up
     * stays good until it has made the account, however long the new user takes over the form.
     */
    isGood(purpose: Purpose, mobileNumber: string, number: string): boolean {
      const unused = sent.filter(
        entry =>
          entry.purpose === purpose &&
          sameNumber(entry.mobileNumber, mobileNumber) &&
          !entry.used &&
          !entry.expired,
      );
      if (purpose === 'signup') return unused.some(entry => entry.number === number);
      const [newest] = unused;
      return newest?.number === number && Date.now() - newest.sentAt.getTime() < goodFor;
    },

    useUp(purpose: Purpose, mobileNumber: string): void {
      for (const entry of sent) {
        if (entry.purpose === purpose && sameNumber(entry.mobileNumber, mobileNumber)) {
          entry.used = true;
        }
      }
    },
  };
}

export type Confirmations = ReturnType<typeof createConfirmations>;
