import type { PlaceStatus } from '../../src/util/apiTypes';
import { timezoneOffsets } from './countries';
import { addReactions, applyRating, writePost } from './history';
import { placeKinds } from './kinds';
import { byTheRoad, exampleAddresses } from './exampleAddresses';
import { exampleHours } from './exampleHours';
import { exampleItems } from './exampleItems';
import { longNamesMenu, snackBarMenu } from './exampleMenus';
import { createItem } from './items';
import { createPlace, type StoredPlace } from './places';
import { createFrontPhoto, type StoredPost } from './posts';
import { createRandom } from './random';
import { setRating, type Subject } from './ratings';
import type { Relations, StoredPin } from './relations';
import type { StoredUser } from './users';
import type { World } from './world';

const day = 86_400_000;

export type Example = {
  /** The last part of its link: https://nuvico.kr/p/famous */
  gid: string;
  about: string;
  name: string;
  branch?: string;
  subtype?: string;
  place?: (now: Date) => Partial<StoredPlace>;
};

const closed = (status: PlaceStatus) => () => ({ status });

/** Places that cover every state of a place's page. */
export const examplePlaces: Example[] = [
  {
    gid: 'famous',
    about: '리뷰 500개, 사진 200장, 친구 25명이 평가하고 핀한 곳',
    name: '해운대 큰솥국밥',
    subtype: '국밥',
    place: () => ({ popularity: 99, status: 'open' }),
  },
  {
    gid: 'empty',
    about: '아직 아무것도 없는 곳',
    name: '새벽 찻집',
    subtype: '찻집',
    place: () => ({ menu: [], costRange: null, phoneNumber: '', snsUrl: '', naverId: null }),
  },
  { gid: 'opening', about: '개업 준비중', name: '내일부터 칼국수', place: closed('to_open') },
  { gid: 'resting', about: '휴업중', name: '잠시만 식당', place: closed('temporarily_closed') },
  { gid: 'closed', about: '폐점', name: '그때 그 집', place: closed('permanently_closed') },
  {
    gid: 'expired',
    about: '기간이 끝난 행사',
    name: '겨울 포장마차 축제',
    place: closed('expired'),
  },
  {
    gid: 'reported',
    about: '이름, 주소, 폐점 신고를 확인하는 중',
    name: '이름 바뀐 식당',
    place: () => ({
      reported: new Set(['closingReported', 'nameUpdateReported', 'spaceUpdateReported']),
    }),
  },
  {
    gid: 'watched',
    about: '평가를 모니터링하는 중',
    name: '별이 다섯 개',
    place: now => ({ showManipulationWarningUntil: new Date(now.getTime() + 10 * day) }),
  },
  {
    gid: 'abroad',
    about: '해외 (방콕)',
    name: 'Jok Prince',
    subtype: '태국음식',
    place: () => ({
      ...byTheRoad,
      countryNid: 'thailand',
      altName: 'โจ๊กปรินซ์',
      countryCallingCode: '66',
      phoneNumber: '0816111111',
      stateName: '방콕',
      cityName: '방락',
      regionName: '방락',
      shortAddressText: '방락',
      addressText: '1391 Charoen Krung Rd, Bang Rak, Bangkok',
      location: { latitude: 13.7221, longitude: 100.5149 },
      timezoneOffset: timezoneOffsets['thailand']!,
      googleId: 'ChIJsandboxJokPrince',
    }),
  },
  { gid: 'oldrating', about: '나와 친구가 별점이 생기기 전에 평가한 곳', name: '십 년 전 그 맛' },
  {
    gid: 'longname',
    about: '이름, 지점명, 메뉴명이 긴 곳',
    name: '할머니가 새벽부터 끓이는 진짜 가마솥 한우사골곰탕',
    branch: '부산해운대해수욕장역점',
    place: () => ({ menu: longNamesMenu }),
  },
  {
    gid: 'snackbar',
    about: '메뉴가 60가지인 곳',
    name: '없는 것 빼고 다 있는 분식',
    place: () => ({ menu: snackBarMenu }),
  },
  ...exampleHours,
  ...exampleAddresses,
];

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
