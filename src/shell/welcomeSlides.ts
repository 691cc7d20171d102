/*
 * Holds the texts and screenshots of the welcome slides as plain data, in the order of the array.
 * A slide has a title in two parts, a list of body lines and one picture per platform, so the code
 * that shows it can pick the picture with 'android' or 'ios' as the key.
 */
import type { ImageRequireSource } from 'react-native';

interface Picture {
  image: ImageRequireSource;
  /** The height at a width of 1170. */
  height: number;
}

export interface Slide {
  /**
   * The tuple type rejects a title with one part or three, while `body` may have any length.
   */
  title: [string, string];
  body: string[];
  /** Screenshots in the frame of a phone of the user's platform. */
  picture: { android: Picture; ios: Picture };
}

/**
 * The heights differ by slide and platform and must follow the image files: with 1605, a picture
 * shown 390 wide is 1605 × 390 / 1170 = 535 high.
 */
export const welcomeSlides: Slide[] = [
  {
    title: ['맛집 순위를 통해', '지역 1위 식당을 발견해요'],
    body: ['지도 핀의 숫자는 식당의 랭킹이에요.', '지역 1위 맛집을 손쉽게 찾아보세요.'],
    picture: {
      android: { image: require('../img/onboarding/onboarding_1_android.png'), height: 1605 },
      ios: { image: require('../img/onboarding/onboarding_1.png'), height: 1749 },
    },
  },
  {
    title: ['내 취향에 꼭 맞는', '맛집을 만나보세요'],
    body: [
      '가장 맛있는 브런치를 먹고 싶다면?',
      '동네 브런치 식당 중 가장 맛있는 곳을 알려드려요',
      '연인과 함께할 분위기 좋은 곳만 찾을 수 있어요',
    ],
    picture: {
      android: { image: require('../img/onboarding/onboarding_2_android.png'), height: 1530 },
      ios: { image: require('../img/onboarding/onboarding_2.png'), height: 1674 },
    },
  },
  {
    title: ['기억에 남는 식당을', '기록으로 간직하세요'],
    body: ['내가 찾은 맛집을 기록하고 저장해요', '특별한 추억과 함께 나만의 맛집을 모을 수 있어요'],
    picture: {
      android: { image: require('../img/onboarding/onboarding_3_android.png'), height: 1602 },
      ios: { image: require('../img/onboarding/onboarding_3.png'), height: 1746 },
    },
  },
  {
    title: ['내돈내산 맛집 러버들의', '진짜 후기를 확인하세요'],
    body: ['조작/바이럴 없는 진짜 맛집만 확인하세요', '전국맛집 박사들의 맛집 리스트를 저장하세요'],
    picture: {
      android: { image: require('../img/onboarding/onboarding_4_android.png'), height: 1605 },
      ios: { image: require('../img/onboarding/onboarding_4.png'), height: 1749 },
    },
  },
];
