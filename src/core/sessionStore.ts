import { keyValueStore } from '../platform/keyValueStore';
import { secureStore } from '../platform/secureStore';
import { withLock } from './withLock';

const TOKEN = 'session_token';
/**
 * Written with every token. The phone's secure store may outlast the app's removal, this mark does
 * not: a token without it was left by an earlier installation.
 */
const MARK = 'session_token_stored';

/** False while the stored token could not be read: it may be a good one, and must not be lost. */
let writable = true;

async function change(task: () => Promise<void>): Promise<void> {
  await withLock(TOKEN, task).catch(() => {}); // the app goes on with the token that it holds
}

/** The session token, kept where the phone keeps secrets. */
export const sessionStore = {
  /** The stored token; "" without one, or when it cannot be read. */
  async read(): Promise<string> {
    try {
      const [token, mark] = await Promise.all([secureStore.get(TOKEN), keyValueStore.get(MARK)]);
      if (token && mark) return token;
      if (token) void change(() => secureStore.remove(TOKEN));
    } catch {
      writable = false;
    }
    return '';
  },

  /** Does nothing after a failed reading, until `bookmark`. */
  async write(token: string): Promise<void> {
    if (!writable) return;
    await change(async () => {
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
    return change(() => secureStore.remove(TOKEN));
  },
};
