import { NO_FILTERS } from '../homeState';
import type { HomeState, MainFilters, PinnedFilters } from '../homeState';
import { costRatingsToText } from './filterTexts';

/** A type is searched for by its text, so `searchQuery` changes with `typeKeyword`. Null keeps the text. */
export type AllFilters<SortKey = MainFilters['sortKey']> = Omit<MainFilters, 'sortKey'> & {
  sortKey: SortKey;
  searchQuery: string | null;
};

type AllPinnedFilters = AllFilters<PinnedFilters['sortKeyPinnedPlaces']>;

export const EMPTY_FILTERS: AllFilters = { ...NO_FILTERS, searchQuery: '' };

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

/** The filters of the pinned places under the names of the main list's, for components that serve both. */
export function pinnedFiltersOf(state: PinnedFilters): AllPinnedFilters {
  return {
    ...EMPTY_FILTERS,
    sortKey: state.sortKeyPinnedPlaces,
    typeKeyword: state.typeKeywordPinnedPlaces,
    costRatings: state.costRatingsPinnedPlaces,
    attractive: state.attractivePinnedPlaces,
    hasRoom: state.hasRoomPinnedPlaces,
    parking: state.parkingPinnedPlaces,
    booking: state.bookingPinnedPlaces,
  };
}

/** The reverse of `pinnedFiltersOf`. */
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

/** The number of active filters. The order does not count, and all price levels together count as one. */
export function appliedFiltersCount(filters: AllFilters<string>): number {
  const { sortKey: _order, searchQuery: _text, costRatings, ...others } = filters;
  const values = [costRatingsToText(costRatings), ...Object.values(others)];
  return values.filter(Boolean).length;
}
