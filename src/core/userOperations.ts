import type { LoginUserRecord } from '../util/records';
import { apiClient } from './apiClient';
import { startQuestion } from './lateAnswers';
import { login } from './loginNode';

type FollowCounts = Pick<LoginUserRecord, 'followeesCount' | 'followersCount'>;

/** What the viewer does about other users; a part of the `login` node. */
export const userOperations = {
  /** False when the viewer follows as many people as the server allows. */
  async follow(userEid: string): Promise<boolean> {
    const isWanted = startQuestion();
    const { users } = await apiClient.query<{
      users: { follow: FollowCounts & { success: boolean } };
    }>(['users {follow(userEid: ?) {success followeesCount followersCount}}', userEid]);
    const { success, followeesCount, followersCount } = users.follow;
    if (isWanted()) login.updateUser({ followeesCount, followersCount });
    return success;
  },

  async unfollow(userEid: string): Promise<boolean> {
    const isWanted = startQuestion();
    const { users } = await apiClient.query<{ users: { unfollow: FollowCounts } }>([
      'users {unfollow(userEid: ?) {followeesCount followersCount}}',
      userEid,
    ]);
    const { followeesCount, followersCount } = users.unfollow;
    if (isWanted()) login.updateUser({ followeesCount, followersCount });
    return true;
  },

  mute(userEid: string): Promise<boolean> {
    return change('mute', userEid);
  },

  unmute(userEid: string): Promise<boolean> {
    return change('unmute', userEid);
  },

  block(userEid: string): Promise<boolean> {
    return change('block', userEid);
  },

  unblock(userEid: string): Promise<boolean> {
    return change('unblock', userEid);
  },
};

async function change(
  name: 'mute' | 'unmute' | 'block' | 'unblock',
  userEid: string,
): Promise<boolean> {
  const { users } = await apiClient.query<{ users: Record<typeof name, boolean> }>([
    `users {${name}(userEid: ?)}`,
    userEid,
  ]);
  return users[name];
}
