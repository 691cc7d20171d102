import { ChipGroup } from '../home/filters/ChipGroup';
import { FilterSheet } from '../home/filters/FilterSheet';
import { useAnswerOnce } from '../ui/popups/BottomSheet';
import { itemIconNameMappings, itemIcons } from '../util/itemTypeMappings';

interface Props {
  icon: string | null;
  /** Gets the type that is on, too: that means to turn it off. */
  select: (icon: string) => void;
  close: () => void;
}

const TYPES = itemIcons.map(value => ({ value, label: itemIconNameMappings[value]! }));

/** Chooses what kind of items an archive shows. */
export function ItemTypesModal({ icon, select, close }: Props) {
  const answer = useAnswerOnce(close);
  return (
    <FilterSheet title="종류 선택" close={() => answer()}>
      <ChipGroup
        options={TYPES}
        isOn={type => type === icon}
        onPress={type => answer(() => select(type))}
      />
    </FilterSheet>
  );
}
