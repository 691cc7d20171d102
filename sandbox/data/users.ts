/*
 * Builds the sandbox's user records: six fixed ones for particular account states, then 54 from a
 * table of people, with the remaining details drawn at random. Both kinds pass through one
 * function that fills in defaults, so a record states only what differs. A person's place in the
 * table decides the id and phone number, which makes the order part of the data. The ids of the
 * fixed users are also collected once on loading, to tell them apart from the rest.
 */
import { createRandom } from './random';

/** A user as the service stores it. Counts and relations to the viewer are derived on each request. */
export type StoredUser = {
  eid: string;
  /**
   * Can contain dots and underscores. `portraitSubjects` is keyed by it, so after a rename on one
   * side only, the photo falls back to gender and year of birth.
   */
  login: string;
  name: string;
  /** The URL path of the photo; null without one. */
  profileImage: string | null;
  /**
   * Can hold line breaks; an empty string stands for no introduction.
   */
  introduction: string;
  area: string;
  snsType: 'none' | 'instagram' | 'naver_blog' | 'twitter';
  /**
   * Empty when `snsType` is 'none'. It can differ from `login`: u1 logs in as haneul_eats but has
   * haneul.eats here.
   */
  snsLogin: string;
  countryCallingCode: string;
  /** National digits with the leading 0. */
  mobileNumber: string;
  gender: 'female' | 'male' | 'other';
  birthDate: string;
  /**
   * Null unless a record sets one; of the users built here, only u1 does.
   */
  password: string | null;
  /** "suspended": cannot log in. "closed": the user left less than 14 days ago. */
  account: 'active' | 'suspended' | 'closed';
  /**
   * This and the next two default to true; u3 sets all three to false.
   */
  serviceTermsAccepted: boolean;
  privacyPolicyAccepted: boolean;
  locationAgreementAccepted: boolean;
  blockExternalSearch: boolean;
  reviewRequestedOs: string | null;
  reviewRequestedAppVersion: string | null;
  pushNotificationEnabledLike: boolean;
  pushNotificationEnabledCommentOrMention: boolean;
  pushNotificationEnabledFollow: boolean;
  pushNotificationEnabledZoneMasterRanking: boolean;
  pushNotificationEnabledEvent: boolean;
  tmapSyncEnabled: boolean;
  tablingSyncEnabled: boolean;
};

export function createUser(
  user: Pick<StoredUser, 'eid' | 'login' | 'name' | 'mobileNumber'> & Partial<StoredUser>,
): StoredUser {
  // The spread of `user` comes last so that given values replace the defaults. A key that is
  // present but undefined replaces its default too, so leave a key out to keep the default.
  return {
    profileImage: null,
    introduction: '',
    area: '',
    snsType: 'none',
    snsLogin: '',
    countryCallingCode: '82',
    gender: 'other',
    birthDate: '1992-05-17',
    password: null,
    account: 'active',
    serviceTermsAccepted: true,
    privacyPolicyAccepted: true,
    locationAgreementAccepted: true,
    blockExternalSearch: false,
    reviewRequestedOs: null,
    reviewRequestedAppVersion: null,
    pushNotificationEnabledLike: true,
    pushNotificationEnabledCommentOrMention: true,
    pushNotificationEnabledFollow: true,
    pushNotificationEnabledZoneMasterRanking: true,
    pushNotificationEnabledEvent: false,
    tmapSyncEnabled: true,
    tablingSyncEnabled: false,
    ...user,
  };
}

/** Profile photos that show something other than the user. */
const portraitSubjects: Record<string, string> = {
  jiho_noodle: '평양냉면',
  laon_bakes: '소금빵',
  hajin_ramen: '라멘',
  doha_burger: '버거',
  narae_vegan: '샐러드',
  jaehee_soup: '국밥',
  gunwoo_fish: '회',
  seyoon_d: '피자',
  narin_p: '빙수',
  eden_coffee: '라떼',
  nayul_g: '강아지',
};

/**
 * The subject travels in the query string and can be Korean, hence the encoding; a subject such as
 * female-1992 passes through unchanged.
 */
const portrait = (eid: string, subject: string) =>
  `/pictures/portrait/${eid}.jpg?of=${encodeURIComponent(subject)}`;

/**
 * `about` describes the case for a reader and stays outside the stored record: `createUsers` keeps
 * only `user`.
 */
type TestUser = { user: StoredUser; about: string };

/** Users for manual and automated tests. They can always log in with the confirmation number 0000. */
export function createTestUsers(): TestUser[] {
  // These take u1 to u6 and phone numbers that start with 0100, while generated users start at u7
  // and 0102. A seventh entry with the id u7 would collide with the first person of the table
  // unless the offset in `createUsers` grows as well. Each call builds new objects, so changing
  // one result leaves the next untouched.
  return [
    {
      about: '리뷰, 핀, 평가가 많은 오래된 사용자',
      user: createUser({
        eid: 'u1',
        login: 'haneul_eats',
        name: '김하늘',
        mobileNumber: '01000000001',
        profileImage: portrait('u1', 'female-1992'),
        introduction: '퇴근길에 한 그릇.\n국물과 면을 좋아합니다. 줄은 30분까지만 섭니다.',
        area: '을지로, 성수',
        snsType: 'instagram',
        snsLogin: 'haneul.eats',
        gender: 'female',
        password: 'old-pass',
      }),
    },
    {
      about: '아이디에 점(.)이 있는 평범한 사용자',
      user: createUser({
        eid: 'u2',
        login: 'some.one',
        name: '이도윤',
        mobileNumber: '01000000002',
        profileImage: portrait('u2', 'male-1992'),
        introduction: '커피 내리는 사람. 카페 의자에 까다롭습니다.',
        area: '연남동',
        gender: 'male',
      }),
    },
    {
      about: '아직 약관에 하나도 동의하지 않은 사용자',
      user: createUser({
        eid: 'u3',
        login: 'slow_reader',
        name: '정다온',
        mobileNumber: '01000000003',
        profileImage: portrait('u3', 'other-1992'),
        area: '망원동',
        serviceTermsAccepted: false,
        privacyPolicyAccepted: false,
        locationAgreementAccepted: false,
      }),
    },
    {
      about: '방금 가입한 사용자: 리뷰도 핀도 팔로우도 없음',
      user: createUser({
        eid: 'u4',
        login: 'first_bite',
        name: '새봄',
        mobileNumber: '01000000004',
      }),
    },
    {
      about: '이용이 정지된 사용자: 로그인할 수 없음',
      user: createUser({
        eid: 'u5',
        login: 'too_loud',
        name: '오정지',
        mobileNumber: '01000000005',
        account: 'suspended',
      }),
    },
    {
      about: '며칠 전에 탈퇴한 사용자: 로그인도 가입도 할 수 없음',
      user: createUser({
        eid: 'u6',
        login: 'gone_fishing',
        name: '강바다',
        mobileNumber: '01000000006',
        account: 'closed',
      }),
    },
  ];
}

/**
 * Only the ids are kept from this extra call, so the set shares no record with the users that
 * `createUsers` returns.
 */
const testUserEids = new Set(createTestUsers().map(({ user }) => user.eid));

export function isTestUser({ eid }: StoredUser): boolean {
  return testUserEids.has(eid);
}

/**
 * A tuple keeps each person on one line. `createUsers` unpacks it by position, so both must change
 * together.
 */
type Person = [
  name: string,
  login: string,
  gender: StoredUser['gender'],
  born: number,
  area: string,
  introduction: string,
];

/**
 * Append new people at the end: a row inserted earlier renumbers everyone below it and changes
 * which random draws they get. An empty introduction is allowed.
 */
const people: Person[] = [
  ['한소담', 'sodam_table', 'female', 1990, '서촌', '천천히 먹고 천천히 걷습니다.'],
  ['윤지호', 'jiho_noodle', 'male', 1988, '을지로', '평양냉면 3년차. 아직 모르겠는데 자꾸 생각남.'],
  ['최라온', 'laon_bakes', 'female', 1996, '연남동', '빵은 아침에, 커피는 하루 종일 🥐'],
  ['서이안', 'ian_grill', 'male', 1985, '마포', '고기는 내가 굽는다.'],
  ['임가람', 'garam_sul', 'female', 1987, '해방촌', '술은 음식이 있어야 술.\n전통주 좋아해요.'],
  ['조은별', 'eunbyeol', 'female', 1998, '성수동', '새로 생긴 곳 먼저 가보는 편'],
  ['배준우', 'junwoo_lunch', 'male', 1989, '여의도', '직장인 점심 기록. 만원의 벽을 지킵니다.'],
  ['신예린', 'yerin.sweets', 'female', 1997, '한남동', '디저트 배는 따로 있습니다'],
  ['권태오', 'teo_kitchen', 'male', 1982, '망원동', '요리하다가 요즘은 먹기만 합니다.'],
  ['송마루', 'maru_walks', 'other', 1994, '익선동', ''],
  ['문서아', 'seoa_0412', 'female', 2001, '강남', '맵찔이입니다. 맵기 기준 낮아요.'],
  ['장시우', 'siwoo.j', 'male', 2000, '건대', '양 많은 집 찾습니다 🍚'],
  ['노아름', 'areum_brunch', 'female', 1991, '이태원', '주말 브런치 담당'],
  ['황보람', 'boram_tea', 'female', 1979, '삼청동', '차 마시러 다니는 사람'],
  ['안주원', 'anju_one', 'male', 1984, '종로', '이름이 안주원이라 안주만 먹습니다.'],
  ['유채린', 'chaerin_y', 'female', 2002, '합정', ''],
  ['전하진', 'hajin_ramen', 'male', 1995, '홍대', '라멘 한 달에 열 그릇'],
  ['고은채', 'eunchae', 'female', 1986, '잠실', '아이와 갈 수 있는 곳 위주로 남겨요.'],
  ['백도하', 'doha_burger', 'male', 1993, '이태원', '버거는 패티, 패티는 굽기.'],
  ['남지우', 'jiwoo_nam', 'female', 1983, '을지로', '노포 사장님들 건강하세요.'],
  [
    '심나래',
    'narae_vegan',
    'female',
    1992,
    '연희동',
    '채식 4년차. 먹을 수 있는 메뉴를 꼭 적습니다 🌱',
  ],
  ['곽민재', 'minjae_k', 'male', 2003, '신촌', '대학가 가성비'],
  ['성유나', 'yuna_wine', 'female', 1988, '한남동', '내추럴 와인과 작은 접시들'],
  ['차현서', 'hyeonseo_c', 'female', 1999, '성수동', '줄 서는 집 줄 안 서고 먹기'],
  ['주다인', 'dain.ju', 'female', 1994, '서촌', '한옥 카페 수집 중'],
  ['우재희', 'jaehee_soup', 'male', 1976, '마포', '국밥은 언제나 옳다'],
  ['구본석', 'bonseok', 'male', 1975, '강남', '회식 장소 찾다가 여기까지 왔습니다.'],
  ['민세라', 'sera_min', 'female', 1990, '연남동', '동남아 음식 좋아하면 맞팔해요'],
  ['류건우', 'gunwoo_fish', 'male', 1987, '망원동', '제철 해산물 따라다닙니다.'],
  ['진솔', 'sol_jin', 'female', 2000, '익선동', ''],
  ['맹호진', 'hojin_spicy', 'male', 1996, '건대', '마라탕 단계 올리는 중 🌶️'],
  ['표은서', 'eunseo_p', 'female', 1985, '잠실', '석촌호수 한 바퀴 돌고 먹는 밥'],
  ['하도영', 'doyoung.h', 'male', 1981, '여의도', '조용한 집만 올립니다.'],
  ['원지안', 'jian_one', 'female', 1995, '해방촌', '루프탑은 사진보다 바람'],
  ['석진아', 'jina_dduk', 'female', 1977, '종로', '떡과 한과, 그리고 식혜'],
  ['선우림', 'sunwoo_rim', 'female', 1993, '서촌', '성이 선우, 이름이 림입니다.'],
  ['도세윤', 'seyoon_d', 'male', 1998, '합정', '피자 한 판은 1인분'],
  ['편나린', 'narin_p', 'female', 2001, '홍대', '빙수는 겨울에'],
  ['탁현우', 'hyunwoo.tak', 'male', 1997, '신촌', '혼밥 전문. 1인석 여부 꼭 적어요.'],
  ['반가온', 'gaon_ban', 'other', 1992, '한남동', '기념일 식당 모으는 중'],
  ['소희람', 'heeram', 'female', 1989, '을지로', ''],
  ['변지후', 'jihu_b', 'male', 1986, '강남', '점심 오마카세 도장깨기'],
  ['금나율', 'nayul_g', 'female', 1991, '성수동', '반려견 동반 되는 곳 찾아요 🐕'],
  ['예성준', 'seongjun_y', 'male', 1990, '이태원', '후무스 맛집 제보 받습니다.'],
  ['갈매기살연구🥓소장 피은호', 'eunho_p', 'male', 1980, '마포', '갈매기살 연구'],
  ['왕소미', 'somi_w', 'female', 1984, '연희동', '본토 중식 좋아합니다. 화교 집 위주.'],
  ['길우빈', 'woobin_road', 'male', 1983, '종로', '길에서 먹는 게 제일 맛있다'],
  ['옥다현', 'dahyun_ok', 'female', 2004, '잠실', ''],
  ['현이든', 'eden_coffee', 'male', 1994, '연남동', '싱글 오리진, 산미 있는 쪽'],
  [
    '방수아',
    'sua_bang',
    'female',
    1978,
    '삼청동',
    '부모님 모시고 가기 좋은 곳을 기록합니다.\n주차 여부도 적어요.',
  ],
  ['인태이', 'taei_in', 'other', 1991, '여의도', '맛없으면 맛없다고 씁니다.'],
  ['지로운', 'rowoon_j', 'male', 1999, '망원동', '동네 빵집 순례'],
  ['육하람', 'haram_meat', 'male', 1988, '건대', '성도 육, 좋아하는 것도 육'],
  ['남궁선우', 'namgung_sw', 'male', 1995, '강남', '이름 네 글자 🙋 파스타 좋아함'],
];

/** All 60 users: the test users come first. */
export function createUsers(): StoredUser[] {
  // One generator serves all rows in turn. Each row draws the network, the photo, the month and
  // the day in that order, so an added draw moves the values of everything after it.
  const random = createRandom(60);
  return [
    ...createTestUsers().map(({ user }) => user),
    ...people.map(([name, login, gender, born, area, introduction], index) => {
      // The six test users come before, hence 7 for index 0. The second row, jiho_noodle, has
      // index 1 and becomes u8 with the number 01020000002.
      const eid = `u${index + 7}`;
      // 'none' fills two of the four places to make it more likely than either network. `as const`
      // keeps the literal types that `snsType` requires.
      const sns = random.pick(['none', 'none', 'instagram', 'naver_blog'] as const);
      // Days stop at 28 so that every month, February included, gives a real date; month 3 and day
      // 7 of 1990 become 1990-03-07. A login without an entry in `portraitSubjects` gets a subject
      // such as male-1985. Fields not listed here come from the defaults of `createUser`.
      return createUser({
        eid,
        login,
        name,
        area,
        introduction,
        mobileNumber: `0102000${String(index + 1).padStart(4, '0')}`,
        profileImage: random.chance(0.9)
          ? portrait(eid, portraitSubjects[login] ?? `${gender}-${born}`)
          : null,
        snsType: sns,
        snsLogin: sns === 'none' ? '' : login,
        gender,
        birthDate: `${born}-${String(random.int(1, 12)).padStart(2, '0')}-${String(random.int(1, 28)).padStart(2, '0')}`,
      });
    }),
  ];
}
