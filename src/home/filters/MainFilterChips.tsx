import { nodeIndex } from '../../core/nodeIndex';
import { SelectModal } from '../../ui/popups/SelectModal';
import type { MainFilters } from '../homeState';
import { AllFilterModal } from './AllFilterModal';
import { CostRatingsModal } from './CostRatingsModal';
import { mainFiltersOf } from './filterSets';
import { costRatingsToText, MAIN_ORDERS, selectedOrderLabel } from './filterTexts';
import { AllFiltersChip, FlagChip, RadiusChip, ValueChip } from './headerChips';
import { PlaceTypeKeywordsModal } from './PlaceTypeKeywordsModal';

/** The filters of the main list. Each change reloads the list. */
export function MainFilterChips() {
  const { home, modal, routes } = nodeIndex;

  function showAllFilter() {
    modal.openModalWithComponent(AllFilterModal<MainFilters['sortKey']>, {
      mode: 'main',
      orders: MAIN_ORDERS,
      filters: mainFiltersOf(home.state),
      update: home.updateAllFilters,
    });
  }
  function showSelectSmallZonePage() {
    routes.showSelectSmallZonePage(home.selectZone, { showCurrentLocationOption: true });
  }
  function showSelectSortKey() {
    modal.openModalWithComponent(SelectModal<MainFilters['sortKey']>, {
      title: '정렬',
      selected: home.state.sortKey,
      options: MAIN_ORDERS,
      select: home.updateSortKey,
    });
  }
  function showSelectType() {
    modal.openModalWithComponent(PlaceTypeKeywordsModal, {
      typeKeyword: home.state.typeKeyword,
      select: home.selectTypeKeyword,
    });
  }
  function showSelectCostRatings() {
    modal.openModalWithComponent(CostRatingsModal, {
      costRatings: home.state.costRatings,
      update: home.updateCostRatings,
    });
  }

  return (
    <>
      <AllFiltersChip filters={mainFiltersOf} onPress={showAllFilter} />
      <ValueChip
        value={({ selectedZone }) => selectedZone?.name}
        onPress={showSelectSmallZonePage}
      />
      <ValueChip
        value={({ sortKey }) => selectedOrderLabel(MAIN_ORDERS, sortKey)}
        placeholder="랭킹순"
        onPress={showSelectSortKey}
      />
      <ValueChip
        value={({ typeKeyword }) => typeKeyword}
        placeholder="업종"
        onPress={showSelectType}
      />
      <RadiusChip />
      <FlagChip
        text="분위기 좋은"
        flag={({ attractive }) => attractive}
        onPress={home.toggleAttractive}
      />
      <ValueChip
        value={({ costRatings }) => costRatingsToText(costRatings)}
        placeholder="가격"
        onPress={showSelectCostRatings}
      />
      <FlagChip text="영업중" flag={({ isOpen }) => isOpen} onPress={home.toggleIsOpen} />
      <FlagChip text="주차" flag={({ parking }) => parking} onPress={home.toggleParking} />
      <FlagChip text="예약가능" flag={({ booking }) => booking} onPress={home.toggleBooking} />
    </>
  );
}
