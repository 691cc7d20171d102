/*
 * Generates the texts of reviews and comments from lists of Korean sentences. A review's subject
 * selects the lists, its rating selects the mood, and one random number sets how long the text
 * becomes; the chosen sentences are joined, and only then are placeholders replaced by dish names,
 * area and mention. Sentences from different lists are picked independently, so each must make
 * sense alone and beside the others. The choices come from the caller's generator, so the same
 * state of it gives the same text.
 */
import type { PlaceKind } from './kinds';
import { fillIn } from './particles';
import type { Random } from './random';

/** The style of a text: polite as in "맛있어요", or plain as in "맛있다". */
export type Style = 'polite' | 'diary';
type Sentences = Record<Style, string[]>;
type Mood = 'good' | 'fair' | 'poor';

// Placeholders: {dish} and {other} are dishes from the menu, {area} is the neighbourhood, {friend} a mention.

const mealOpenings: Sentences = {
  polite: [
    '{area} 간 김에 들렀어요.',
    '퇴근길에 혼자 들렀어요.',
    '친구 추천으로 다녀왔어요.',
    '비 오는 날이라 {dish}이/가 생각나서 갔어요.',
    '평일 점심, 11시 반에 도착해서 바로 앉았습니다.',
    '{friend} 님 후기 보고 다녀왔습니다.',
    '두 번째 방문이에요.',
    '생일이라 조금 기대하고 갔어요.',
    '근처에서 전시 보고 들렀습니다.',
    '지나갈 때마다 줄이 있어서 궁금했던 곳이에요.',
    '부모님 모시고 다녀왔어요.',
    '토요일 5시쯤 갔더니 앞에 네 팀 있었어요.',
    '이사 오고 나서 처음 가봤습니다.',
    '오픈하자마자 가봤어요.',
  ],
  diary: [
    '{area}에 볼일이 있어서 간 김에.',
    '야근하고 아홉 시 넘어 도착. 다행히 마지막 주문 전.',
    '몇 년 만에 다시 갔는데 그대로다.',
    '지도에 핀만 꽂아두고 1년, 드디어 갔다.',
    '혼자 조용히 먹고 싶은 날이었다.',
    '줄 서는 거 싫어하는데 섰다.',
    '회사 사람들이랑 점심. 네 명이서 메뉴 다섯 개.',
    '{friend} 님이랑 2차로 들름.',
    '아침부터 {dish} 생각뿐이던 날.',
    '원래 가려던 집이 휴무라 옆집으로.',
    '세 번 실패하고 네 번째에 성공.',
    '출장 마지막 날 저녁.',
  ],
};

/**
 * Good reviews use one to three of these, fair ones a single sentence before a complaint. A short
 * good review consists of just one, so none may refer to another. The lists for "visit" have no
 * dish placeholders, because a subject without dishes would get the fallback "커피".
 */
const praise: Record<PlaceKind['taste'], Sentences> = {
  soup: {
    polite: [
      '{dish}, 맛이 진한데 무겁지 않아요.',
      '그릇까지 데워져 나와서 끝까지 뜨끈합니다.',
      '반찬이 맛있어서 두 번 더 받았어요.',
      '밥이 갓 지은 밥이라 더 좋았어요.',
      '{dish}은/는 질리지 않아서 매일이라도 먹겠어요.',
      '{other}도 시켰는데 둘이서 남김없이 먹었습니다.',
    ],
    diary: [
      '첫술에 아, 하고 소리가 나온다.',
      '{dish} 하나면 하루가 정리됨.',
      '그릇이 넘치게 담아 준다. 칭찬이다.',
      '밑반찬이 제대로다. 이런 집은 다 맛있다.',
      '바닥이 보일 때까지 먹고 나왔다.',
    ],
  },
  noodle: {
    polite: [
      '면이 쫄깃하고 탱탱한 게 딱 제 취향이에요.',
      '양이 생각보다 많아요. 곱빼기 안 시켜도 됩니다.',
      '{other}이랑/랑 같이 먹어야 완성되는 맛이에요.',
      '육수가 깔끔해서 마지막까지 안 물려요.',
      '고명이 아낌없이 올라가 있어요.',
      '면 삶는 시간이 좀 걸리지만 기다릴 만해요.',
    ],
    diary: [
      '면을 들어 올리는 순간 이미 이겼다.',
      '{dish}은/는 처음엔 심심한데 두 번째부터 생각난다.',
      '말 한마디 없이 한 그릇을 비웠다.',
      '국물이 아니라 육수라고 불러야 할 맛.',
      '{other}까지 시킨 나를 칭찬함.',
    ],
  },
  meat: {
    polite: [
      '고기 질이 정말 좋아요.',
      '고기가 두툼한데도 속까지 촉촉했습니다.',
      '소금만 찍어 먹어도 충분해요.',
      '마무리로 {other} 꼭 드세요. 꼭이요.',
      '잡내가 하나도 없어요.',
      '반찬이 정갈하고 리필도 빨라요.',
    ],
    diary: [
      '익어가는 소리부터 맛있다.',
      '2인분으로 시작해서 5인분에서 멈췄다.',
      '기름이 달다는 말을 이제 이해함.',
      '{other}은/는 배불러도 들어간다.',
      '겉은 바삭, 속은 촉촉. 정답.',
    ],
  },
  fish: {
    polite: [
      '살이 두툼해서 씹는 맛이 있어요.',
      '재료가 싱싱하고 온도도 딱 좋았습니다.',
      '비린 맛 전혀 없고 달아요.',
      '제철이라 그런지 살이 꽉 찼네요.',
      '{other}은/는 지금도 생각나는 맛이에요.',
      '먹는 법을 하나하나 알려주셔서 재밌었어요.',
    ],
    diary: [
      '한 점 먹고 서로 말이 없어졌다.',
      '{dish} 앞에서 사진 찍는 걸 잊을 뻔했다.',
      '바다를 보고 온 기분.',
      '술을 부르는 접시들. 차를 두고 오길 잘했다.',
    ],
  },
  western: {
    polite: [
      '접시에 남은 소스까지 싹 닦아 먹었어요.',
      '재료 맛이 하나하나 살아 있어요.',
      '{other}까지 시키면 둘이서 딱 맞아요.',
      '느끼하지 않아서 끝까지 맛있게 먹었습니다.',
      '접시마다 양이 넉넉해요.',
      '부스러기 하나 남기지 않은 건 오랜만이에요.',
    ],
    diary: [
      '{dish} 한 입에 여행 온 기분.',
      '간이 정확하다. 더할 것도 뺄 것도 없음.',
      '옆자리에서 시킨 {other}을/를 보고 따라 시켰다. 성공.',
      '이 가격에 이 정도면 집에서 안 만든다.',
      '접시를 핥을 수는 없어서 빵을 추가했다.',
    ],
  },
  snack: {
    polite: [
      '맵지 않아서 자꾸 손이 가요.',
      '학교 앞에서 먹던 그 맛이에요.',
      '{other}까지 먹어야 끝입니다.',
      '주문하면 바로 만들어주셔서 따끈해요.',
      '포장해 와도 맛있네요.',
    ],
    diary: [
      '배가 안 고팠는데 다 먹었다.',
      '{dish}에 {other}. 인생에 더 필요한 게 있나.',
      '만 원으로 이만큼 행복하기 쉽지 않다.',
      '사장님이 어묵 국물을 계속 채워주심.',
    ],
  },
  cafe: {
    polite: [
      '{dish}이/가 정말 맛있어요. 향이 오래 남아요.',
      '창가 자리에 햇빛이 잘 들어요.',
      '디저트도 직접 만드신대요. 많이 달지 않아요.',
      '음악 소리가 크지 않아서 이야기하기 좋아요.',
      '콘센트가 자리마다 있어서 두 시간쯤 일하고 왔어요.',
      '사장님이 메뉴 설명을 친절하게 해주셨어요.',
    ],
    diary: [
      '{dish} 하나로 오후를 건졌다.',
      '의자가 편한 카페는 드물다. 여기가 그렇다.',
      '잔이 예쁘고 창밖은 더 예쁘다.',
      '{other}은/는 입에 넣는 순간 사라진다. 좋은 뜻으로.',
      '책 한 권 들고 와서 반을 읽었다.',
    ],
  },
  bread: {
    polite: [
      '빵 나오는 시간에 맞춰 가세요. 따뜻할 때가 최고예요.',
      '결이 살아 있고 버터 향이 진해요.',
      '남은 빵은 다음 날 구워 먹어도 맛있었어요.',
      '빵이 속이 편해요.',
      '오후에 가면 거의 없으니 일찍 가시는 걸 추천해요.',
    ],
    diary: [
      '봉투 들고 나오자마자 길에서 하나 먹었다.',
      '겉은 파삭, 속은 촉촉. 이게 맞다.',
      '집에 도착하니 {other}만 남아 있었다.',
      '빵 냄새에 끌려 들어갔다가 만 오천 원어치.',
    ],
  },
  drinks: {
    polite: [
      '뭘 시켜도 술이 술술 들어가요.',
      '안주가 빨리 나와서 좋아요.',
      '{other} 추천받았는데 딱 맞았어요.',
      '조명이 어둡고 자리 간격이 넓어서 편해요.',
      '혼자 한잔하기에도 부담 없는 곳이에요.',
    ],
    diary: [
      '한 잔만 하려던 사람 셋이 막차를 놓쳤다.',
      '{dish}은/는 나만 알고 싶은 맛.',
      '잔이 비면 말이 느려지고, 그게 좋았다.',
      '{other} 하나 놓고 두 시간.',
      '사장님 선곡이 반은 했다.',
    ],
  },
  visit: {
    polite: [
      '천천히 둘러보기 좋은 곳이에요.',
      '구석구석 사장님 손길이 느껴져요.',
      '잠깐 들르려다 한참 있었어요.',
      '사진 찍어도 되는지 여쭤보니 흔쾌히 허락해주셨어요.',
    ],
    diary: [
      '문을 열자마자 마음에 들었다.',
      '한 시간이 십 분처럼 갔다.',
      '조용해서 발소리를 줄이게 된다.',
      '계절마다 온다.',
    ],
  },
};

/**
 * Fair reviews contain one of these, poor ones two, or one if the text is short; good reviews
 * contain none.
 */
const mealComplaints: Sentences = {
  polite: [
    '맛은 괜찮은데 이 가격이면 다른 데 갈 것 같아요.',
    '{dish}은/는 기대한 맛이 아니라서 아쉬웠어요.',
    '직원분이 너무 바빠 보여서 부르기 미안했어요.',
    '기대가 커서 그런지 평범했습니다.',
    '자리가 좁아서 옆 테이블 이야기가 다 들려요.',
    '제 입에는 잘 안 맞았어요.',
    '사진보다 양이 적어요.',
    '40분 기다려서 먹을 정도인지는 모르겠어요.',
  ],
  diary: [
    '나쁘지 않다. 그런데 좋지도 않다.',
    '{dish}은/는 반쯤 남기고 나왔다.',
    '줄이 맛의 절반이었던 듯.',
    '예전 맛이 아니다. 주방이 바뀌었나.',
    '한 번이면 충분.',
    '{other}은/는 벌써 기억이 안 난다.',
  ],
};

/**
 * Practical remarks that are chosen without regard to the mood; only longer texts get one or two
 * of them.
 */
const mealDetails: Sentences = {
  polite: [
    '화장실도 깨끗해요.',
    '주차는 안 되니 지하철 타고 가세요.',
    '아기 의자 있고 직원분들이 아이한테도 친절하세요.',
    '브레이크타임 있으니 확인하고 가세요!',
    '2층 자리가 더 조용해요.',
    '혼자 먹기 좋은 바 자리가 있어요.',
    '캐치테이블로 예약하고 갔습니다.',
    '포장하면 조금 할인해줘요.',
    '재료 소진되면 일찍 닫으신대요.',
    '간판이 작아서 한 번 지나쳤어요. 골목 안쪽이에요.',
  ],
  diary: [
    '주차 불가. 걸어가는 길이 예쁘니 괜찮다.',
    '키오스크 주문. 사람보다 빠르다.',
    '자리 열두 개. 두 명까지만 추천.',
    '골목 안쪽이라 지도 보고도 헤맴.',
    '마지막 주문이 생각보다 이르다. 8시 반.',
    '물은 셀프, 친절은 기본.',
    '계산할 때 사탕을 주심. 별 반 개 추가.',
  ],
};

/**
 * Separate lists by mood, so that a poor review does not end with a promise to return.
 */
const mealClosings: Record<Mood, Sentences> = {
  good: {
    polite: [
      '다음엔 {other} 먹으러 또 갈게요.',
      '동네에 있었으면 매주 갔을 거예요.',
      '오래오래 해주세요, 사장님!',
      '벌써 또 가고 싶네요 😋',
      '저장해두세요. 후회 안 해요.',
      '부모님도 좋아하셔서 뿌듯했어요.',
      '잘 먹었습니다!',
    ],
    diary: [
      '재방문 의사 있음. 아니, 날짜도 정함.',
      '아껴두려다 쓴다.',
      '다음엔 {other}.',
      '여기는 진짜다. 이유는 가보면 앎.',
      '내일도 생각날 듯.',
      '소문 안 났으면 좋겠다.',
    ],
  },
  fair: {
    polite: [
      '근처라면 한 번쯤 가볼 만해요.',
      '{other}은/는 맛있었으니 다음엔 그것만 먹을래요.',
      '부담 없이 들르기 좋아요.',
      '사람마다 다를 것 같아요.',
    ],
    diary: [
      '근처에 있으면 간다. 찾아가진 않는다.',
      '무난. 무난한 것도 재능이다.',
      '한 번 더 가보고 판단하겠다.',
    ],
  },
  poor: {
    polite: [
      '저는 다시 가지는 않을 것 같아요.',
      '조금만 더 신경 써주시면 좋겠어요.',
      '취향 차이일 수 있어요.',
    ],
    diary: ['안녕히 계세요.', '다음은 없다.', '배는 불렀다. 그뿐.'],
  },
};

/**
 * The lists that differ between meals, visits and products. Praise is not among them, because it
 * depends on the taste; for products `merits` takes its place.
 */
type Occasion = {
  /**
   * One is picked whenever the text has an opening, so the list of neither style may be empty; the
   * same holds for closings.
   */
  openings: Sentences;
  complaints: Sentences;
  details: Sentences;
  closings: Record<Mood, Sentences>;
};

const meal: Occasion = {
  openings: mealOpenings,
  complaints: mealComplaints,
  details: mealDetails,
  closings: mealClosings,
};

/** For shops, galleries and places to stay: reviews that do not mention food. */
const visit: Occasion = {
  openings: {
    polite: [
      '{area} 산책하다가 들어갔어요.',
      '친구가 데려가 준 곳이에요.',
      '비 오는 평일이라 한산했어요.',
      '{friend} 님 후기 보고 찾아갔습니다.',
    ],
    diary: [
      '약속 시간이 남아서 들름.',
      '지도에 핀만 꽂아두고 1년, 드디어 갔다.',
      '{friend} 님이랑 한 바퀴.',
    ],
  },
  complaints: {
    polite: [
      '생각보다 작아서 금방 다 봤어요.',
      '가격은 조금 있는 편이에요.',
      '주말에는 사람이 너무 많아요.',
    ],
    diary: ['기대가 컸나 보다.', '사진이 더 넓어 보인다.', '두 번 갈 정도는 아님.'],
  },
  details: {
    polite: [
      '골목 안쪽이라 지도를 잘 보고 가세요.',
      '월요일은 쉬는 것 같아요.',
      '사장님이 친절하게 맞아주셨어요.',
    ],
    diary: ['주차 불가. 걷기 좋은 날 갈 것.', '고양이가 있다. 중요함.', '현금도 받는다.'],
  },
  closings: {
    good: {
      polite: ['근처 가시면 꼭 들러보세요.', '계절이 바뀌면 또 가려고요.'],
      diary: ['또 간다.', '아껴두려다 쓴다.'],
    },
    fair: { polite: ['한 번쯤 가볼 만해요.'], diary: ['근처라면.'] },
    poor: { polite: ['취향 차이일 수 있어요.'], diary: ['다음은 없다.'] },
  },
};

/** For products. */
const purchase: Occasion = {
  openings: {
    polite: [
      '전부터 궁금해서 주문했어요.',
      '행사하길래 사봤어요.',
      '{friend} 님 추천으로 샀습니다.',
      '선물로 받고 처음 알았어요.',
    ],
    diary: [
      '장 보다가 눈에 들어와서.',
      '드디어 사봤다.',
      '{friend} 님이 하도 좋다고 해서.',
      '품절이라 두 달 기다림.',
    ],
  },
  complaints: {
    polite: ['저한테는 평범했어요.', '가격이 조금만 더 착하면 좋겠어요.', '양이 아쉬워요.'],
    diary: ['포장이 제일 좋았다.', '한 번이면 충분.', '예전 게 더 나았다.'],
  },
  details: {
    polite: [
      '배송은 이틀 걸렸어요.',
      '가까운 마트에는 없어서 온라인으로 샀어요.',
      '포장도 꼼꼼했어요.',
    ],
    diary: ['보관은 서늘한 곳에.', '1+1일 때 쟁일 것.', '큰 걸로 살걸.'],
  },
  closings: {
    good: {
      polite: ['떨어지기 전에 또 사둘 거예요.', '주변에 나눠주고 칭찬받았어요.', '추천합니다!'],
      diary: ['집에 없으면 불안한 것 중 하나가 됨.', '다음엔 두 개.'],
    },
    fair: { polite: ['할인할 때 사면 좋을 것 같아요.'], diary: ['있으면 쓰고 없으면 만다.'] },
    poor: { polite: ['재구매는 안 할 것 같아요.'], diary: ['안녕.'] },
  },
};

/**
 * Praise for products, which have no taste to look up in `praise`. Here {dish} is filled from
 * `dishes` as well.
 */
const merits: Sentences = {
  polite: [
    '{dish}은/는 이름값 하네요.',
    '생각보다 훨씬 괜찮아서 놀랐어요.',
    '가족들이 더 좋아해요.',
    '이 가격에 이만한 게 없어요.',
    '매일 생각나요.',
  ],
  diary: [
    '{dish}, 올해의 발견.',
    '소문보다 낫다.',
    '볼 때마다 기분이 좋다.',
    '아는 사람은 이미 안다.',
    '기본에 충실. 그게 어렵다.',
  ],
};

/**
 * Hashtags without the "#", which `writeReview` adds. The area joins the list there, so a review
 * gets up to three out of five.
 */
const tags: Record<PlaceKind['taste'], string[]> = {
  soup: ['점심', '해장', '혼밥', '한그릇'],
  noodle: ['점심', '면요리', '혼밥', '줄서는집'],
  meat: ['회식', '고기', '저녁', '소주안주'],
  fish: ['제철', '기념일', '저녁', '예약필수'],
  western: ['데이트', '기념일', '파스타', '점심'],
  snack: ['간식', '포장', '추억의맛', '만원의행복'],
  cafe: ['카페', '작업하기좋은곳', '디저트', '주말'],
  bread: ['빵지순례', '아침', '오픈런', '포장'],
  drinks: ['2차', '술집', '불금', '혼술'],
  visit: ['산책', '주말', '선물', '전시'],
};

type ReviewSubject = {
  /** Null for products. */
  taste: PlaceKind['taste'] | null;
  dishes: string[];
  area: string;
  /**
   * Stands before "님" in the sentences, so it must come without that title.
   */
  friend: string;
  /** In stars; 0 without a rating. */
  rating: number;
  link: string;
};

/** A dish's name without its size or quantity: "수육" for "수육 (소)", "참외" for "참외 2kg". */
const shortDishName = (name: string) => name.replace(/ (\(.*\)|추가|사리|\d.*)$/, '');

/** Generates the text of a review, from one sentence to several paragraphs. */
export function writeReview(
  { taste, dishes, area, friend, rating, link }: ReviewSubject,
  style: Style,
  random: Random,
): string {
  // Two different dishes in random order. With a single one both placeholders name it, and with
  // none both become "커피".
  const [dish = '커피', other = dish] = random.some(dishes, 2);
  // A missing rating counts as good and needs its own test, since 0 would otherwise end up as
  // "poor". From 4 stars on the mood is good, from 3 on fair: 3.5 gives "fair" and 2.5 gives
  // "poor".
  const mood = rating === 0 || rating >= 4 ? 'good' : rating >= 3 ? 'fair' : 'poor';
  const { openings, complaints, details, closings } =
    taste === null ? purchase : taste === 'visit' ? visit : meal;
  // Opinions and criticism are both drawn whatever the mood, so a poor review uses up random
  // numbers for praise that it does not show.
  const opinions = random.some((taste === null ? merits : praise[taste])[style], random.int(1, 3));
  const criticism = random.some(complaints[style], mood === 'poor' ? 2 : 1);
  // One number controls the shape. Below 0.25 the text is a single sentence, above 0.6 details are
  // added, and above 0.8 blank lines separate the parts. A rating of 3 with 0.7 gives perhaps an
  // opening, then one praise and one complaint, one or two details and perhaps a closing, joined
  // by line breaks or spaces.
  const length = random.next();
  // Each inner list is one part of the text. An empty list marks a part that was left out; it is
  // filtered out below, as it would otherwise add a second separator.
  const paragraphs: string[][] =
    length < 0.25
      ? [mood === 'good' ? opinions.slice(0, 1) : criticism.slice(0, 1)]
      : [
          random.chance(0.65) ? [random.pick(openings[style])] : [],
          mood === 'good'
            ? opinions
            : mood === 'fair'
              ? [...opinions.slice(0, 1), ...criticism]
              : criticism,
          length > 0.6 ? random.some(details[style], random.int(1, 2)) : [],
          random.chance(0.6) ? [random.pick(closings[mood][style])] : [],
        ];
  const separator = length > 0.8 ? '\n\n' : random.chance(0.4) ? '\n' : ' ';
  const text = paragraphs
    .filter(paragraph => paragraph.length > 0)
    .map(paragraph => paragraph.join(' '))
    .join(separator);
  // About one review in 25 gets the link, and 28 % get one to three hashtags. The "·" is removed
  // from the area, so "가·나" becomes the tag "#가나". Empty extras are dropped, so that they leave no
  // blank lines at the end.
  const extras = [
    random.chance(0.04) ? link : '',
    random.chance(0.28)
      ? random
          .some(
            taste === null
              ? ['재구매', '장보기', '추천템']
              : [...tags[taste], area.replaceAll('·', '')],
            random.int(1, 3),
          )
          .map(tag => `#${tag}`)
          .join(' ')
      : '',
  ].filter(extra => extra !== '');
  // Names are shortened before the particles are chosen, because a particle follows the last
  // syllable shown: "참외 2kg" becomes "참외", and "{dish}은/는" gives "참외는", whereas "수육 (소)" gives
  // "수육은". Replacing comes last, so the link and the tags pass through it too.
  return fillIn([text, ...extras].join('\n'), {
    dish: shortDishName(dish),
    other: shortDishName(other),
    area,
    friend,
  });
}

/** Comments on reviews of places. */
const visitThoughts: Sentences = {
  polite: [
    '와 여기 가보고 싶었는데!',
    '글만 봐도 배고파요 🤤',
    '주차는 되나요?',
    '저도 지난주에 다녀왔어요. 같은 생각이에요.',
    '웨이팅 얼마나 하셨어요?',
    '핀 꽂았습니다 📍',
    '다음에 같이 가요!',
    '혼자 가도 괜찮은 분위기인가요?',
    '좋은 정보 감사합니다.',
    '사장님 정말 친절하시죠?',
    '아이랑 가기 괜찮을까요?',
    '덕분에 마음 정했습니다 😊',
  ],
  diary: [
    '여기 내 최애인데 들켰네',
    '이걸 이제 알았다니',
    '토요일에 간다',
    '글이 맛있다',
    '나만 알고 싶었는데…',
    '저녁 메뉴 결정',
    '공감. 마침표까지 공감.',
    '여기 단골 추가요',
  ],
};

/** Comments on all other posts. */
const otherThoughts: Sentences = {
  polite: [
    '저도 궁금했어요!',
    '글만 봐도 배고파요 🤤',
    '좋은 정보 감사합니다.',
    '저도 같은 생각이에요.',
    '저만 그런 게 아니었네요.',
    '친구한테도 보여줬어요.',
    '저장해뒀습니다.',
    '다음 글도 기다릴게요.',
    '이런 이야기 좋아요.',
    '저도 한 표요 🙋',
    '덕분에 웃었어요 😊',
    '오늘 저녁에 바로 따라 해볼게요!',
  ],
  diary: [
    '이걸 이제 알았다니',
    '글이 맛있다',
    '저녁 메뉴 결정',
    '나만 그런 줄',
    '바로 저장',
    '공감. 마침표까지 공감.',
    '설득당했다',
    '나도 한 표',
  ],
};

/** Generates one comment for each of these styles, all different. */
export function writeComments(styles: Style[], isOfPlace: boolean, random: Random): string[] {
  const thoughts = isOfPlace ? visitThoughts : otherThoughts;
  // Eight from each list, whichever styles are asked for, so the random numbers used do not depend
  // on `styles`. The diary lists have exactly eight sentences, so for them this is a shuffle.
  const comments = {
    polite: random.some(thoughts.polite, 8),
    diary: random.some(thoughts.diary, 8),
  };
  // The index is the position among all comments, not within the style: polite, diary, polite
  // takes entries 0, 1 and 2 of their lists. The sentences last for eight comments; from the ninth
  // on the fallback is used.
  return styles.map((style, index) => comments[style][index] ?? '👍');
}
