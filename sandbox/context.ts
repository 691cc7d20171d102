import type { IncomingHttpHeaders } from 'node:http';
import type { Confirmations } from './confirmations';
import type { StoredUser } from './data/users';
import type { Session } from './sessions';
import type { Trouble } from './trouble';
import type { World } from './world';

/** Who asks, and from where: handed to everything that answers a field. */
export type Context = {
  host: 'api' | 'search';
  world: World;
  session: Session;
  confirmations: Confirmations;
  trouble: Trouble;
  /** The logged-in user; null when nobody is logged in. */
  viewer: StoredUser | null;
  headers: IncomingHttpHeaders;
  /** The address under which the phone reached us: pictures are found there too. */
  origin: string;
};

/** An answer that reaches the app as `error`. */
export class ServiceError extends Error {
  readonly type: string;

  constructor(type: string, message: string) {
    super(message);
    this.type = type;
  }
}

/** Answers one field: what holds the field, the field's arguments, who asks. */
type Resolver = (source: never, args: never, context: Context) => unknown;

/** By type, then by field. A field without a resolver is read from its record. */
export type Resolvers = Record<string, Record<string, Resolver>>;
