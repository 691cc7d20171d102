/*
 * Generates the sandbox's past and, on request, new activity. createHistory passes one random
 * generator through follows, posts and bookmarks, so an added or removed draw shifts everything
 * drawn after it. writePost only builds a post; its callers store it, and reactions and ratings
 * are added in separate steps. Those steps are exported because the examples use them too. Dates
 * count back from `world.startedAt`, with ages in milliseconds.
 */
import type { OldRating } from '../../src/util/apiTypes';
import type { Rating } from '../../src/util/records';
import { isRated } from '../../src/util/ratings';
import type { StoredItem } from './items';
import { placeKinds } from './kinds';
import type { StoredPlace } from './places';
import type { StoredPhoto, StoredPost } from './posts';
import { createRandom, type Random } from './random';
import { setRating, type Subject } from './ratings';
import { writeComments, writeReview, type Style } from './reviews';
import { createTestUsers } from './users';
import type { StoredUser } from './users';
import type { World } from './world';

const minute = 60_000;
const day = 1440 * minute;
const postsCount = 2000;

/** The relative number of a user's posts, ratings and pins. Users not listed get a moderate value. */
const activity: Record<string, number> = { u1: 8, u2: 2, u3: 0.3, u4: 0, u5: 0.1, u6: 0 };
/**
 * Unlisted users get between 0.4 and 1.9, depending on the number in their eid: u10 gives 0.4 + 0
 * / 6 = 0.4, and u7 gives 0.4 + 9 / 6 = 1.9.
 */
const activityOf = ({ eid }: StoredUser) =>
  activity[eid] ?? 0.4 + ((Number(eid.slice(1)) * 7) % 10) / 6;

/** The age of a post by the number of newer ones: from three minutes to about three years. */
function ageOf(newerPosts: number): number {
  // The square makes recent posts dense and old ones sparse: 0 newer posts give 3 minutes, 10 give
  // 3 + 140 + 38 = 181 minutes, and 1999 give about 1074 days.
  return (3 + newerPosts * 14 + newerPosts ** 2 * 0.38) * minute;
}

const kindsBySubtype = new Map(placeKinds.map(kind => [kind.subtype, kind]));

/** Each user always writes in the same style. */
const styleOf = ({ eid }: StoredUser): Style => (Number(eid.slice(1)) % 5 < 3 ? 'polite' : 'diary');

/**
 * Tests that the key exists, not that it has content, so a place with an empty menu is still a
 * place.
 */
const isPlace = (subject: Subject): subject is StoredPlace => 'menu' in subject;

/**
 * Returns one of three shapes: no rating (0 and null), a word with rating 0, or stars with
 * ratingOld null. applyRating relies on this to tell an unrated post from one rated in words.
 */
function ratingOf(random: Random, age: number): Rating {
  if (random.chance(0.04)) return { mode: 'star', rating: 0, ratingOld: null };
  // Before there were stars, users chose one of four words.
  if (age > 700 * day && random.chance(0.4)) {
    // Repeated values are weights: 'recommend' comes up in two of five picks.
    const ratingOld = random.pick<OldRating>([
      'recommend',
      'recommend',
      'good',
      'deferred',
      'subpar',
    ]);
    return { mode: 'old', rating: 0, ratingOld };
  }
  // Also weighted by repetition: 8 of the 14 values are 4 stars or more.
  const rating = random.pick([5, 5, 4.5, 4.5, 4.5, 4, 4, 4, 3.5, 3.5, 3, 2.5, 2, 1]);
  return { mode: 'star', rating, ratingOld: null };
}

/**
 * Photo eids derive from the post's: the second photo of `po17` is `ph17x2`. A post about an item
 * or about nothing gets food photos only.
 */
function createPhotos(
  postEid: string,
  subject: Subject | null,
  dishes: string[],
  random: Random,
): StoredPhoto[] {
  const count = random.pick([0, 0, 1, 1, 2, 3, 3, 4, 5, 7]);
  // All photos of a post have the same orientation.
  const height = random.pick([810, 810, 1080, 1350]);
  const place = subject !== null && isPlace(subject) ? subject : null;
  let isFrontShown = false; // one is enough: all photos of a front look the same
  return Array.from({ length: count }, (_, index) => {
    const eid = `ph${postEid.slice(2)}x${index + 1}`;
    // The first photo is always food, so a place's post never opens with a menu or a front.
    const picked =
      place === null || index === 0
        ? 'food'
        : random.pick(['food', 'food', 'food', 'food', 'menu', 'interior', 'exterior'] as const);
    // A second exterior shot turns into food, which keeps the number of photos as drawn.
    const kind = picked === 'exterior' && isFrontShown ? 'food' : picked;
    isFrontShown ||= kind === 'exterior';
    // All four rows are built and `kind` selects one. An exterior is named after the place instead
    // of the photo, so every post about that place shows the same front.
    const [folder, name, detail, text] = {
      food: ['food', eid, 'dish', dishes[index % dishes.length]],
      interior: ['interior', eid, 'subtype', place?.subtype],
      menu: ['menu', eid, 'subtype', place?.subtype],
      exterior: ['front', place?.eid, 'name', place?.name],
    }[kind];
    // The text is encoded because it is usually Korean. A post without a subject has no dishes, so
    // the lookup gives undefined and the text becomes empty.
    const path = `/pictures/${folder}/${name}.jpg?${detail}=${encodeURIComponent(text ?? '')}&height=${height}`;
    return { eid, path, kind, width: 1080, height, postEid };
  });
}

const musings = [
  '오늘 저녁 뭐 먹지. 추천 받습니다.',
  '이번 주말 성수동 가는데 빵집 하나만 꼽는다면?',
  '요즘 다들 어디서 점심 드세요? 만 원 안쪽으로요 🙏',
  '올해의 한 그릇을 정리하는 중. 후보만 스무 개.',
  '비 온다. 전이다.',
  '냉장고에 두부 한 모, 대파 한 단. 아이디어 구해요.',
];

/**
 * `wellKnown` repeats up to 150 of the `places`, the most popular ones.
 */
type Subjects = { places: StoredPlace[]; wellKnown: StoredPlace[]; items: StoredItem[] };

/**
 * One draw splits the posts: 80% are about a place, 17% about an item and 3% about nothing. Half
 * of the place posts choose from `wellKnown`, so popular places gather more reviews.
 */
function pickSubject({ places, wellKnown, items }: Subjects, random: Random): Subject | null {
  const chance = random.next();
  if (chance < 0.8) return random.pick(random.chance(0.5) ? wellKnown : places);
  return chance < 0.97 ? random.pick(items) : null;
}

/**
 * Builds a post without storing it or touching the author's ratings. `number` ends up in the eid,
 * the tid and the blog link, so it must be unique. A negative `age` dates the post after the
 * sandbox's start.
 */
export function writePost(
  world: World,
  subject: Subject | null,
  { number, age }: { number: number | string; age: number },
  { author, no }: { author: StoredUser; no: number },
  random: Random,
): StoredPost {
  const eid = `po${number}`;
  const rating =
    subject === null
      ? ({ mode: 'star', rating: 0, ratingOld: null } as const)
      : ratingOf(random, age);
  // 'u2' is appended so that there is someone to pick even if the author follows nobody.
  const friend = random.pick([...world.follows.of(author.eid).keys(), 'u2']);
  const kind =
    subject !== null && isPlace(subject) ? kindsBySubtype.get(subject.subtype) : undefined;
  // A place lists the dishes of its kind. An item, or a place whose subtype has no kind, falls
  // back to its own name.
  const dishes = kind?.menu.map(([name]) => name) ?? (subject === null ? [] : [subject.name]);
  // The review gets rating 0 both for an unrated post and for one rated in words. A null taste
  // marks an item.
  const body =
    subject === null
      ? random.pick(musings)
      : writeReview(
          {
            taste: isPlace(subject) ? (kind?.taste ?? 'visit') : null,
            dishes,
            area: isPlace(subject) ? subject.regionName : '',
            friend: `@${world.users.get(friend)?.login ?? 'some.one'}`,
            rating: rating.mode === 'star' ? rating.rating : 0,
            link: `https://blog.example.com/${author.login}/${number}`,
          },
          styleOf(author),
          random,
        );
  return {
    mode: rating.mode,
    rating: rating.rating,
    ratingOld: rating.ratingOld,
    eid,
    tid: `tid${number}`,
    userEid: author.eid,
    no,
    body,
    photos: createPhotos(eid, subject, dishes, random),
    type: subject === null ? 'none' : isPlace(subject) ? 'place' : 'item',
    subjectEid: subject?.eid ?? null,
    likes: [],
    comments: [],
    createdAt: new Date(world.startedAt.getTime() - age),
  };
}

/** A random date in the last `days` days. */
function randomDate(world: World, days: number, random: Random): Date {
  return new Date(world.startedAt.getTime() - random.next() * days * day);
}

/** A random date in the four days after `earliest`, but before the sandbox's start; early dates are likelier. */
function randomDateAfter(earliest: Date, world: World, random: Random): Date {
  // A post three minutes old gets reactions within those three minutes, while one from last year
  // gets them within four days. Squaring favours early dates: a draw of 0.5 lands after a quarter
  // of the span, or one day of four.
  const span = Math.min(world.startedAt.getTime() - earliest.getTime(), 4 * day);
  return new Date(earliest.getTime() + span * random.next() ** 2);
}

/** Adds likes and comments of these readers to a post. */
export function addReactions(
  world: World,
  post: StoredPost,
  readers: StoredUser[],
  random: Random,
): void {
  const number = post.eid.slice(2);
  const likers = random.some(readers, random.pick([0, 1, 2, 3, 4, 6, 9, 14]));
  // Sorted, so that the order of likes and comments in their lists is also their order in time.
  const timesOf = (people: StoredUser[]) =>
    people
      .map(() => randomDateAfter(post.createdAt, world, random))
      .toSorted((a, b) => a.getTime() - b.getTime());
  const likedAt = timesOf(likers);
  post.likes = likers.map(({ eid }, index) => ({
    eid: `like${number}x${index + 1}`,
    userEid: eid,
    createdAt: likedAt[index] ?? post.createdAt,
  }));
  const commenters = random.some(readers, random.pick([0, 0, 0, 1, 1, 2, 3, 5]));
  const bodies = writeComments(commenters.map(styleOf), post.type === 'place', random);
  const commentedAt = timesOf(commenters);
  post.comments = commenters.map((commenter, index) => {
    // A reply mentions the commenter just before it, so the first comment can't be one. The sorted
    // times ensure that the mentioned comment isn't newer than the reply.
    const isReply = index > 0 && random.chance(0.4);
    const createdAt = commentedAt[index] ?? post.createdAt;
    return {
      eid: `c${number}x${index + 1}`,
      postEid: post.eid,
      userEid: commenter.eid,
      body: `${isReply ? `@${commenters[index - 1]?.login ?? ''} ` : ''}${bodies[index] ?? ''}`,
      likes: random.chance(0.3)
        ? [{ eid: `like${number}c${index + 1}`, userEid: post.userEid, createdAt }]
        : [],
      createdAt,
    };
  });
}

/**
 * Follows go one way; two users follow each other only by chance. The first test user gets 34
 * because makeFamous takes the first 25 as the friends who rate the famous place and item, and
 * keeps the remaining ones out of its writers.
 */
function followEachOther(world: World, users: StoredUser[], random: Random): void {
  for (const user of users) {
    const others = users.filter(({ eid }) => eid !== user.eid);
    for (const { eid } of random.some(others, user.eid === 'u1' ? 34 : random.int(5, 26))) {
      world.follows.of(user.eid).set(eid, randomDate(world, 500, random));
    }
  }
}

/** Publishes `count` reviews by these authors, dated now. */
export function writeNow(world: World, authors: StoredUser[], count: number): StoredPost[] {
  // The seed is the number of stored posts, which grows with each post published here, so a later
  // call gets another seed.
  const random = createRandom(world.posts.all.length);
  const places = [...world.places.values()];
  return Array.from({ length: count }, (_, index) => {
    const author = random.pick(authors);
    // The author's newest post comes first and has the highest number. Each new post is stored
    // before the next is written, so an author picked twice gets consecutive numbers.
    const no = (world.posts.by(author.eid)[0]?.no ?? 0) + 1;
    // Chosen so that `startedAt - age` equals now plus `index` milliseconds, which gives the posts
    // of one call increasing dates.
    const age = world.startedAt.getTime() - (Date.now() + index);
    const timing = { number: world.newEid(''), age };
    const post = writePost(world, random.pick(places), timing, { author, no }, random);
    world.posts.add(post);
    return post;
  });
}

const fourStars: Rating = { mode: 'star', rating: 4, ratingOld: null };

/**
 * Makes a user review, rate and pin every place, and review every tenth one twice. All other users follow
 * them from then on.
 */
export function visitAllPlaces(world: World, author: StoredUser): void {
  const random = createRandom(600);
  const places = [...world.places.values()];
  // The first visits line up with `places` index by index, which the loop over `places` below
  // relies on. The repeats follow and are therefore older: with 100 places, the first is reviewed
  // at age 0 and again 150 days earlier.
  const visits = [...places, ...places.filter((_, index) => index % 10 === 0)];
  const posts = visits.map((place, index) => {
    // `no` stays 0 until all posts are stored; the renumbering below sets it.
    const timing = { number: world.newEid(''), age: index * 1.5 * day };
    return writePost(world, place, timing, { author, no: 0 }, random);
  });
  world.posts.addPast(posts);
  places.forEach((place, index) => {
    const post = posts[index]!;
    const { createdAt } = post;
    // A review without stars is combined with a separate rating.
    const { mode, rating, ratingOld } = isRated(post) ? post : fourStars;
    setRating(world, author.eid, place, { mode, rating, ratingOld, ratedAt: createdAt });
    world.pins.of(author.eid).set(place.eid, { memo: '', linkUrl: '', createdAt });
  });
  // Includes the posts the author had before, so everything is numbered anew. With three posts,
  // the newest gets 3 and the oldest 1.
  const all = world.posts.by(author.eid);
  all.forEach((post, index) => {
    post.no = all.length - index;
  });
  for (const { eid } of world.users.values()) {
    if (eid !== author.eid) world.follows.of(eid).set(author.eid, new Date());
  }
}

/** Makes the post's rating its author's rating of the place or item. */
export function applyRating(post: StoredPost, subject: Subject | null, world: World): void {
  // Unrated posts are skipped, so they leave an earlier rating alone. Callers with several posts
  // apply them oldest first, so that the newest rating is applied last.
  const { userEid, mode, rating, ratingOld, createdAt } = post;
  if (subject === null || (rating === 0 && ratingOld === null)) return;
  setRating(world, userEid, subject, { mode, rating, ratingOld, ratedAt: createdAt });
}

function writePosts(world: World, subjects: Subjects, users: StoredUser[], random: Random): void {
  // Lists each user several times as a weight for the random pick: activity 8 gives 40 entries.
  // Rounding up leaves even activity 0.1 with one.
  const authors = users.flatMap(user =>
    Array.from({ length: Math.ceil(activityOf(user) * 5) }, () => user),
  );
  const readers = new Map(
    users.map(author => [author.eid, users.filter(({ eid }) => eid !== author.eid)]),
  );
  const posts: StoredPost[] = [];
  // Numbers are counted here because the posts reach the world only after the loop.
  const counts = new Map<string, number>();
  // Runs from the oldest post to the newest: number 1 has 1999 newer posts, and number 2000 is
  // three minutes old.
  for (let number = 1; number <= postsCount; number += 1) {
    const author = random.pick(authors);
    const no = (counts.get(author.eid) ?? 0) + 1;
    counts.set(author.eid, no);
    const subject = pickSubject(subjects, random);
    const timing = { number, age: ageOf(postsCount - number) };
    const post = writePost(world, subject, timing, { author, no }, random);
    posts.push(post);
    addReactions(world, post, readers.get(author.eid) ?? [], random);
    applyRating(post, subject, world);
  }
  world.posts.addPast(posts);
}

const memos = ['', '', '', '창가 자리', '친구 추천', '점심만 가능', '예약하고 가기', '다음 달에!'];

/** Adds ratings without a post, pinned places and saved items. */
function rateAndPin(
  world: World,
  { places, items }: Subjects,
  user: StoredUser,
  random: Random,
): void {
  const amount = activityOf(user);
  const ratings = world.ratings.of(user.eid);
  // Activity 8 draws 200 subjects. Those already rated through a post are skipped, not replaced,
  // so the posts' ratings stay and fewer new ones may be added.
  for (const subject of random.some([...places, ...items], Math.round(amount * 25))) {
    if (ratings.has(subject.eid)) continue;
    const rating = random.pick([5, 4.5, 4, 4, 3.5, 3, 2]);
    const ratedAt = randomDate(world, 400, random);
    setRating(world, user.eid, subject, { mode: 'star', rating, ratingOld: null, ratedAt });
  }
  for (const [bookmarks, subjects] of [
    [world.pins.of(user.eid), random.some(places, Math.round(amount * 40))],
    [world.saves.of(user.eid), random.some(items, Math.round(amount * 9))],
  ] as const) {
    for (const { eid } of subjects) {
      const createdAt = randomDate(world, 400, random);
      bookmarks.set(eid, { memo: random.pick(memos), linkUrl: '', createdAt });
    }
  }
}

/** Generates what the users have done so far: follows, posts, ratings, pins and saves. */
export function createHistory(world: World): void {
  const random = createRandom(2000);
  // Users with activity 0 follow nobody, write nothing and pin nothing here.
  const users = [...world.users.values()].filter(user => activityOf(user) > 0);
  const places = [...world.places.values()];
  const items = [...world.items.values()];
  const wellKnown = places.toSorted((a, b) => b.popularity - a.popularity).slice(0, 150);
  const subjects = { places, wellKnown, items };
  // Follows come first because writePost mentions someone the author follows. Posts come before
  // rateAndPin, which skips what they have rated.
  followEachOther(world, users, random);
  writePosts(world, subjects, users, random);
  for (const user of users) rateAndPin(world, subjects, user, random);

  // This user blocks every test user. Their follows of this user are removed last, since
  // followEachOther may have created them.
  const unfriendly = users.find(({ login }) => login === 'taei_in')!;
  for (const { user } of createTestUsers()) {
    world.blocks.of(unfriendly.eid).set(user.eid, world.startedAt);
    world.follows.of(user.eid).delete(unfriendly.eid);
  }
}
