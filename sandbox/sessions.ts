import { randomBytes } from 'node:crypto';

/** What a session token stands for. A phone keeps its token through logins and logouts. */
export type Session = {
  token: string;
  userEid: string | null;
  /** The login was ended from outside, and the phone has not noticed yet. */
  loginEnded: boolean;
};

export function createSessions() {
  const sessions = new Map<string, Session>();
  return {
    find: (token: string): Session | undefined => sessions.get(token),

    start({ loginEnded }: Pick<Session, 'loginEnded'>): Session {
      const token = randomBytes(16).toString('hex');
      const session: Session = { token, userEid: null, loginEnded };
      sessions.set(token, session);
      return session;
    },

    loggedIn: (): Session[] => [...sessions.values()].filter(({ userEid }) => userEid !== null),

    /** Ends the logins of one user, or all: the phones learn it from their next answer. */
    endLogins(userEid?: string): void {
      for (const session of sessions.values()) {
        if (session.userEid === null || (userEid ?? session.userEid) !== session.userEid) continue;
        session.userEid = null;
        session.loginEnded = true;
      }
    },
  };
}

export type Sessions = ReturnType<typeof createSessions>;
