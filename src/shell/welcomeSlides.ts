/** The height of a slide's picture when it is 1170 wide; each system has its own frame. */
interface PictureHeights {
  android: number;
  ios: number;
}

export interface Slide {
  title: [string, string];
  body: string[];
  heights: PictureHeights;
}

export const welcomeSlides: Slide[] = [
  {
    title: ['맛집 순위를 통해', '지역 1위 식당을 발견해요'],
    body: ['지도 핀의 숫자는 식당의 랭킹이에요.', '지역 1위 맛집을 손쉽게 찾아보세요.'],
    heights: { android: 1605, ios: 1749 },
  },
  {
    title: ['내 취향에 꼭 맞는', '맛집을 만나보세요'],
    body: [
      '가장 맛있는 브런치를 먹고 싶다면?',
      '동네 브런치 식당 중 가장 맛있는 곳을 알려드려요',
      '연인과 함께할 분위기 좋은 곳만 찾을 수 있어요',
    ],
    heights: { android: 1530, ios: 1674 },
  },
  {
    title: ['기억에 남는 식당을', '기록으로 간직하세요'],
    body: ['내가 찾은 맛집을 기록하고 저장해요', '특별한 추억과 함께 나만의 맛집을 모을 수 있어요'],
    heights: { android: 1602, ios: 1746 },
  },
  {
    title: ['내돈내산 맛집 러버들의', '진짜 후기를 확인하세요'],
    body: ['조작/바이럴 없는 진짜 맛집만 확인하세요', '전국맛집 박사들의 맛집 리스트를 저장하세요'],
    heights: { android: 1605, ios: 1749 },
  },
];
