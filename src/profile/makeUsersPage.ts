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
  /** Loads the users after those already loaded. */
  load: (loaded: readonly ListedUserRecord[]) => Promise<ListedUserRecord[]>;
  onLoaded: (received: readonly ListedUserRecord[], previous: readonly ListedUserRecord[]) => void;
  isComplete?: () => boolean;
}

export type UsersPageNode = ReturnType<typeof makeUsersPage>;

/** A page with a list of users. */
export const makeUsersPage = (source: UsersSource, eventParams: Record<string, string>) =>
  createNode({
    state: {},
    users: makePagedList<ListedUserRecord>({
      ...source,
      id: ({ eid }) => eid,
      subscribe: subscribeToUsers,
    }),
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', eventParams);
      this.unsubscribe = this.users.subscribeToUpdates();
      void this.users.fetch();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
  });
