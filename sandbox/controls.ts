import type { ServerResponse } from 'node:http';
import type { Confirmations } from './confirmations';
import { exampleItems } from './data/exampleItems';
import { blindedPost, examplePlaces } from './data/examples';
import { visitAllPlaces, writeNow } from './data/history';
import { createTestUsers } from './data/users';
import { writeWithPhotos } from './data/manyPhotos';
import { pinEverywhere } from './data/manyPins';
import type { World } from './data/world';
import type { Sessions } from './sessions';
import { itemsOf, themes } from './theme';
import type { Trouble } from './trouble';

/**
 * What a phone receives from its system or from other apps. The preview subscribes at /sandbox/events,
 * a stream of server-sent events with one JSON object each:
 * - {"kind": "push", "type", "url"}: a notification arrives
 * - {"kind": "push_tapped", "type", "url"}: the user taps it
 * - {"kind": "sms", "text"}: an SMS arrives, such as "[누비코] 인증번호 ( 1234 )를 입력해 주세요."
 * - {"kind": "link", "url"}: a link is opened in another app
 */
type PhoneEvent =
  | { kind: 'push' | 'push_tapped'; type?: string; url?: string }
  | { kind: 'sms'; text: string }
  | { kind: 'link'; url: string };

/**
 * Controls the sandbox from outside. Tests call the actions on the result of `startSandbox`; the page at
 * /sandbox and other clients send POST /sandbox/NAME with the argument as JSON.
 */
export function createControls({
  world,
  sessions,
  confirmations,
  trouble,
}: {
  world: World;
  sessions: Sessions;
  confirmations: Confirmations;
  trouble: Trouble;
}) {
  const phones = new Set<ServerResponse>();
  const actions = {
    /** Changes the simulated failures; those not named stay as they are. */
    setTrouble(change: Partial<Trouble>): void {
      Object.assign(trouble, change);
    },

    /** Ends the logins of one user, or of all. */
    endLogins({ userEid }: { userEid?: string } = {}): void {
      sessions.endLogins(userEid);
    },

    /** Invalidates all confirmation numbers sent so far. */
    expireConfirmationNumbers(): void {
      confirmations.expireAll();
    },

    sendToPhone(event: PhoneEvent): void {
      for (const phone of phones) phone.write(`data: ${JSON.stringify(event)}\n\n`);
    },

    /** The users whom the logged-in users follow publish `count` reviews, followed by one push. */
    friendsWrite({ count }: { count: number }): void {
      const followees = sessions
        .loggedIn()
        .flatMap(({ userEid }) => [...world.follows.of(userEid ?? '').keys()]);
      const friends = followees.map(eid => world.users.get(eid)).filter(user => user !== undefined);
      if (friends.length === 0) return;
      const newest = writeNow(world, friends, count).at(-1);
      const url = `https://nuvico.kr/post/${newest?.eid ?? ''}`;
      actions.sendToPhone({ kind: 'push', type: 'followee_posted', url });
    },

    /** A friend comments on the newest review of each logged-in user; each comment sends a push. */
    commentOnLastReviews(): void {
      for (const eid of new Set(sessions.loggedIn().map(({ userEid }) => userEid ?? ''))) {
        const [post] = world.posts.by(eid);
        const [friend] = world.follows.of(eid).keys();
        if (post === undefined || friend === undefined) continue;
        post.comments.push({
          eid: world.newEid('c'),
          postEid: post.eid,
          userEid: friend,
          body: '여기 어디예요? 저도 데려가 주세요!',
          likes: [],
          createdAt: new Date(),
        });
        const url = `https://nuvico.kr/post/${post.eid}`;
        actions.sendToPhone({ kind: 'push', type: 'post_commented', url });
      }
    },

    /** The user reviews, rates and pins every place, and everybody follows them; by default @sodam_table. */
    visitAllPlaces({ userEid = 'u7' }: { userEid?: string } = {}): void {
      const author = world.users.get(userEid);
      if (author) visitAllPlaces(world, author);
    },

    /** Pins places all over Korea until the user has `count` pins. */
    pinPlaces({ userEid, count = 20_000 }: { userEid: string; count?: number }): void {
      pinEverywhere(world, userEid, count);
    },

    /** Adds `count` reviews with photos to the first theme. */
    photographTheme({ count }: { count: number }): void {
      writeWithPhotos(world, itemsOf(world, themes[0]!), count);
    },
  };

  return {
    actions,

    /** Handles /sandbox/events: the preview receives all events from now on. */
    subscribe(phone: ServerResponse): void {
      phone.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
      phone.write(': welcome\n\n');
      phones.add(phone);
      phone.on('close', () => phones.delete(phone));
    },

    /** The response of /sandbox/state, which the page at /sandbox displays. */
    getState() {
      const loggedIn = new Set(sessions.loggedIn().map(({ userEid }) => userEid ?? ''));
      return {
        trouble,
        phones: phones.size,
        loggedIn: [...loggedIn].map(eid => {
          const user = world.users.get(eid);
          return { eid, name: user?.name ?? '', login: user?.login ?? '' };
        }),
        testUsers: createTestUsers().map(({ user, about }) => ({
          eid: user.eid,
          name: user.name,
          login: user.login,
          mobileNumber: user.mobileNumber,
          about,
          active: user.account === 'active',
          pinsCount: world.pins.of(user.eid).size,
        })),
        examples: [
          ...examplePlaces.map(({ gid, name, about }) => ({ path: `/p/${gid}`, name, about })),
          ...exampleItems.map(({ gid, name, about }) => ({ path: `/i/${gid}`, name, about })),
          blindedPost,
        ],
        messages: confirmations.sent.slice(0, 10),
      };
    },
  };
}
