/*
 * Builds the items of the sandbox and their makers from a table of names. The table is flattened
 * row by row; an entry's position gives its `eid` and `gid`, and a generator with a fixed seed
 * fills in shop link, extra keywords, ratings and age. Because these all draw from that one
 * generator in turn, a name added in the middle renumbers the items after it and changes their
 * random values. A second function makes single items from defaults, without the generator.
 */
import { gidOf } from './places';
import { createRandom } from './random';
import { createTally, type Tally } from './tally';

/**
 * `createItems` makes one for each distinct maker name; items point to it through `makerEid`.
 */
export type StoredMaker = {
  eid: string;
  name: string;
  altName: string;
  profileImageUrl: string | null;
};

/** A packaged product or a dish, as the service stores it. */
export type StoredItem = {
  eid: string;
  gid: string;
  name: string;
  altName: string;
  icon: string;
  /**
   * Also becomes the item's first keyword in `createItems`, the only one marked as positive there.
   */
  type: string;
  subtype: string;
  /**
   * Null when the table row has an empty maker, as for home recipes and films.
   */
  makerEid: string | null;
  /**
   * Empty when there is no shop link.
   */
  url: string;
  keywords: { name: string; positive: boolean }[];
  /**
   * `setRating` hands this object to `addRating`, so each item needs its own.
   */
  tally: Tally;
  createdAt: Date;
  /** The flags of corrections that wait for a review, such as "nameUpdateReported". */
  reported: Set<string>;
};

/**
 * Also a marker: `createItems` compares each name with this constant to decide which item gets
 * `manyTags`.
 */
const longName = '완도 미역과 들깻가루를 아낌없이 넣고 오래 끓인 진한 사골미역라면 곱빼기 5개입';
const manyTags = '국물 미역 사골 들깨 곱빼기 해장 생일 겨울 자취'.split(' ');

/** Names by icon, maker and type; both lists are keys of the app's itemTypeMappings.ts. */
const shelves: [icon: string, maker: string, type: string, names: string[]][] = [
  [
    'ramen',
    '한그릇식품',
    '라면',
    ['진국라면 매운맛', '진국라면 순한맛', '들깨칼국수라면', longName, '불맛짬뽕면'],
  ],
  ['ramen', '한그릇식품', '컵라면', ['진국라면 컵', '새벽우동 컵', '마라한컵']],
  ['ramen', '바다면옥', '라면', ['해물탕면', '바지락순한면', '대파가득라면', '김치콩나물면']],
  [
    'confectionery',
    '달토끼제과',
    '과자',
    ['감자구름', '양파링크', '새우파도', '고구마조각', '김부각칩'],
  ],
  ['confectionery', '달토끼제과', '초콜릿', ['헤이즐문', '말차크런치', '소금캐러멜바']],
  [
    'confectionery',
    '북극아이스',
    '아이스크림',
    ['흑임자콘', '쌀우유바', '팥한입', '샤인머스캣바', '누룽지콘'],
  ],
  ['confectionery', '동그라미과자점', '쿠키', ['버터물결쿠키', '아몬드얇은판', '레몬마들렌']],
  [
    'convenience_store',
    '스물네시',
    '도시락',
    ['고등어한상도시락', '제육가득도시락', '비빔나물도시락', '불고기두배도시락'],
  ],
  ['convenience_store', '스물네시', '김밥', ['꼬마김밥 세줄', '참치마요김밥', '매콤어묵김밥']],
  [
    'convenience_store',
    '스물네시',
    '샌드위치',
    ['달걀듬뿍샌드', '딸기크림샌드', '단호박샐러드샌드'],
  ],
  ['convenience_store', '골목슈퍼', '디저트', ['생크림롤 한조각', '커스터드푸딩', '바나나크림빵']],
  ['beverage', '들녘음료', '탄산음료', ['유자스파클', '오미자톡', '매실사이다']],
  ['beverage', '들녘음료', '차', ['옥수수수염차 진하게', '보리숭늉차', '메밀차 한병']],
  ['beverage', '아침목장', '우유', ['저온살균우유', '귀리우유', '초코우유 진한맛']],
  ['beverage', '아침목장', '유산균음료', ['플레인 요구르트', '복숭아 요구르트']],
  ['beverage', '필터앤코', '커피', ['콜드브루 원액', '디카페인 라떼', '무가당 아메리카노 캔']],
  [
    'cafe',
    '필터앤코',
    '커피원두',
    [
      '에티오피아 구지 200g',
      '하우스블렌드 새벽 200g',
      '디카페인 콜롬비아 200g',
      '과테말라 워시드 200g',
    ],
  ],
  ['cafe', '느린잔', '커피', ['흑당라떼', '솔티드 아인슈페너']],
  [
    'alcoholic_beverage',
    '골목양조장',
    '맥주',
    ['골목 페일에일', '밤산책 스타우트', '유자 밀맥주', '무알콜 라거'],
  ],
  ['alcoholic_beverage', '누룩마을', '막걸리', ['누룩마을 생막걸리', '잣막걸리', '무감미료 12도']],
  ['alcoholic_beverage', '누룩마을', '전통주', ['매화주', '오미자 약주', '쌀소주 25', '감국주']],
  [
    'alcoholic_beverage',
    '포도밭클럽',
    '와인',
    ['내추럴 오렌지와인', '청수 화이트', '캠벨 스파클링'],
  ],
  [
    'instant_cooking',
    '집밥연구소',
    '간편조리식품',
    ['된장찌개 2인', '소고기미역국', '순두부찌개 키트', '부대찌개 3인', '들기름막국수 2인'],
  ],
  [
    'instant_cooking',
    '집밥연구소',
    '냉동식품',
    ['손만두 고기', '손만두 김치', '새우볶음밥', '치즈돈까스', '감자채전'],
  ],
  [
    'instant_cooking',
    '화덕네',
    '냉동식품',
    ['화덕 마르게리타', '고르곤졸라 피자', '시금치 라자냐'],
  ],
  ['bakery', '밀가루별', '빵', ['소금빵 4개입', '통밀 깜빠뉴', '쑥단팥빵', '치아바타 2개입']],
  ['bakery', '밀가루별', '케이크', ['당근케이크 조각', '밤 몽블랑']],
  ['bakery', '떡메소리', '떡', ['쑥인절미', '두텁떡', '현미가래떡', '무지개설기']],
  ['snack', '아침목장', '요거트', ['꾸덕그릭요거트', '블루베리 요거트']],
  ['snack', '들녘음료', '죽', ['단호박죽', '전복죽', '팥옹심이죽']],
  ['snack', '견과상회', '견과류', ['하루한줌', '군밤알알이', '꿀땅콩']],
  ['snack', '견과상회', '에너지바', ['대추호두바', '고구마귀리바']],
  [
    'grocery',
    '산들농장',
    '과일',
    ['못난이사과 3kg', '제주 감귤 5kg', '성주참외 2kg', '무화과 1kg'],
  ],
  ['grocery', '산들농장', '두부', ['손두부 한모', '초당 순두부']],
  [
    'grocery',
    '장독대',
    '소스',
    ['저온압착 들기름', '맛간장', '고추장 볶음', '매실청', '쌈장 삼년숙성'],
  ],
  ['grocery', '장독대', '조미료', ['멸치육수팩', '표고가루', '신안 천일염']],
  ['food', '', '피자', ['고구마무스피자', '감자베이컨피자']],
  ['food', '', '사이드메뉴', ['통오징어튀김', '치즈볼', '콘샐러드']],
  ['food', '', '치킨', ['마늘간장치킨', '누룽지통닭']],
  ['food', '', '반찬', ['메추리알 장조림', '파김치', '명란무침']],
  [
    'cooking',
    '',
    '간편레시피',
    ['대파크림파스타', '두부유부초밥', '참치쌈장비빔밥', '전자레인지 달걀찜'],
  ],
  [
    'culture',
    '밑줄출판',
    '책',
    ['국물의 시간', '혼자 먹는 저녁', '빵집 지도를 그리는 사람', '시장 골목 사전'],
  ],
  ['culture', '', '영화', ['마지막 면발', '두부집 둘째 딸']],
  ['other', '부엌도구점', '주방용품', ['무쇠솥 20cm', '나무 주걱', '유리 드리퍼', '도자기 면기']],
  ['other', '견과상회', '건강식품', ['홍삼 한포', '양배추즙', '도라지배즙', '흑마늘환']],
];

export function createItems(now: Date) {
  const random = createRandom(150);
  // The set keeps the first occurrence of each name, so makers are numbered in table order: 한그릇식품
  // has two rows but becomes just `m1`, and 바다면옥 is `m2`. The empty name is removed, so that its
  // items find no maker and get null.
  const makerNames = [...new Set(shelves.map(([, maker]) => maker))].filter(name => name !== '');
  const makers = makerNames.map((name, index): StoredMaker => ({
    eid: `m${index + 1}`,
    name,
    altName: '',
    profileImageUrl: null,
  }));
  // Numbers run on across the rows: the first row has five names, so the first cup noodle is `i6`.
  // Properties are evaluated from top to bottom, which makes the order of the random calls part of
  // the data; moving `url` below `keywords` would change both. Each item has its type and two
  // different random keywords; the one with `longName` gets nine more, twelve in all. `createdAt`
  // lies 1 to 900 days before `now`.
  const items = shelves
    .flatMap(([icon, maker, type, names]) => names.map(name => ({ icon, maker, type, name })))
    .map(({ icon, maker, type, name }, index): StoredItem => ({
      eid: `i${index + 1}`,
      gid: gidOf('I', index + 1),
      name,
      altName: '',
      icon,
      type,
      subtype: '',
      makerEid: makers.find(made => made.name === maker)?.eid ?? null,
      url: random.chance(0.3) ? `https://shop.example.com/items/${index + 1}` : '',
      keywords: [
        { name: type, positive: true },
        ...random
          .some(['선물', '재구매', '캠핑', '아침식사', '야식', '가성비', '비건', '신상'], 2)
          .concat(name === longName ? manyTags : [])
          .map(keyword => ({ name: keyword, positive: false })),
      ],
      tally: createTally(random, random.int(0, 60)),
      createdAt: new Date(now.getTime() - random.int(1, 900) * 86_400_000),
      reported: new Set(),
    }));
  return { items, makers };
}

/** Creates an item without ratings. */
export const createItem = (
  item: Partial<StoredItem> & Pick<StoredItem, 'eid' | 'gid' | 'name' | 'createdAt'>,
): StoredItem => ({
  altName: '',
  icon: 'ramen',
  type: '라면',
  subtype: '',
  makerEid: null,
  url: '',
  keywords: [],
  tally: { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 },
  reported: new Set(),
  ...item,
});
