/*
 * Builds full records from fixed defaults, over which the caller's fields are spread last. The
 * merge is shallow: a nested object that is passed replaces the default one as a whole. Records
 * that contain others get them from the sibling functions, so a change to one default shows up in
 * every record that embeds it. Each call creates new objects, so tests do not share them.
 */
import type {
  BusinessHoursRecord,
  CommentRecord,
  ItemPageRecord,
  PlacePageRecord,
  PostPageRecord,
  UserPageRecord,
} from '../src/util/records';

// Complete records for the app's tests, as the app receives them. A test passes only the fields that matter
// to it: samplePlace({ name: '한강식당' }).

export function sampleUser(user: Partial<UserPageRecord> = {}): UserPageRecord {
  // The defaults describe someone without any tie to the reader: nobody follows, mutes or blocks
  // the other. A test of one such state needs to set just that flag. The counts are plain numbers
  // and do not follow from other fields.
  return {
    eid: 'u2',
    login: 'some.one',
    name: '이도윤',
    profileImageUrl: null,
    profileImageThumbUrl: null,
    introduction: '',
    area: '연남동',
    followeesCount: 3,
    followersCount: 4,
    postsCount: 12,
    snsType: 'none',
    snsLogin: '',
    followsMe: false,
    followed: false,
    muted: false,
    blocked: false,
    blockedMe: false,
    postZ10Indices: [],
    postZ14Indices: [],
    ...user,
  };
}

/** Open every day from 11:00 to 21:00, on holidays too. */
export function sampleBusinessHours(hours: Partial<BusinessHoursRecord> = {}): BusinessHoursRecord {
  // The weekly and the holiday hours below refer to this same object. Changing it in place through
  // one of them would change the other too, so a test should pass its own hours instead.
  const openTime = { startingHour: 11, startingMinute: 0, endingHour: 21, endingMinute: 0 };
  const daysOfWeek = {
    monday: true,
    tuesday: true,
    wednesday: true,
    thursday: true,
    friday: true,
    saturday: true,
    sunday: true,
  };
  // To change the weekly holiday, pass the complete object with its five fields, as the defaults
  // inside it are not merged.
  return {
    weeklyHoliday: {
      type: 'none',
      weeklyClosingWeekdays: null,
      monthlyClosingWeeks: null,
      monthlyClosingWeekdays: null,
      other: null,
    },
    regularHoliday: 'open',
    traditionalHoliday: 'open',
    weeklyBusinessHours: [{ no: 1, daysOfWeek, openTime, breakTime: null }],
    holidayBusinessHour: { openTime, breakTime: null },
    vacation: null,
    ...hours,
  };
}

/** A place without ratings, pins and reviews. */
export function samplePlace(place: Partial<PlacePageRecord> = {}): PlacePageRecord {
  // The fields agree with each other, and overriding one does not adjust the rest. A test that
  // sets `ratingsCount` to 3, for example, still has zero in the four counts per rating level
  // unless it passes them too. Likewise the dish for 9000 fits the cost range up to 10,000, and a
  // test that changes one may have to change the other. A dish with a single price uses `price`
  // and leaves the two range prices at 0.
  return {
    eid: 'p1',
    gid: 'Ab3',
    countryNid: 'korea',
    spaceId: 12,
    name: '한강식당',
    altName: '',
    branch: '',
    status: 'open',
    category: 'restaurant',
    icon: 'eastern_restaurant',
    type: '한식',
    subtype: '칼국수',
    typeKeywords: ['음식점', '한식'],
    menuKeywords: ['칼국수', '손만두'],
    costRange: { rating: 'cheap', min: 0, max: 10_000 },
    popularity: 10,
    ratingScore: 0,
    ratingsCount: 0,
    postsCount: 0,
    attractive: false,
    newlyOpened: false,
    openedMonth: null,
    bookingType: 'unknown',
    operationType: 'dinein,takeout',
    remarks: null,
    countryCallingCode: '82',
    phoneNumber: '0212345678',
    bookingMethods: [],
    stateName: '서울',
    shortAddressText: '중구 을지로동',
    customAddressText: '서울 중구 을지로 12 1층',
    addressWithSpaceText: '서울 중구 을지로 12 한빛빌딩 1층',
    addressText: '서울 중구 을지로 12',
    altAddressText: '서울 중구 을지로동 3-4',
    location: { latitude: 37.5665, longitude: 126.978 },
    defaultPhoto: null,
    defaultPhotos: [],
    timezoneOffset: 540,
    businessHours: sampleBusinessHours(),
    snsUrl: '',
    naverId: null,
    googleId: '',
    userPin: null,
    userRating: null,
    recommendCount: 0,
    goodCount: 0,
    averageCount: 0,
    subparCount: 0,
    showManipulationWarningUntil: null,
    userPostsCount: 0,
    recentUserPost: null,
    friendsRatingScore: 0,
    friendRatingsCount: 0,
    friendRatings: [],
    friendPinsCount: 0,
    friendPins: [],
    closingReported: false,
    nameUpdateReported: false,
    spaceUpdateReported: false,
    spaceNameUpdateReported: false,
    headerPhotos: [],
    photosMenu: [],
    photosFood: [],
    photosInterior: [],
    photosExterior: [],
    photosCount: 0,
    menu: [{ no: 1, name: '칼국수', priceType: 'single', price: 9000, fromPrice: 0, toPrice: 0 }],
    staticMapImage: null,
    ...place,
  };
}

/** An item without ratings, saves and reviews. */
export function sampleItem(item: Partial<ItemPageRecord> = {}): ItemPageRecord {
  // As with the place, the totals, the counts per level and the lists of friends are independent
  // values, so a test has to pass all those that should match.
  return {
    eid: 'i1',
    gid: 'Cd4',
    maker: { name: '한그릇식품' },
    name: '진국라면',
    altName: '',
    icon: 'ramen',
    type: '라면',
    subtype: '',
    ratingScore: 0,
    ratingsCount: 0,
    postsCount: 0,
    defaultPhoto: null,
    defaultPhotos: [],
    url: '',
    userSave: null,
    userRating: null,
    recommendCount: 0,
    goodCount: 0,
    averageCount: 0,
    subparCount: 0,
    userPostsCount: 0,
    recentUserPost: null,
    friendsRatingScore: 0,
    friendRatingsCount: 0,
    friendRatings: [],
    friendSavesCount: 0,
    friendSaves: [],
    nameUpdateReported: false,
    headerPhotos: [],
    photosCount: 0,
    ...item,
  };
}

/**
 * The creation time is a constant, which keeps anything rendered from it the same between runs. It
 * is exactly one day after that of the sample post, so the comment is newer than the post.
 */
export function sampleComment(comment: Partial<CommentRecord> = {}): CommentRecord {
  return {
    eid: 'c1',
    user: sampleUser(),
    body: '여기 단골 추가요',
    liked: false,
    likesCount: 0,
    createdAt: new Date('2024-03-08T12:00:00.000Z'),
    ...comment,
  };
}

/** A review of the sample place with 4.5 stars, without photos, likes and comments. */
export function samplePost(post: Partial<PostPageRecord> = {}): PostPageRecord {
  // Read before the record is built because two fields depend on it: `samplePost({ rating: 3 })`
  // has 3 in both `rating` and `rating2`. A test that needs them to differ passes both.
  const rating = post.rating ?? 4.5;
  // A review of an item needs `type`, `place` and `item` overridden together, since the defaults
  // describe a place. In the same way, `commentsCount` stays 0 when only `comments` is passed.
  return {
    eid: 'po1',
    tid: 'tid1',
    user: sampleUser(),
    no: 12,
    hidden: false,
    body: '국물까지 다 마시고 나왔다.',
    photos: [],
    type: 'place',
    place: samplePlace(),
    item: null,
    mode: 'star',
    rating,
    rating2: rating,
    ratingOld: null,
    liked: false,
    likesCount: 0,
    commentsCount: 0,
    createdAt: new Date('2024-03-07T12:00:00.000Z'),
    comments: [],
    ...post,
  };
}
