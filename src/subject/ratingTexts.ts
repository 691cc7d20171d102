import { stringLength, subString } from '../util/characters';

/** What the app says to a rating of so many stars or more. */
export interface Mood {
  from: number;
  answer: string;
  /** Where the viewer has written about it already. */
  answerToWriter?: string;
  /** Asks for a review. */
  question: (name: string) => string;
}

const LONGEST_NAME = 6;

/** What is asked and answered differs by what has been rated. */
interface Words {
  /** How people liked it at 4 stars, at 3.5 and at 2 or less. */
  great: string;
  fine: string;
  poor: string;
  /** What they found good or bad: "음식은 어땠나요". */
  quality: string;
  /** What they are asked to tell: "경험". */
  story: string;
}

const curious = (name: string) => `${name}님의 평가가 궁금합니다!`;

/** From the best to the worst. */
function makeMoods({ great, fine, poor, quality, story }: Words): Mood[] {
  const tellUs = (name: string) => `${name}님의 ${story} 들려주세요~`;
  const howWasIt = (name: string) => `${quality} 어땠나요, ${name}님?`;
  return [
    { from: 5, answer: '강력 추천!! 👍', answerToWriter: '강력 추천! 👍', question: tellUs },
    { from: 4.5, answer: '추천!! 👍', question: tellUs },
    { from: 4, answer: `${great} 😋`, question: curious },
    { from: 3.5, answer: `${fine} 😋`, question: curious },
    { from: 3, answer: '무난하네요. 🙂', question: howWasIt },
    { from: 2.5, answer: '조금 아쉽군요. 🙂', question: howWasIt },
    { from: 1.5, answer: `${poor} ☹\uFE0F`, question: name => `${name}님, 무엇이 아쉬웠나요?` },
    { from: 1, answer: '화가 났겠어요. 😡', question: name => `${name}님, 뭐가 문제였나요?` },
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

/** Answers the viewer's stars, and leads to what the viewer has written or could write. */
export function ratingToDialogue(
  moods: Mood[],
  rating: number,
  viewerName: string,
  ownPostsCount: number,
): string {
  const mood = moods.find(({ from }) => rating >= from);
  if (!mood) return '';
  const isLong = stringLength(viewerName) > LONGEST_NAME;
  const name = isLong ? `${subString(viewerName, 0, LONGEST_NAME)}..` : viewerName;
  return ownPostsCount > 0
    ? `${mood.answerToWriter ?? mood.answer} ${name}님의 리뷰 ${ownPostsCount}개 보기`
    : `${mood.answer} ${mood.question(name)}`;
}
