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

// The chips of the sheet's header. Each one re-renders only when its own value changes.

interface ValueChipProps {
  /** The current value; empty or undefined if the filter is off. */
  value: (state: HomeState) => string | null | undefined;
  /** The text while the filter is off; without it the chip is hidden. */
  placeholder?: string;
  onPress: () => void;
}

/** Shows the value of a filter and opens its options. */
export function ValueChip({ value, placeholder, onPress }: ValueChipProps) {
  const text = useNode(nodeIndex.home, value);
  const shown = text || placeholder;
  if (shown === undefined) return null;
  return <FilterChip role="button" text={shown} isOn={!!text} onPress={onPress} />;
}

interface FlagChipProps {
  text: string;
  flag: (state: HomeState) => boolean;
  onPress: () => void;
}

/** Switches a filter on and off. */
export function FlagChip({ text, flag, onPress }: FlagChipProps) {
  const isOn = useNode(nodeIndex.home, flag);
  return <FilterChip role="checkbox" text={text} isOn={isOn} onPress={onPress} />;
}

interface AllFiltersChipProps {
  filters: (state: HomeState) => AllFilters<string>;
  onPress: () => void;
}

/**
 * Opens the sheet with all filters. The badge shows how many are active, as some have no chip of their own.
 */
export function AllFiltersChip({ filters, onPress }: AllFiltersChipProps) {
  const count = useNode(nodeIndex.home, state => appliedFiltersCount(filters(state)));
  const isOn = count > 0;
  return (
    <Touchable
      aria-label={isOn ? `필터 ${count}개 적용 중` : '필터'}
      style={chipTouch}
      onPress={onPress}
    >
      <View style={isOn ? home.filterTotalOn : home.filterTotal}>
        {isOn && (
          <View style={styles.circle}>
            <Text allowFontScaling={false} style={styles.count}>
              {count}
            </Text>
          </View>
        )}
        <Icon name="home/filterIcon" size={18} color={isOn ? color.orange500 : color.gray700} />
      </View>
    </Touchable>
  );
}

/** Shows the radius of the map, which limits the list as the filters do. */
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
  count: { ...typography.subSecondary, ...fixFontWeight('700'), color: color.background },
});
