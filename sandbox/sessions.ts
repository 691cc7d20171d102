import { randomBytes } from 'node:crypto';

/** What a phone's token stands for. */
export type Session = {
  id: string;
  userEid: string | null;
  /** The login was ended from outside, and the phone has not noticed yet. */
  sessionExpired: boolean;
};

export function createSessions() {
  const sessions = new Map<string, Session>();
  return {
    /** A phone whose token is not known any more has lost its login, if it had one. */
    find(token: string): Session {
      const [id = '', login] = token.split('-');
      const known = sessions.get(id);
      if (known) return known;
      const session = {
        id: randomBytes(16).toString('hex'),
        userEid: null,
        sessionExpired: login !== undefined,
      };
      sessions.set(session.id, session);
      return session;
    },

    /** It tells whether somebody is logged in, also when all else is forgotten. */
    tokenOf: ({ id, userEid }: Session): string => (userEid === null ? id : `${id}-login`),

    loggedIn: (): Session[] => [...sessions.values()].filter(({ userEid }) => userEid !== null),

    /** Ends the logins of one user, or all: the phones learn it from their next answer. */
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
