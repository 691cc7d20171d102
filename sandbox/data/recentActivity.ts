import type { World } from './world';

const minute = 60_000;

/** Adds activity about the first test user, so that their newest notifications cover every type. */
export function createRecentActivity(world: World): void {
  const { users, follows, posts, startedAt } = world;
  const viewer = users.get('u1')!;
  const followees = follows.of(viewer.eid);
  const ago = (minutes: number) => new Date(startedAt.getTime() - minutes * minute);

  const followers = [...users.keys()].slice(-12);
  const friend = followers.find(eid => followees.has(eid))!;
  const stranger = followers.find(eid => !followees.has(eid))!;
  follows.of(friend).set(viewer.eid, ago(6));
  follows.of(stranger).set(viewer.eid, ago(11));

  const [inPost, inComment, liked] = posts.all.filter(({ userEid }) => followees.has(userEid));
  inPost!.body += `\n\n@${viewer.login} 님 생각이 나서 남겨요!`;
  inComment!.comments.push({
    eid: 'cnews1',
    postEid: inComment!.eid,
    userEid: inComment!.userEid,
    body: `@${viewer.login} 이 글 보셨어요?\n이번 주말 어때요?`,
    likes: [],
    createdAt: ago(17),
  });
  liked!.comments.push({
    eid: 'cnews2',
    postEid: liked!.eid,
    userEid: viewer.eid,
    body: '저도 같은 생각이에요.',
    likes: [{ eid: 'likenews', userEid: liked!.userEid, createdAt: ago(29) }],
    createdAt: ago(35),
  });

  // From nine likes on, a post about an item also causes "saves_triggered", dated by its last like.
  const aboutItem = posts.by(viewer.eid).find(({ type }) => type === 'item')!;
  aboutItem.likes = followers.slice(0, 9).map((userEid, index) => ({
    eid: `likeitem${index}`,
    userEid,
    createdAt: index < 8 ? aboutItem.createdAt : ago(41),
  }));
}
