/*
 * Builds the node behind a page that lists users, with a source that decides how they are loaded.
 * On mount it logs the page view, subscribes to changes and then fetches. From then on a
 * `userUpdated` patch updates the loaded entry with the same `eid`, until unmounting ends the
 * subscription.
 */
import { userUpdated } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { convertListedUser } from '../util/convertRecords';
import { updateEntries } from '../util/lists';
import type { ListedUserRecord } from '../util/records';

/**
 * The patch is spread over the listed user, so fields it lacks keep their value, and the merged
 * record goes through `convertListedUser` again.
 */
const subscribeToUsers: SubscribeTo<ListedUserRecord[]> = change =>
  userUpdated.subscribe(patch =>
    change(users =>
      updateEntries(
        users,
        user => user.eid === patch.eid,
        user => convertListedUser({ ...user, ...patch }),
      ),
    ),
  );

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
