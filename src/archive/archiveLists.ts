import { itemUpdated, placeUpdated } from '../core/appEvents';
import type { ArchiveFilters, LoadArchive } from './archiveQueries';
import {
  loadPinnedPlaces,
  loadRatedItems,
  loadRatedPlaces,
  loadReviewedItems,
  loadReviewedPlaces,
  loadSavedItems,
} from './archiveQueries';

/** What the viewer did with the places and items of a list. */
export type ArchiveMode = 'rated' | 'reviewed' | 'pinned' | 'saved';

/** In what one list of an archive differs from the others. */
export interface ArchiveList {
  mode: ArchiveMode;
  title: string;
  load: LoadArchive;
  /** Tells what is new about them. */
  subjectUpdated: typeof placeUpdated | typeof itemUpdated;
  /** By their chips, from the left. */
  filters: (keyof ArchiveFilters)[];
  /** How usage events name a press on a card. */
  pressed: string;
  /** Where the viewer's record keeps the number of all entries. */
  total?: 'placeRatingsCount' | 'itemRatingsCount';
}

export const placeLists: ArchiveList[] = [
  {
    mode: 'rated',
    title: '평가한',
    load: loadRatedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['ratings', 'typeKeyword', 'sortOrder'],
    pressed: 'place_rating_row:place_rating_pressed',
    total: 'placeRatingsCount',
  },
  {
    mode: 'reviewed',
    title: '리뷰한',
    load: loadReviewedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['ratings', 'typeKeyword', 'sortOrder'],
    pressed: 'place_rating_row:place_rating_pressed',
  },
  {
    mode: 'pinned',
    title: '핀한',
    load: loadPinnedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['status', 'typeKeyword', 'sortOrder'],
    pressed: 'pinned_place_row:pinned_place_pressed',
  },
];

export const itemLists: ArchiveList[] = [
  {
    mode: 'rated',
    title: '평가한',
    load: loadRatedItems,
    subjectUpdated: itemUpdated,
    filters: ['ratings', 'icon', 'sortOrder'],
    pressed: 'item_rating_row:item_rating_pressed',
    total: 'itemRatingsCount',
  },
  {
    mode: 'reviewed',
    title: '리뷰한',
    load: loadReviewedItems,
    subjectUpdated: itemUpdated,
    filters: ['ratings', 'icon', 'sortOrder'],
    pressed: 'item_rating_row:item_rating_pressed',
  },
  {
    mode: 'saved',
    title: '저장한',
    load: loadSavedItems,
    subjectUpdated: itemUpdated,
    filters: ['icon', 'sortOrder'],
    pressed: 'saved_item_row:saved_item_pressed',
  },
];
