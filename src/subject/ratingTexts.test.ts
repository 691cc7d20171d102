/*
 * Checks the texts below the stars as complete sentences. Each row goes through the same path as
 * the page: a category or icon gives the moods, and these with the rating, name and number of own
 * posts give the text. A change to a threshold, a phrase or the joining of the two halves
 * therefore shows up here.
 */
import { itemMoods, placeMoods, ratingToDialogue } from './ratingTexts';

// The limit is six characters: 하나둘셋넷다섯 has seven and loses its last one, while six cooks, each
// made of several code points, count as six and stay whole. 0 stars is below the lowest threshold,
// so the text is empty.
test.each<[rating: number, category: string, ownPosts: number, name: string, text: string]>([
  [5, 'restaurant', 0, '김하늘', '강력 추천!! 👍 김하늘님의 경험을 들려주세요~'],
  [5, 'restaurant', 3, '김하늘', '강력 추천! 👍 김하늘님의 리뷰 3개 보기'],
  [4.5, 'shop', 1, '김하늘', '추천!! 👍 김하늘님의 리뷰 1개 보기'],
  [
    4,
    'restaurant',
    0,
    '하나둘셋넷다섯',
    '맛있는 곳이군요. 😋 하나둘셋넷다..님의 평가가 궁금합니다!',
  ],
  [4, 'shop', 0, '👩‍🍳👩‍🍳👩‍🍳👩‍🍳👩‍🍳👩‍🍳', '멋진 곳이군요. 😋 👩‍🍳👩‍🍳👩‍🍳👩‍🍳👩‍🍳👩‍🍳님의 평가가 궁금합니다!'],
  [3.5, 'shop', 0, '김하늘', '괜찮은 곳이네요. 😋 김하늘님의 평가가 궁금합니다!'],
  [3, 'restaurant', 0, '김하늘', '무난하네요. 🙂 음식은 어땠나요, 김하늘님?'],
  [2.5, 'shop', 0, '김하늘', '조금 아쉽군요. 🙂 경험은 어땠나요, 김하늘님?'],
  [2, 'shop', 0, '김하늘', '경험이 별로였군요. ☹\uFE0F 김하늘님, 무엇이 아쉬웠나요?'],
  [1.5, 'restaurant', 2, '김하늘', '음식이 별로였군요. ☹\uFE0F 김하늘님의 리뷰 2개 보기'],
  [1, 'restaurant', 0, '김하늘', '화가 났겠어요. 😡 김하늘님, 뭐가 문제였나요?'],
  [0, 'restaurant', 0, '김하늘', ''],
])('%s stars for a %s with %s own posts', (rating, category, ownPosts, name, text) => {
  const moods = placeMoods(category);
  expect(ratingToDialogue(moods, rating, name, ownPosts)).toBe(text);
});

// The icon matters only for 3 and 2.5 stars, where the question names the taste or the experience.
test.each<[rating: number, icon: string, ownPosts: number, text: string]>([
  [5, 'ramen', 0, '강력 추천!! 👍 김하늘님의 후기를 들려주세요~'],
  [5, 'ramen', 2, '강력 추천! 👍 김하늘님의 리뷰 2개 보기'],
  [4.5, 'ramen', 0, '추천!! 👍 김하늘님의 후기를 들려주세요~'],
  [4, 'ramen', 0, '좋았군요. 😋 김하늘님의 평가가 궁금합니다!'],
  [3.5, 'ramen', 1, '괜찮았군요. 😋 김하늘님의 리뷰 1개 보기'],
  [3, 'ramen', 0, '무난하네요. 🙂 맛은 어땠나요, 김하늘님?'],
  [3, 'culture', 0, '무난하네요. 🙂 경험은 어땠나요, 김하늘님?'],
  [2.5, 'other', 0, '조금 아쉽군요. 🙂 경험은 어땠나요, 김하늘님?'],
  [2, 'ramen', 0, '별로였군요. ☹\uFE0F 김하늘님, 무엇이 아쉬웠나요?'],
  [1, 'ramen', 0, '화가 났겠어요. 😡 김하늘님, 뭐가 문제였나요?'],
])('%s stars for an item of the kind "%s" with %s own posts', (rating, icon, ownPosts, text) => {
  expect(ratingToDialogue(itemMoods(icon), rating, '김하늘', ownPosts)).toBe(text);
});
