import { nodeIndex } from '../core/nodeIndex';
import type { LoginUserRecord } from '../util/records';

/** Applies a change that the server has accepted to the viewer's account, and to the viewer's posts. */
export function updateViewer(fields: Partial<LoginUserRecord>): void {
  nodeIndex.login.updateUser(fields);
  nodeIndex.me.updatePostsUser();
}
