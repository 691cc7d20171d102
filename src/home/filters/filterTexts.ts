import type { CostFilterFlags } from '../../util/filterArguments';
import { CAFE_KEYWORDS, EXTENDED_KEYWORDS, FOOD_KEYWORDS } from '../../util/typeKeywords';
import type { MainFilters, PinnedFilters } from '../homeState';

export interface Order<SortKey> {
  value: SortKey;
  label: string;
  /** For the sheet with all filters, where a heading already says that it is an order. */
  short: string;
}

export const MAIN_ORDERS: Order<MainFilters['sortKey']>[] = [
  { value: 'popularity', label: '랭킹순', short: '랭킹' },
  { value: 'rating_score', label: '평점높은순', short: '평점높은' },
  { value: 'posts_count', label: '리뷰많은순', short: '리뷰많은' },
  { value: 'distance', label: '거리순', short: '가까운' },
];

export const PINNED_ORDERS: Order<PinnedFilters['sortKeyPinnedPlaces']>[] = [
  { value: 'latest', label: '최신', short: '최신순' },
  { value: 'alphabetical', label: '이름순', short: '장소명순' },
  { value: 'distance', label: '거리순', short: '가까운' },
];

/** The label of the selected order; undefined for the first one, which is the default. */
export function selectedOrderLabel<SortKey>(orders: Order<SortKey>[], selected: SortKey) {
  const index = orders.findIndex(({ value }) => value === selected);
  return index > 0 ? orders[index]?.label : undefined;
}

export const COST_RATINGS: { value: keyof CostFilterFlags; label: string }[] = [
  { value: 'cheap', label: '낮은' },
  { value: 'decent', label: '보통' },
  { value: 'formal', label: '높은' },
  { value: 'lavish', label: '매우 높은' },
];

/** A type keyword is also its label. */
const toOptions = (keywords: string[]) => keywords.map(value => ({ value, label: value }));
export const FOOD_TYPES = toOptions(FOOD_KEYWORDS);
export const CAFE_TYPES = toOptions(CAFE_KEYWORDS);
export const OTHER_TYPES = toOptions(EXTENDED_KEYWORDS);

/** Empty if no price level is selected. */
export function costRatingsToText(costRatings: CostFilterFlags): string {
  return COST_RATINGS.filter(({ value }) => costRatings[value])
    .map(({ label }) => label)
    .join(', ');
}
