/*
 * Holds the fixtures for the sandbox's item pages. createExamples builds one stored item from each
 * entry and prefixes the gid with `i` to get its eid, so gids must stay unique. For the gids
 * `famous` and `oldrating` it also adds posts or ratings.
 */
import type { StoredItem } from './items';

/** Items that cover every state of an item's page. */
export const exampleItems: {
  /** The last part of its link: https://nuvico.kr/i/famous */
  gid: string;
  about: string;
  name: string;
  /**
   * Spread last into the argument of createItem, so a field set here wins over the eid, gid, name
   * or date given there.
   */
  item: Partial<StoredItem>;
}[] = [
  {
    gid: 'famous',
    about: '리뷰 60개, 사진 100장, 친구 25명이 평가하고 저장한 상품',
    name: '새벽시장 해장라면',
    item: {
      makerEid: 'm1',
      url: 'https://shop.example.com/items/famous',
      keywords: [
        { name: '라면', positive: true },
        { name: '해장', positive: false },
        { name: '야식', positive: false },
      ],
    },
  },
  { gid: 'empty', about: '아직 아무것도 없는 상품', name: '이름만 있는 과자', item: { type: '' } },
  {
    gid: 'reported',
    about: '이름, 메이커, 링크 수정을 확인하는 중',
    name: '이름 바뀐 음료',
    item: {
      icon: 'beverage',
      type: '기타음료',
      reported: new Set(['nameUpdateReported', 'makerUpdateReported', 'urlUpdateReported']),
    },
  },
  {
    gid: 'oldrating',
    about: '나와 친구가 별점이 생기기 전에 평가한 상품',
    name: '십 년 전 그 카라멜',
    item: { icon: 'confectionery', type: '카라멜' },
  },
  {
    gid: 'longname',
    about: '이름이 아주 긴 상품',
    name: '할머니 손맛 그대로 새벽에 끓여 급속냉동한 한우사골 듬뿍 얼큰 육개장칼국수 4인분 대용량 기획세트',
    item: { icon: 'instant_cooking', type: '간편조리식품', makerEid: 'm2' },
  },
  {
    gid: 'foreign',
    about: '외국 상품',
    name: 'Crème de Marrons à la Vanille',
    item: { altName: '바닐라 밤 크림', icon: 'grocery', type: '잼' },
  },
];
