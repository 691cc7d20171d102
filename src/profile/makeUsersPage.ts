import { userUpdated } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { UserPatch } from '../core/postPatches';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { convertListedUser } from '../util/convertRecords';
import type { ListedUserRecord } from '../util/records';

const withPatch = (users: ListedUserRecord[], patch: UserPatch): ListedUserRecord[] =>
  users.map(user => (user.eid === patch.eid ? convertListedUser({ ...user, ...patch }) : user));

const subscribeToUsers: SubscribeTo<ListedUserRecord[]> = change =>
  userUpdated.subscribe(patch => change(users => withPatch(users, patch)));

export interface UsersSource {
  /** Asks for those behind the held ones. */
  load: (held: readonly ListedUserRecord[]) => Promise<ListedUserRecord[]>;
  loaded: (received: readonly ListedUserRecord[], held: readonly ListedUserRecord[]) => void;
  isWhole?: () => boolean;
}

export type UsersPageNode = ReturnType<typeof makeUsersPage>;

/** A page with a list of people to follow. */
export const makeUsersPage = (source: UsersSource, about: Record<string, string>) =>
  createNode({
    state: {},
    users: makePagedList<ListedUserRecord>({
      ...source,
      id: ({ eid }) => eid,
      subscribe: subscribeToUsers,
    }),
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', about);
      this.unsubscribe = this.users.subscribeToUpdates();
      void this.users.fetch();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
  });
