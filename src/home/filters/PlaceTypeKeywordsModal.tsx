import { useAnswerOnce } from '../../ui/popups/BottomSheet';
import { ChipGroup } from './ChipGroup';
import { FilterSheet } from './FilterSheet';
import { CAFE_TYPES, FOOD_TYPES, OTHER_TYPES } from './filterTexts';

interface Props {
  typeKeyword: string | null;
  /** Gets the keyword that is on, too: to some lists that means to turn it off. */
  select: (keyword: string) => void;
  /** Offers what is no place to eat as well. */
  showExtendedTypes?: boolean;
  close: () => void;
}

/** Chooses what kind of places a list shows. */
export function PlaceTypeKeywordsModal(props: Props) {
  const { typeKeyword, select, showExtendedTypes = false, close } = props;
  const answer = useAnswerOnce(close);
  const groups = [FOOD_TYPES, CAFE_TYPES, ...(showExtendedTypes ? [OTHER_TYPES] : [])];
  return (
    <FilterSheet title="업종 선택" close={() => answer()}>
      {groups.map(types => (
        <ChipGroup
          key={types[0]!.value}
          options={types}
          isOn={keyword => keyword === typeKeyword}
          onPress={keyword => answer(() => select(keyword))}
        />
      ))}
    </FilterSheet>
  );
}
