/*
 * Describes for each archive filter the text of its chip, when it counts as on, and the sheet that
 * changes it. `choose` opens that sheet with the current value and reports the choice as an object
 * with only its own key, so `select` has to merge it into the other filters.
 */
import { nodeIndex } from '../core/nodeIndex';
import { PlaceTypeKeywordsModal } from '../home/filters/PlaceTypeKeywordsModal';
import { SelectModal } from '../ui/popups/SelectModal';
import type { ArchiveSortOrder, ItemIcon, PinStatusFilter } from '../util/apiTypes';
import { ratingsToArguments } from '../util/filterArguments';
import { itemIconNameMappings } from '../util/itemTypeMappings';
import type { ArchiveFilters } from './archiveQueries';
import { ItemTypesModal } from './ItemTypesModal';
import { ANY_RATING } from './ratingFilter';
import { RatingsModal } from './RatingsModal';

/**
 * Null means no choice for the type and the icon, while the status and the order always have a
 * value.
 */
export const noFilters: ArchiveFilters = {
  ratings: ANY_RATING,
  typeKeyword: null,
  icon: null,
  status: 'all',
  sortOrder: 'latest',
};

const STATUSES: { value: PinStatusFilter; label: string }[] = [
  { value: 'all', label: '전체' },
  { value: 'open', label: '영업중' },
  { value: 'temporarily_closed', label: '휴업중' },
  { value: 'permanently_closed', label: '폐업' },
];
const ORDERS: { value: ArchiveSortOrder; label: string }[] = [
  { value: 'latest', label: '최신' },
  { value: 'oldest', label: '오래된' },
];

/**
 * Throws if the value is not among the options, so a new status or order also needs an entry
 * above.
 */
const labelOf = <Value>(options: { value: Value; label: string }[], chosen: Value) =>
  options.find(({ value }) => value === chosen)!.label;

interface Filter {
  /** The text of its chip. */
  text: (filters: ArchiveFilters) => string;
  isOn: (filters: ArchiveFilters) => boolean;
  /** Opens the sheet where it is changed. */
  choose: (filters: ArchiveFilters, select: (chosen: Partial<ArchiveFilters>) => void) => void;
}

export const archiveFilters: Record<keyof ArchiveFilters, Filter> = {
  ratings: {
    text: () => '별점',
    // Goes by the arguments that the queries send, so a selection that yields none leaves the chip
    // off.
    isOn: ({ ratings }) => ratingsToArguments(ratings).length > 0,
    choose({ ratings }, select) {
      nodeIndex.modal.openModalWithComponent(RatingsModal, {
        ratings,
        update: chosen => select({ ratings: chosen }),
      });
    },
  },
  // Choosing the selected type again deselects it.
  typeKeyword: {
    text: ({ typeKeyword }) => typeKeyword ?? '업종',
    isOn: ({ typeKeyword }) => typeKeyword !== null,
    choose({ typeKeyword }, select) {
      nodeIndex.modal.openModalWithComponent(PlaceTypeKeywordsModal, {
        showExtendedTypes: true,
        typeKeyword,
        // Compares with the type at the time of opening: with "카페" selected, choosing "카페" gives
        // null.
        select: chosen => select({ typeKeyword: chosen === typeKeyword ? null : chosen }),
      });
    },
  },
  icon: {
    text: ({ icon }) => (icon === null ? '종류' : itemIconNameMappings[icon]!),
    isOn: ({ icon }) => icon !== null,
    choose({ icon }, select) {
      nodeIndex.modal.openModalWithComponent(ItemTypesModal, {
        icon,
        // The sheet reports a plain string, but its chips are made from `itemIcons`.
        select: chosen => select({ icon: chosen === icon ? null : (chosen as ItemIcon) }),
      });
    },
  },
  status: {
    // Without a restriction the chip names the filter, since "전체" alone would not say what it is
    // about.
    text: ({ status }) => (status === 'all' ? '영업상태' : labelOf(STATUSES, status)),
    isOn: ({ status }) => status !== 'all',
    choose({ status }, select) {
      nodeIndex.modal.openModalWithComponent(SelectModal<PinStatusFilter>, {
        title: '영업상태',
        selected: status,
        options: STATUSES,
        select: chosen => select({ status: chosen }),
      });
    },
  },
  sortOrder: {
    // Names the order even while the chip is off: "최신" becomes "최신순".
    text: ({ sortOrder }) => `${labelOf(ORDERS, sortOrder)}순`,
    isOn: ({ sortOrder }) => sortOrder === 'oldest',
    choose({ sortOrder }, select) {
      nodeIndex.modal.openModalWithComponent(SelectModal<ArchiveSortOrder>, {
        title: '정렬',
        selected: sortOrder,
        options: ORDERS,
        select: chosen => select({ sortOrder: chosen }),
      });
    },
  },
};
