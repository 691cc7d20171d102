import { keyValueStore } from '../platform/keyValueStore';
import { secureStore } from '../platform/secureStore';

const TOKEN = 'session_token';
/**
 * Written with every token. The phone's secure store may outlast the app's removal, this mark does
 * not: a token without it was left by an earlier installation.
 */
const MARK = 'session_token_stored';

let lastChange: Promise<unknown> = Promise.resolve();
/** False while the stored token could not be read: it may be a good one, and must not be lost. */
let writable = true;

/** Writes and deletions run in the order of their calls, however long one takes. */
function inOrder(change: () => Promise<unknown>): Promise<void> {
  const done = lastChange.then(change).then(
    () => undefined,
    () => undefined, // the app goes on with the token that it holds
  );
  lastChange = done;
  return done;
}

/** The session token, kept where the phone keeps secrets. */
export const sessionStore = {
  /** The stored token; "" without one, or when it cannot be read. */
  async read(): Promise<string> {
    try {
      const [token, mark] = await Promise.all([secureStore.get(TOKEN), keyValueStore.get(MARK)]);
      if (token && mark) return token;
      if (token) void inOrder(() => secureStore.remove(TOKEN));
    } catch {
      writable = false;
    }
    return '';
  },

  /** Does nothing after a failed reading, until `keep`. */
  async write(token: string): Promise<void> {
    if (!writable) return;
    await inOrder(async () => {
      await secureStore.set(TOKEN, token);
      await keyValueStore.set(MARK, '1');
    });
  },

  /** The token of a login is stored in any case: what was there before is no longer wanted. */
  keep(token: string): Promise<void> {
    writable = true;
    return sessionStore.write(token);
  },

  remove(): Promise<void> {
    return inOrder(() => secureStore.remove(TOKEN));
  },
};
