import { keyValueStore } from '../platform/keyValueStore';
import { secureStore } from '../platform/secureStore';
import { withLock } from './withLock';

const TOKEN = 'session_token';
/**
 * Stored with every token. The phone's secure store may survive an uninstall, but this key does not. So a
 * token without this key is from an earlier installation.
 */
const INSTALLATION_MARK = 'session_token_stored';

/** False after the stored token could not be read. It may still be valid, and must not be overwritten. */
let isWritable = true;

async function runLocked(task: () => Promise<void>): Promise<void> {
  await withLock(TOKEN, task).catch(() => {}); // the app still has the token in memory
}

/** Stores the session token in the phone's secure store. */
export const sessionStore = {
  /** Resolves with "" when there is no token, or when it cannot be read. */
  async read(): Promise<string> {
    try {
      const [token, mark] = await Promise.all([
        secureStore.get(TOKEN),
        keyValueStore.get(INSTALLATION_MARK),
      ]);
      if (token && mark) return token;
      if (token) void runLocked(() => secureStore.remove(TOKEN));
    } catch {
      isWritable = false;
    }
    return '';
  },

  /** Does nothing after a failed `read`, until `writeAfterLogin` was called. */
  async write(token: string): Promise<void> {
    if (!isWritable) return;
    await runLocked(async () => {
      await secureStore.set(TOKEN, token);
      await keyValueStore.set(INSTALLATION_MARK, '1');
    });
  },

  /** Stores the token even after a failed `read`, as a login replaces the old session anyway. */
  writeAfterLogin(token: string): Promise<void> {
    isWritable = true;
    return sessionStore.write(token);
  },

  remove(): Promise<void> {
    return runLocked(() => secureStore.remove(TOKEN));
  },
};
