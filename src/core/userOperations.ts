import { apiClient } from './apiClient';
import { startQuestion } from './lateAnswers';
import { login } from './loginNode';
import { userNews } from './news';
import type { UserNews } from './postLists';
import { updateRecentlyUsedUser } from './recentlyUsed';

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
    countFollows({ followeesCount, followersCount });
    if (success) tellOfFollow({ eid: userEid, followed: true });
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
    countFollows({ followeesCount, followersCount });
    tellOfFollow({ eid: userEid, followed: false });
    return true;
  },

  mute(userEid: string): Promise<boolean> {
    const answer = apiClient.query(['users {mute(userEid: ?)}', userEid]);
    return relate({ eid: userEid, muted: true }, async () => (await answer).users.mute);
  },

  unmute(userEid: string): Promise<boolean> {
    const answer = apiClient.query(['users {unmute(userEid: ?)}', userEid]);
    return relate({ eid: userEid, muted: false }, async () => (await answer).users.unmute);
  },

  block(userEid: string): Promise<boolean> {
    const answer = apiClient.query(['users {block(userEid: ?)}', userEid]);
    return relate({ eid: userEid, blocked: true }, async () => (await answer).users.block);
  },

  unblock(userEid: string): Promise<boolean> {
    const answer = apiClient.query(['users {unblock(userEid: ?)}', userEid]);
    return relate({ eid: userEid, blocked: false }, async () => (await answer).users.unblock);
  },
};

/** For the me tab, and for the viewer's page as others see it. */
function countFollows(counts: { followeesCount: number; followersCount: number }): void {
  const { user } = login.state;
  if (!user) return;
  login.updateUser(counts);
  userNews.tell({ eid: user.eid, ...counts });
}

/** The history of searches hears of it too: it says whom the viewer follows, also after a restart. */
function tellOfFollow(news: { eid: string; followed: boolean }): void {
  userNews.tell(news);
  updateRecentlyUsedUser(news);
}

/** Tells the news once the server has done it; false when it has not. */
async function relate(news: UserNews, answer: () => Promise<boolean>): Promise<boolean> {
  const isWanted = startQuestion();
  const isDone = await answer();
  if (isDone && isWanted()) userNews.tell(news);
  return isDone;
}
