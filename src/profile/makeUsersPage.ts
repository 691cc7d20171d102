import { createNode } from '../core/createNode';
import { userNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { UserNews } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import { convertListedUser } from '../util/convertRecords';
import type { ListedUserRecord } from '../util/records';

const withNews = (users: ListedUserRecord[], news: UserNews): ListedUserRecord[] =>
  users.map(user => (user.eid === news.eid ? convertListedUser({ ...user, ...news }) : user));

const newsOfUsers: NewsOf<ListedUserRecord[]> = change =>
  userNews.hear(news => change(users => withNews(users, news)));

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
    users: makePagedList<ListedUserRecord>({ ...source, id: ({ eid }) => eid, news: newsOfUsers }),
    stopHearing: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', about);
      this.stopHearing = this.users.hearNews();
      void this.users.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
  });
