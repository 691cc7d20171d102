import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { Icon } from '../../ui/Icon';
import { home } from '../../ui/styles/home';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { formatDistance } from '../../util/numberTexts';
import type { HomeState } from '../homeState';
import { CircleRadiusModal } from './CircleRadiusModal';
import { chipTouch, FilterChip } from './FilterChip';
import { appliedFiltersCount } from './filterSets';
import type { AllFilters } from './filterSets';

// The chips of the sheet's header. Each draws itself again when its own value changes, and no other.

interface ValueChipProps {
  /** What the filter is set to; nothing when it lets everything through. */
  value: (state: HomeState) => string | null | undefined;
  /** What the chip says then; without it there is no chip. */
  otherwise?: string;
  onPress: () => void;
}

/** Says what its filter is set to, and leads to the choice. */
export function ValueChip({ value, otherwise, onPress }: ValueChipProps) {
  const text = useNode(nodeIndex.home, value);
  const shown = text || otherwise;
  if (shown === undefined) return null;
  return <FilterChip role="button" text={shown} isOn={!!text} onPress={onPress} />;
}

interface FlagChipProps {
  text: string;
  flag: (state: HomeState) => boolean;
  onPress: () => void;
}

/** Turns its filter on and off. */
export function FlagChip({ text, flag, onPress }: FlagChipProps) {
  const isOn = useNode(nodeIndex.home, flag);
  return <FilterChip role="checkbox" text={text} isOn={isOn} onPress={onPress} />;
}

interface AllFiltersChipProps {
  filters: (state: HomeState) => AllFilters<string>;
  onPress: () => void;
}

/** Leads to all filters at once. Some of them have no chip of their own: the number tells of them. */
export function AllFiltersChip({ filters, onPress }: AllFiltersChipProps) {
  const number = useNode(nodeIndex.home, state => appliedFiltersCount(filters(state)));
  const isOn = number > 0;
  return (
    <Touchable
      aria-label={isOn ? `필터 ${number}개 적용 중` : '필터'}
      style={chipTouch}
      onPress={onPress}
    >
      <View style={isOn ? home.filterTotalOn : home.filterTotal}>
        {isOn && (
          <View style={styles.circle}>
            <Text allowFontScaling={false} style={styles.number}>
              {number}
            </Text>
          </View>
        )}
        <Icon name="home/filterIcon" size={18} color={isOn ? color.orange500 : color.gray700} />
      </View>
    </Touchable>
  );
}

/** How far the map shows: to the list it is a filter like the others. */
export function RadiusChip() {
  const { map, modal } = nodeIndex;
  const distance = useNode(map, ({ radius }) => formatDistance(radius ?? 0));

  function showSelectRadius() {
    const { radius } = map.state;
    modal.openModalWithComponent(CircleRadiusModal, {
      initialRadius: radius,
      update: nodeIndex.home.updateRadius,
    });
  }
  return <FilterChip role="button" text={`반경 ${distance}`} onPress={showSelectRadius} />;
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 18,
    height: 18,
    marginRight: 6,
    borderRadius: 9,
    backgroundColor: color.orange500,
  },
  number: { ...typography.subSecondary, ...fixFontWeight('700'), color: color.background },
});
