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

const tellUs = (name: string) => `${name}님의 경험을 들려주세요~`;
const curious = (name: string) => `${name}님의 평가가 궁금합니다!`;

/** From the best to the worst. */
export function placeMoods(isRestaurant: boolean): Mood[] {
  const subject = isRestaurant ? '음식' : '경험';
  const howWasIt = (name: string) => `${subject}은 어땠나요, ${name}님?`;
  return [
    { from: 5, answer: '강력 추천!! 👍', answerToWriter: '강력 추천! 👍', question: tellUs },
    { from: 4.5, answer: '추천!! 👍', question: tellUs },
    { from: 4, answer: `${isRestaurant ? '맛있는' : '멋진'} 곳이군요. 😋`, question: curious },
    { from: 3.5, answer: '괜찮은 곳이네요. 😋', question: curious },
    { from: 3, answer: '무난하네요. 🙂', question: howWasIt },
    { from: 2.5, answer: '조금 아쉽군요. 🙂', question: howWasIt },
    {
      from: 1.5,
      answer: `${subject}이 별로였군요. ☹\uFE0F`,
      question: name => `${name}님, 무엇이 아쉬웠나요?`,
    },
    { from: 1, answer: '화가 났겠어요. 😡', question: name => `${name}님, 뭐가 문제였나요?` },
  ];
}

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
