import { keyValueStore } from '../platform/keyValueStore';
import { clearRecentlyUsed } from './recentlyUsed';

const LAST_USER = 'last_user_eid';
const drafts = ['current_draft', 'saved_drafts', 'changed_reviews'];

/**
 * Drafts and searches wait on the phone for a user whose login has ended. When somebody else logs in
 * instead, they go before the new user can see them.
 */
export async function clearPreviousUser(newUserEid: string): Promise<void> {
  try {
    const last = await keyValueStore.get(LAST_USER);
    if (last === newUserEid) return;
    if (last) await Promise.all([clearRecentlyUsed(), ...drafts.map(keyValueStore.remove)]);
    await keyValueStore.set(LAST_USER, newUserEid);
  } catch {
    // A store that cannot be read shows nobody a draft either.
  }
}
