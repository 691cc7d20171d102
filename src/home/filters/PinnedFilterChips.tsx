import { StyleSheet } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { Icon } from '../../ui/Icon';
import { SelectModal } from '../../ui/popups/SelectModal';
import { home as homeStyles } from '../../ui/styles/home';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { PinnedFilters } from '../homeState';
import { AllFilterModal } from './AllFilterModal';
import { CostRatingsModal } from './CostRatingsModal';
import { chipTouch } from './FilterChip';
import { pinnedFiltersOf, toPinnedFilters } from './filterSets';
import { costRatingsToText, PINNED_ORDERS, selectedOrderLabel } from './filterTexts';
import { AllFiltersChip, FlagChip, RadiusChip, ValueChip } from './headerChips';
import { PlaceTypeKeywordsModal } from './PlaceTypeKeywordsModal';

/** The filters of the viewer's pinned places. They apply to the loaded places, without a request. */
export function PinnedFilterChips() {
  const { home, modal } = nodeIndex;

  function showAllFilter() {
    modal.openModalWithComponent(AllFilterModal<PinnedFilters['sortKeyPinnedPlaces']>, {
      orders: PINNED_ORDERS,
      mode: 'pinned_places',
      filters: pinnedFiltersOf(home.state),
      update: filters => home.updateAllFiltersPinnedPlaces(toPinnedFilters(filters)),
    });
  }
  function showSelectSortKey() {
    modal.openModalWithComponent(SelectModal<PinnedFilters['sortKeyPinnedPlaces']>, {
      title: '정렬',
      selected: home.state.sortKeyPinnedPlaces,
      options: PINNED_ORDERS,
      select: home.updateSortKeyPinnedPlaces,
    });
  }
  function showSelectType() {
    const { typeKeywordPinnedPlaces: typeKeyword } = home.state;
    modal.openModalWithComponent(PlaceTypeKeywordsModal, {
      showExtendedTypes: true,
      typeKeyword,
      select: keyword =>
        home.updateTypeKeywordPinnedPlaces(keyword === typeKeyword ? null : keyword),
    });
  }
  function showSelectCostRatings() {
    modal.openModalWithComponent(CostRatingsModal, {
      costRatings: home.state.costRatingsPinnedPlaces,
      update: home.updateCostRatingsPinnedPlaces,
    });
  }

  return (
    <>
      <AllFiltersChip filters={pinnedFiltersOf} onPress={showAllFilter} />
      <NotVisitedCheckbox />
      <ValueChip
        value={state => selectedOrderLabel(PINNED_ORDERS, state.sortKeyPinnedPlaces)}
        placeholder="최신순"
        onPress={showSelectSortKey}
      />
      <ValueChip
        value={state => state.typeKeywordPinnedPlaces}
        placeholder="업종"
        onPress={showSelectType}
      />
      <RadiusChip />
      <FlagChip
        text="분위기 좋은"
        flag={state => state.attractivePinnedPlaces}
        onPress={home.toggleAttractivePinnedPlaces}
      />
      <ValueChip
        value={state => costRatingsToText(state.costRatingsPinnedPlaces)}
        placeholder="가격"
        onPress={showSelectCostRatings}
      />
      <FlagChip
        text="주차"
        flag={state => state.parkingPinnedPlaces}
        onPress={home.toggleParkingPinnedPlaces}
      />
      <FlagChip
        text="예약가능"
        flag={state => state.bookingPinnedPlaces}
        onPress={home.toggleBookingPinnedPlaces}
      />
    </>
  );
}

/** Hides the pinned places that the viewer has already rated. */
function NotVisitedCheckbox() {
  const { home } = nodeIndex;
  const isOn = useNode(home, state => state.notRatedOnlyPinnedPlaces);
  return (
    <Touchable
      role="checkbox"
      aria-checked={isOn}
      style={[chipTouch, styles.checkbox]}
      onPress={home.toggleNotRatedOnlyPinnedPlaces}
    >
      <Icon
        name={isOn ? 'home/check_on' : 'home/check_off'}
        size={20}
        color={isOn ? color.orange500 : color.gray700}
      />
      <Text allowFontScaling={false} style={isOn ? homeStyles.filterTextOn : homeStyles.filterText}>
        방문 안한
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  checkbox: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
});
