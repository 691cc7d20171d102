import type { IncomingHttpHeaders } from 'node:http';
import type { Confirmations } from './confirmations';
import type { StoredUser } from './data/users';
import type { World } from './data/world';
import type { Session } from './sessions';
import type { Trouble } from './trouble';

/** The third argument of every resolver: the request's session and viewer, and the sandbox's state. */
export type Context = {
  host: 'api' | 'search';
  world: World;
  session: Session;
  confirmations: Confirmations;
  trouble: Trouble;
  /** The logged-in user; null when nobody is logged in. */
  viewer: StoredUser | null;
  headers: IncomingHttpHeaders;
  /** The origin under which the client reached the sandbox; the URLs of pictures start with it. */
  origin: string;
};

/** Resolves one field from its parent record, its arguments and the context. */
type Resolver = (source: never, args: never, context: Context) => unknown;

/** By type, then by field. A field without a resolver is read from its parent record. */
export type Resolvers = Record<string, Record<string, Resolver>>;
