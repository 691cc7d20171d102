/*
 * Builds two menus for exampleStates: one crosses toppings with dishes to get a long list, the
 * other stretches names and prices.
 */
import type { MenuEntry } from '../../src/util/records';

/**
 * Spread first in every entry, so an entry overrides just the prices its priceType uses; the
 * 'varying' one leaves all three at 0.
 */
const noPrice = { price: 0, fromPrice: 0, toPrice: 0 };
const single = (name: string, price: number): MenuEntry => ({
  ...noPrice,
  name,
  priceType: 'single',
  price,
});

const toppings = [
  '참치',
  '치즈',
  '김치',
  '소고기',
  '새우',
  '돈가스',
  '오징어',
  '제육',
  '날치알',
  '모둠',
];
const dishes = { 김밥: 4500, 라면: 5500, 우동: 7000, 떡볶이: 6500, 덮밥: 8500, 볶음밥: 9000 };

/** 60 dishes. */
export const snackBarMenu = Object.entries(dishes).flatMap(([dish, price]) =>
  toppings.map(topping => single(`${topping}${dish}`, price)),
);

export const longNamesMenu: MenuEntry[] = [
  single('할머니가 새벽부터 끓이신 진짜 가마솥 한우사골곰탕 특', 18_000),
  {
    ...noPrice,
    name: '산지에서 당일 올라온 자연산 모둠회와 매운탕 한상차림',
    priceType: 'range',
    fromPrice: 120_000,
    toPrice: 1_200_000,
  },
  { ...noPrice, name: '제철 해산물', priceType: 'varying' },
  single('공깃밥', 1000),
];
