import { apiClient } from './apiClient';
import { startQuestion } from './lateAnswers';
import { login } from './loginNode';
import { userNews } from './news';

/** What the viewer does about other users; a part of the `login` node. */
export const userOperations = {
  /** False when the viewer follows as many people as the server allows. */
  async follow(userEid: string): Promise<boolean> {
    const isWanted = startQuestion();
    const { users } = await apiClient.query([
      'users {follow(userEid: ?) {success followeesCount followersCount}}',
      userEid,
    ]);
    const { success, followeesCount, followersCount } = users.follow;
    if (!isWanted()) return success;
    login.updateUser({ followeesCount, followersCount });
    if (success) userNews.tell({ eid: userEid, followed: true });
    return success;
  },

  async unfollow(userEid: string): Promise<boolean> {
    const isWanted = startQuestion();
    const { users } = await apiClient.query([
      'users {unfollow(userEid: ?) {followeesCount followersCount}}',
      userEid,
    ]);
    const { followeesCount, followersCount } = users.unfollow;
    if (!isWanted()) return true;
    login.updateUser({ followeesCount, followersCount });
    userNews.tell({ eid: userEid, followed: false });
    return true;
  },

  async mute(userEid: string): Promise<boolean> {
    return (await apiClient.query(['users {mute(userEid: ?)}', userEid])).users.mute;
  },

  async unmute(userEid: string): Promise<boolean> {
    return (await apiClient.query(['users {unmute(userEid: ?)}', userEid])).users.unmute;
  },

  async block(userEid: string): Promise<boolean> {
    return (await apiClient.query(['users {block(userEid: ?)}', userEid])).users.block;
  },

  async unblock(userEid: string): Promise<boolean> {
    return (await apiClient.query(['users {unblock(userEid: ?)}', userEid])).users.unblock;
  },
};
