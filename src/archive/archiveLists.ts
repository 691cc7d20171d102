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

/** What the viewer did with the places or items of a list. */
export type ArchiveMode = 'rated' | 'reviewed' | 'pinned' | 'saved';

/** What differs between the lists of an archive. */
export interface ArchiveList {
  mode: ArchiveMode;
  title: string;
  load: LoadArchive;
  /** Emits changes to these places or items. */
  subjectUpdated: typeof placeUpdated | typeof itemUpdated;
  /** In the order of their chips. */
  filters: (keyof ArchiveFilters)[];
  /** The usage event for a press on a card. */
  pressEvent: string;
  /** The field of the viewer's record with the total count. */
  total?: 'placeRatingsCount' | 'itemRatingsCount';
}

export const placeLists: ArchiveList[] = [
  {
    mode: 'rated',
    title: '평가한',
    load: loadRatedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['ratings', 'typeKeyword', 'sortOrder'],
    pressEvent: 'place_rating_row:place_rating_pressed',
    total: 'placeRatingsCount',
  },
  {
    mode: 'reviewed',
    title: '리뷰한',
    load: loadReviewedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['ratings', 'typeKeyword', 'sortOrder'],
    pressEvent: 'place_rating_row:place_rating_pressed',
  },
  {
    mode: 'pinned',
    title: '핀한',
    load: loadPinnedPlaces,
    subjectUpdated: placeUpdated,
    filters: ['status', 'typeKeyword', 'sortOrder'],
    pressEvent: 'pinned_place_row:pinned_place_pressed',
  },
];

export const itemLists: ArchiveList[] = [
  {
    mode: 'rated',
    title: '평가한',
    load: loadRatedItems,
    subjectUpdated: itemUpdated,
    filters: ['ratings', 'icon', 'sortOrder'],
    pressEvent: 'item_rating_row:item_rating_pressed',
    total: 'itemRatingsCount',
  },
  {
    mode: 'reviewed',
    title: '리뷰한',
    load: loadReviewedItems,
    subjectUpdated: itemUpdated,
    filters: ['ratings', 'icon', 'sortOrder'],
    pressEvent: 'item_rating_row:item_rating_pressed',
  },
  {
    mode: 'saved',
    title: '저장한',
    load: loadSavedItems,
    subjectUpdated: itemUpdated,
    filters: ['icon', 'sortOrder'],
    pressEvent: 'saved_item_row:saved_item_pressed',
  },
];
