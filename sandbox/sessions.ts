import { randomBytes } from 'node:crypto';

/** The state behind a session token. */
export type Session = {
  id: string;
  userEid: string | null;
  /** The server has ended the login, and the app has not called `checkStatus` since. */
  sessionExpired: boolean;
};

export function createSessions() {
  const sessions = new Map<string, Session>();
  return {
    /** An unknown token gets a new session; if it belonged to a login, the session counts as expired. */
    find(token: string): Session {
      const [id = '', login] = token.split('-');
      const existing = sessions.get(id);
      if (existing) return existing;
      const session = {
        id: randomBytes(16).toString('hex'),
        userEid: null,
        sessionExpired: login !== undefined,
      };
      sessions.set(session.id, session);
      return session;
    },

    /** The token of a login ends in "-login", so that it is still recognised after a restart. */
    tokenOf: ({ id, userEid }: Session): string => (userEid === null ? id : `${id}-login`),

    loggedIn: (): Session[] => [...sessions.values()].filter(({ userEid }) => userEid !== null),

    /** Ends the logins of one user, or all of them. The app notices with its next request. */
    endLogins(userEid?: string): void {
      for (const session of sessions.values()) {
        if (session.userEid === null || (userEid ?? session.userEid) !== session.userEid) continue;
        session.userEid = null;
        session.sessionExpired = true;
      }
    },
  };
}

export type Sessions = ReturnType<typeof createSessions>;
