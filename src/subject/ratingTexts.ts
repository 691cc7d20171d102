import { stringLength, subString } from '../util/characters';

/** The texts for ratings of at least `from` stars. */
export interface Mood {
  from: number;
  reply: string;
  /** Used instead if the viewer has already written a review. */
  replyToReviewer?: string;
  /** Asks for a review. */
  question: (name: string) => string;
}

const MAX_NAME_LENGTH = 6;

/** The phrases that depend on what was rated. */
interface Texts {
  /** For 4 stars, for 3.5 stars, and for 2 stars or less. */
  great: string;
  fine: string;
  poor: string;
  /** The subject of the question "음식은 어땠나요". */
  quality: string;
  /** What the viewer is asked to share, such as "경험". */
  story: string;
}

const askForReview = (name: string) => `${name}님의 평가가 궁금합니다!`;

/** Sorted from best to worst. */
function makeMoods({ great, fine, poor, quality, story }: Texts): Mood[] {
  const askForStory = (name: string) => `${name}님의 ${story} 들려주세요~`;
  const askForQuality = (name: string) => `${quality} 어땠나요, ${name}님?`;
  return [
    { from: 5, reply: '강력 추천!! 👍', replyToReviewer: '강력 추천! 👍', question: askForStory },
    { from: 4.5, reply: '추천!! 👍', question: askForStory },
    { from: 4, reply: `${great} 😋`, question: askForReview },
    { from: 3.5, reply: `${fine} 😋`, question: askForReview },
    { from: 3, reply: '무난하네요. 🙂', question: askForQuality },
    { from: 2.5, reply: '조금 아쉽군요. 🙂', question: askForQuality },
    { from: 1.5, reply: `${poor} ☹\uFE0F`, question: name => `${name}님, 무엇이 아쉬웠나요?` },
    { from: 1, reply: '화가 났겠어요. 😡', question: name => `${name}님, 뭐가 문제였나요?` },
  ];
}

export function placeMoods(category: string | undefined): Mood[] {
  const isRestaurant = category === 'restaurant';
  const quality = isRestaurant ? '음식' : '경험';
  return makeMoods({
    great: `${isRestaurant ? '맛있는' : '멋진'} 곳이군요.`,
    fine: '괜찮은 곳이네요.',
    poor: `${quality}이 별로였군요.`,
    quality: `${quality}은`,
    story: '경험을',
  });
}

export const itemMoods = (icon: string): Mood[] =>
  makeMoods({
    great: '좋았군요.',
    fine: '괜찮았군요.',
    poor: '별로였군요.',
    quality: icon === 'culture' || icon === 'other' ? '경험은' : '맛은',
    story: '후기를',
  });

/**
 * The text below the viewer's stars. It leads to the viewer's reviews or, without any, invites to write one.
 */
export function ratingToDialogue(
  moods: Mood[],
  rating: number,
  viewerName: string,
  ownPostsCount: number,
): string {
  const mood = moods.find(({ from }) => rating >= from);
  if (!mood) return '';
  const isLong = stringLength(viewerName) > MAX_NAME_LENGTH;
  const name = isLong ? `${subString(viewerName, 0, MAX_NAME_LENGTH)}..` : viewerName;
  return ownPostsCount > 0
    ? `${mood.replyToReviewer ?? mood.reply} ${name}님의 리뷰 ${ownPostsCount}개 보기`
    : `${mood.reply} ${mood.question(name)}`;
}
