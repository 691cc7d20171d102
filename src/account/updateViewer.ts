import { nodeIndex } from '../core/nodeIndex';
import type { LoginUserRecord } from '../util/records';

/**
 * Keeps what the server has changed about the viewer. Every page that shows it, the account's own among them,
 * takes it from there.
 */
export function updateViewer(fields: Partial<LoginUserRecord>): void {
  nodeIndex.login.updateUser(fields);
  nodeIndex.me.updatePostsUser();
}
