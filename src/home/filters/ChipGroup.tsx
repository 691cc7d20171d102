import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../img/icons';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { Text } from '../../ui/Text';
import { typography } from '../../ui/theme';
import { FilterChip } from './FilterChip';

interface Props<Value> {
  title?: string;
  options: readonly { value: Value; label: string }[];
  isOn: (value: Value) => boolean;
  onPress: (value: Value) => void;
  /** Exactly one option is selected. Without it each option can be switched on and off. */
  isRadio?: boolean;
  /** Shown before each label. */
  icon?: IconName;
  /** For labels of similar length; without it each chip is as wide as its label. */
  chipWidth?: number;
}

/** The options of a filter, as chips that wrap onto further lines. */
export function ChipGroup<Value extends string>(props: Props<Value>) {
  const { title, options, isOn, onPress, isRadio = false, icon, chipWidth } = props;
  return (
    <View role={isRadio ? 'radiogroup' : 'group'} aria-label={title}>
      {title !== undefined && <Text style={styles.title}>{title}</Text>}
      <View style={styles.chips}>
        {options.map(({ value, label }) => (
          <FilterChip
            key={value}
            role={isRadio ? 'radio' : 'checkbox'}
            text={label}
            icon={icon}
            width={chipWidth}
            isOn={isOn(value)}
            onPress={() => onPress(value)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    ...typography.titleTertiary,
    ...fixFontWeight('700'),
    marginTop: 8,
    marginBottom: 2,
  },
  // The touch areas reach beyond the chips themselves.
  chips: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4 },
});
