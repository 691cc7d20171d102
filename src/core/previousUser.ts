import { keyValueStore } from '../platform/keyValueStore';
import { clearRecentlyUsed } from './recentlyUsed';

const LAST_USER = 'last_user_eid';
const draftKeys = ['current_draft', 'saved_drafts', 'changed_reviews'];

/**
 * Drafts and recent searches stay on the phone when a session expires. If another user logs in next, this
 * removes them before the new user can see them.
 */
export async function clearPreviousUser(newUserEid: string): Promise<void> {
  try {
    const lastUserEid = await keyValueStore.get(LAST_USER);
    if (lastUserEid === newUserEid) return;
    if (lastUserEid)
      await Promise.all([clearRecentlyUsed(), ...draftKeys.map(keyValueStore.remove)]);
    await keyValueStore.set(LAST_USER, newUserEid);
  } catch {
    // If the store cannot be read, the new user cannot see the drafts either.
  }
}
