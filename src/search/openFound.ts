import { nodeIndex } from '../core/nodeIndex';
import {
  saveRecentlyUsedItem,
  saveRecentlyUsedPostTag,
  saveRecentlyUsedUser,
} from '../core/recentlyUsed';
import type { RecentItem, RecentUser, TagEntry } from '../core/recentlyUsed';

// Opens a result of a search and puts it at the top of the search history.

export function openUser(user: RecentUser): void {
  nodeIndex.routes.showUserPage(user.eid, { user });
  saveRecentlyUsedUser(user);
}

export function openTag(tag: TagEntry): void {
  nodeIndex.routes.showTaggedPosts(tag.name);
  saveRecentlyUsedPostTag(tag);
}

export function openItem(item: RecentItem): void {
  nodeIndex.routes.showItemPage(item.eid, item);
  saveRecentlyUsedItem(item);
}
