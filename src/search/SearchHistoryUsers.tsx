/*
 * Supplies the shared history list with the stored users and with the actions to open or remove
 * each one.
 */
import { getRecentlyUsedUsers, removeRecentlyUsedUser } from '../core/recentlyUsed';
import type { RecentUser } from '../core/recentlyUsed';
import { openUser } from './openFound';
import { orEmpty, SearchHistory } from './SearchHistory';
import type { HistoryEntry } from './SearchHistory';

/** The recently opened users. */
export const SearchHistoryUsers = () => (
  <SearchHistory name="users" heading="사용자 최근 검색" read={readRecent} entries={entries} />
);

const readRecent = () => orEmpty(getRecentlyUsedUsers());

/**
 * SearchHistoryRow draws a given user in place of the icon and text, but still uses the text in
 * the label of its delete button.
 */
const entries = (users: RecentUser[]): HistoryEntry[] =>
  users.map(user => ({
    key: user.eid,
    icon: 'attribute/user_profile_default',
    text: user.name,
    user,
    open: () => openUser(user),
    remove: () => removeRecentlyUsedUser(user),
  }));
