import { NO_FILTERS } from '../homeState';
import type { HomeState, MainFilters, PinnedFilters } from '../homeState';
import { costRatingsToText } from './filterTexts';

/** A type is searched for by its text, so the two change together. Null leaves the text as it is. */
export type AllFilters<SortKey = MainFilters['sortKey']> = Omit<MainFilters, 'sortKey'> & {
  sortKey: SortKey;
  searchQuery: string | null;
};

type AllPinnedFilters = AllFilters<PinnedFilters['sortKeyPinnedPlaces']>;

export const NOTHING_SET: AllFilters = { ...NO_FILTERS, searchQuery: '' };

export function mainFiltersOf(state: HomeState): AllFilters {
  const { sortKey, minRatingScore, typeKeyword, costRatings, newlyOpened } = state;
  const { attractive, isOpen, hasRoom, parking, booking } = state;
  return {
    searchQuery: null,
    sortKey,
    minRatingScore,
    typeKeyword,
    costRatings,
    newlyOpened,
    attractive,
    isOpen,
    hasRoom,
    parking,
    booking,
  };
}

/** Those of the pinned places under the same names, for what serves both lists. */
export function pinnedFiltersOf(state: PinnedFilters): AllPinnedFilters {
  return {
    ...NOTHING_SET,
    sortKey: state.sortKeyPinnedPlaces,
    typeKeyword: state.typeKeywordPinnedPlaces,
    costRatings: state.costRatingsPinnedPlaces,
    attractive: state.attractivePinnedPlaces,
    hasRoom: state.hasRoomPinnedPlaces,
    parking: state.parkingPinnedPlaces,
    booking: state.bookingPinnedPlaces,
  };
}

/** And back. */
export function toPinnedFilters(
  filters: AllPinnedFilters,
): Omit<PinnedFilters, 'notRatedOnlyPinnedPlaces'> {
  return {
    sortKeyPinnedPlaces: filters.sortKey,
    typeKeywordPinnedPlaces: filters.typeKeyword,
    costRatingsPinnedPlaces: filters.costRatings,
    attractivePinnedPlaces: filters.attractive,
    hasRoomPinnedPlaces: filters.hasRoom,
    parkingPinnedPlaces: filters.parking,
    bookingPinnedPlaces: filters.booking,
  };
}

/** How many filters narrow the list: its order does not, and all prices together count as one. */
export function appliedFiltersCount(filters: AllFilters<string>): number {
  const { sortKey: _order, searchQuery: _text, costRatings, ...others } = filters;
  const values = [costRatingsToText(costRatings), ...Object.values(others)];
  return values.filter(Boolean).length;
}
