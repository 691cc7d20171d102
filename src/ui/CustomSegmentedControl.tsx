import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from './Text';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

type Props = {
  values: string[];
  /** The initial selection. From then on the control keeps its own. */
  selectedIndex?: number;
  onChange?: (event: { nativeEvent: { selectedSegmentIndex: number } }) => void;
  style?: StyleProp<ViewStyle>;
};

/** A row of options of which one is selected. */
export function CustomSegmentedControl({ values, selectedIndex = 0, onChange, style }: Props) {
  const [selected, setSelected] = useState(selectedIndex);

  function select(index: number) {
    if (index === selected) return;
    setSelected(index);
    onChange?.({ nativeEvent: { selectedSegmentIndex: index } });
  }

  return (
    <View role="tablist" style={[styles.control, style]}>
      {values.map((value, index) => (
        <Touchable
          key={value}
          role="tab"
          aria-selected={index === selected}
          style={[
            styles.segment,
            index === 0 && styles.first,
            index === values.length - 1 && styles.last,
            index === selected && styles.selected,
          ]}
          pressedStyle={null}
          hitSlop={{ top: 6, bottom: 6 }}
          onPress={() => select(index)}
        >
          <Text
            allowFontScaling={false}
            style={[styles.label, index === selected && styles.selectedLabel]}
          >
            {value}
          </Text>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    height: 32,
    borderRadius: size.buttonBorderRadius,
    borderColor: color.gray300,
    backgroundColor: color.gray100,
    overflow: 'hidden',
  },
  segment: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.gray300,
  },
  first: {
    borderTopLeftRadius: size.buttonBorderRadius,
    borderBottomLeftRadius: size.buttonBorderRadius,
  },
  last: {
    borderTopRightRadius: size.buttonBorderRadius,
    borderBottomRightRadius: size.buttonBorderRadius,
  },
  selected: { borderColor: color.orange500, backgroundColor: color.orange500 },
  label: { ...typography.titleSecondary, color: color.gray600 },
  selectedLabel: { color: color.background },
});
