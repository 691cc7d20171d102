import { addReactions, applyRating, writePost } from './history';
import { placeKinds } from './kinds';
import { exampleAddresses } from './exampleAddresses';
import { exampleHours } from './exampleHours';
import { exampleItems } from './exampleItems';
import { exampleStates, type Example } from './exampleStates';
import { createItem } from './items';
import { createPlace, type StoredPlace } from './places';
import { createFrontPhoto, type StoredPost } from './posts';
import { createRandom } from './random';
import { setRating, type Subject } from './ratings';
import type { Relations, StoredPin } from './relations';
import type { StoredUser } from './users';
import type { World } from './world';

const day = 86_400_000;

/** The sandbox's control page links to them. */
export const examplePlaces = [...exampleStates, ...exampleHours, ...exampleAddresses];

/** The oldest review of the famous place. */
export const blindedPost = {
  path: '/post/po5499',
  name: '가려진 리뷰',
  about: '서비스가 임시로 블라인드한 리뷰',
};

function createExamplePlace(
  { gid, name, branch = '', subtype = '백반', place }: Example,
  world: World,
) {
  const kind = placeKinds.find(known => known.subtype === subtype)!;
  // In Busan, far from where the app starts, so that the examples do not show up in its first lists.
  const beach = { latitude: 35.1612, longitude: 129.1603 };
  const random = createRandom(gid.length * 31 + gid.charCodeAt(0));
  const building = world.buildings.pick(beach, random)!;
  const created: StoredPlace = {
    ...createPlace(0, kind, [name, branch], building, random, world.startedAt),
    eid: `p${gid}`,
    gid,
    status: 'open',
    popularity: 0,
    tally: { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 },
    showManipulationWarningUntil: null,
    reported: new Set(),
    ...place?.(world.startedAt),
  };
  world.places.set(created.eid, created);
  return created;
}

/** How much has been written about a famous place or item, and by whom. */
type FameOptions = {
  posts: number;
  photos: number;
  /** Every nth post has photos. */
  photosEvery: number;
  /** The number in the `eid` of the first post; the others follow. */
  firstPost: number;
  /** The age of the newest post, in days. */
  newest: number;
  /** Chooses the author of the post with this index. */
  authorOf: (index: number, writers: StoredUser[]) => StoredUser;
  /** The pins or the saves. */
  bookmarks: Relations<StoredPin>;
};

const friendsOfFamous = 25;

/** Adds posts, photos and ratings; 25 friends of the first test user also rate it, and pin or save it. */
function makeFamous(subject: Subject, world: World, fame: FameOptions): StoredPost[] {
  const random = createRandom(fame.posts);
  const friends = [...world.follows.of('u1').keys()];
  const strangers = friends.slice(friendsOfFamous);
  const writers = [...world.users.values()].filter(
    ({ eid, account }) => account === 'active' && eid !== 'u4' && !strangers.includes(eid),
  );
  const posts: StoredPost[] = [];
  let photosLeft = fame.photos;
  for (let index = 0; index < fame.posts; index += 1) {
    const author = fame.authorOf(index, writers);
    const written = posts.filter(({ userEid }) => userEid === author.eid).length;
    const no = world.posts.by(author.eid).length + written + 1;
    const timing = { number: fame.firstPost + index, age: (index * 2 + fame.newest) * day };
    const post = writePost(world, subject, timing, { author, no }, random);
    post.photos = index % fame.photosEvery === 0 ? post.photos.slice(0, photosLeft) : [];
    photosLeft -= post.photos.length;
    addReactions(world, post, writers, random);
    posts.push(post);
  }
  for (const post of posts.toReversed()) applyRating(post, subject, world);
  world.posts.addPast(posts);
  for (const eid of friends.slice(0, friendsOfFamous)) {
    const at = new Date(world.startedAt.getTime() - random.int(1, 300) * day);
    const rating = random.pick([5, 4.5, 4, 3.5]);
    setRating(world, eid, subject, { mode: 'star', rating, ratingOld: null, ratedAt: at });
    fame.bookmarks.of(eid).set(subject.eid, { memo: '', linkUrl: '', createdAt: at });
  }
  return posts;
}

/** Adds ratings in words, from before there were stars, by the first test user and a friend. */
function addOldRatings(subject: Subject, world: World): void {
  const [friend = ''] = world.follows.of('u1').keys();
  const ratedAt = new Date(world.startedAt.getTime() - 2500 * day);
  setRating(world, 'u1', subject, { mode: 'old', rating: 0, ratingOld: 'good', ratedAt });
  setRating(world, friend, subject, { mode: 'old', rating: 0, ratingOld: 'recommend', ratedAt });
}

export function createExamples(world: World): void {
  for (const example of examplePlaces) {
    const place = createExamplePlace(example, world);
    if (example.gid === 'famous') {
      const posts = makeFamous(place, world, {
        posts: 500,
        photos: 199, // the shop front is the 200th
        photosEvery: 5,
        firstPost: 5000,
        newest: 0.4,
        authorOf: (index, writers) => writers[index % writers.length]!,
        bookmarks: world.pins,
      });
      posts.at(-1)!.blinded = true;
      world.frontPhotos.set(place.eid, createFrontPhoto(place));
    }
    if (example.gid === 'oldrating') addOldRatings(place, world);
  }
  const longAgo = new Date(world.startedAt.getTime() - 900 * day);
  for (const { gid, name, item } of exampleItems) {
    const created = createItem({ eid: `i${gid}`, gid, name, createdAt: longAgo, ...item });
    world.items.set(created.eid, created);
    if (gid === 'famous') {
      makeFamous(created, world, {
        posts: 60,
        photos: 100,
        photosEvery: 1,
        firstPost: 6000,
        newest: 6, // older than the first page of the feeds
        authorOf: (index, [viewer, ...others]) =>
          index % 20 === 4 ? viewer! : others[index % others.length]!,
        bookmarks: world.saves,
      });
    }
    if (gid === 'oldrating') addOldRatings(created, world);
  }
}
