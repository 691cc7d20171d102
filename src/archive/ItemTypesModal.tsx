/*
 * Shows the item types as chips in a sheet. A press hands the type to `select` through
 * `closeOnce`, so that one tap both chooses and closes, without a button to confirm.
 */
import { ChipGroup } from '../home/filters/ChipGroup';
import { FilterSheet } from '../home/filters/FilterSheet';
import { useCloseOnce } from '../ui/popups/BottomSheet';
import { itemIconNameMappings, itemIcons } from '../util/itemTypeMappings';

interface Props {
  icon: string | null;
  /** Also called with the selected type, to deselect it. */
  select: (icon: string) => void;
  close: () => void;
}

/**
 * The `!` relies on a name in the mapping for each icon.
 */
const TYPES = itemIcons.map(value => ({ value, label: itemIconNameMappings[value]! }));

/** Filters an item archive by type. */
export function ItemTypesModal({ icon, select, close }: Props) {
  const closeOnce = useCloseOnce(close);
  return (
    <FilterSheet title="종류 선택" close={() => closeOnce()}>
      <ChipGroup
        options={TYPES}
        isOn={type => type === icon}
        onPress={type => closeOnce(() => select(type))}
      />
    </FilterSheet>
  );
}
