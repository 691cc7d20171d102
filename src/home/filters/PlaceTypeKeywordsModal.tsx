import { useCloseOnce } from '../../ui/popups/BottomSheet';
import { ChipGroup } from './ChipGroup';
import { FilterSheet } from './FilterSheet';
import { CAFE_TYPES, FOOD_TYPES, OTHER_TYPES } from './filterTexts';

interface Props {
  typeKeyword: string | null;
  /** Also called with the selected keyword: some lists then remove the filter. */
  select: (keyword: string) => void;
  /** Also offers types that are not about food. */
  showExtendedTypes?: boolean;
  close: () => void;
}

/** Sets which type of place a list shows. */
export function PlaceTypeKeywordsModal(props: Props) {
  const { typeKeyword, select, showExtendedTypes = false, close } = props;
  const closeOnce = useCloseOnce(close);
  const groups = [FOOD_TYPES, CAFE_TYPES, ...(showExtendedTypes ? [OTHER_TYPES] : [])];
  return (
    <FilterSheet title="업종 선택" close={() => closeOnce()}>
      {groups.map(types => (
        <ChipGroup
          key={types[0]!.value}
          options={types}
          isOn={keyword => keyword === typeKeyword}
          onPress={keyword => closeOnce(() => select(keyword))}
        />
      ))}
    </FilterSheet>
  );
}
