import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { ScrollView } from '../../ui/lists/ScrollView';
import { useCloseOnce } from '../../ui/popups/BottomSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { typeKeywordToQuery } from '../../util/typeKeywords';
import { ChipGroup } from './ChipGroup';
import { EMPTY_FILTERS } from './filterSets';
import type { AllFilters } from './filterSets';
import { FilterSheet } from './FilterSheet';
import { CAFE_TYPES, COST_RATINGS, FOOD_TYPES, OTHER_TYPES } from './filterTexts';
import type { Order } from './filterTexts';

interface Props<SortKey> {
  mode: 'main' | 'pinned_places';
  orders: Order<SortKey>[];
  filters: AllFilters<SortKey>;
  update: (filters: AllFilters<SortKey>) => void;
  close: () => void;
}

const RATINGS = ['3.0', '3.5', '4.0'].map(value => ({ value, label: `${value} 이상` }));
const IS_OPEN = { value: 'isOpen', label: '영업중' } as const;
const ATTRIBUTES = [
  { value: 'attractive', label: '분위기 좋은' },
  { value: 'hasRoom', label: '룸있음' },
  { value: 'parking', label: '주차' },
  { value: 'booking', label: '예약가능' },
] as const;

/** All filters of a list in one sheet. They apply only after a press on "완료". */
export function AllFilterModal<SortKey extends string>({
  mode,
  orders,
  filters: current,
  update,
  close,
}: Props<SortKey>) {
  const [filters, setFilters] = useState(current);
  const closeOnce = useCloseOnce(close);
  const change = (changed: Partial<AllFilters<SortKey>>) => setFilters({ ...filters, ...changed });

  const isMain = mode === 'main';
  const types = [...FOOD_TYPES, ...CAFE_TYPES, ...(isMain ? [] : OTHER_TYPES)];

  function toggleMinRatingScore(score: string) {
    change({ minRatingScore: score === filters.minRatingScore ? null : score });
  }
  function toggleTypeKeyword(keyword: string) {
    if (keyword === filters.typeKeyword) change({ typeKeyword: null, searchQuery: '' });
    else change({ typeKeyword: keyword, searchQuery: typeKeywordToQuery(keyword) });
  }
  function toggleCostRating(rating: keyof AllFilters['costRatings']) {
    const { costRatings } = filters;
    change({ costRatings: { ...costRatings, [rating]: !costRatings[rating] } });
  }
  function reset() {
    setFilters({ ...EMPTY_FILTERS, sortKey: orders[0]!.value });
  }

  return (
    <FilterSheet
      title="필터"
      button={
        <Touchable style={styles.reset} onPress={reset}>
          <Text style={styles.resetText}>초기화</Text>
        </Touchable>
      }
      close={() => closeOnce()}
      done={() => closeOnce(() => update(filters))}
    >
      <ScrollView style={styles.groups}>
        <ChipGroup
          title="정렬"
          isRadio
          options={orders.map(({ value, short }) => ({ value, label: short }))}
          isOn={sortKey => sortKey === filters.sortKey}
          onPress={sortKey => change({ sortKey })}
        />
        {isMain && (
          <ChipGroup
            title="평점"
            options={RATINGS}
            isOn={score => score === filters.minRatingScore}
            onPress={toggleMinRatingScore}
          />
        )}
        <ChipGroup
          title="업종"
          options={types}
          isOn={keyword => keyword === filters.typeKeyword}
          onPress={toggleTypeKeyword}
        />
        <ChipGroup
          title="가격"
          options={COST_RATINGS}
          isOn={rating => filters.costRatings[rating]}
          onPress={toggleCostRating}
        />
        <ChipGroup
          title="속성"
          options={isMain ? [IS_OPEN, ...ATTRIBUTES] : ATTRIBUTES}
          isOn={flag => filters[flag]}
          onPress={flag => change({ [flag]: !filters[flag] })}
        />
      </ScrollView>
    </FilterSheet>
  );
}

/** The height of title, button and margins (points). The whole sheet takes at most 80% of the screen. */
const AROUND_GROUPS = 58 + 140;

const styles = StyleSheet.create({
  groups: { maxHeight: 0.8 * screen.height - AROUND_GROUPS },
  reset: { justifyContent: 'center', height: 44, marginRight: -8, paddingHorizontal: 8 },
  resetText: { ...typography.titleTertiary, color: color.orange500 },
});
