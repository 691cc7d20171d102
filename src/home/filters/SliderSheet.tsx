import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCloseOnce } from '../../ui/popups/BottomSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { FilterSheet } from './FilterSheet';
import { StepSlider } from './StepSlider';

interface Props<Stop> {
  title: string;
  /** The name of the setting, for screen readers. */
  label: string;
  stops: readonly Stop[];
  /** The index of the stop that is selected at first. */
  initial?: number;
  doneText?: string;
  done: (stop: Stop) => void;
  close: () => void;
}

/** Sets one of a few values, with a slider or by a tap on a label. */
export function SliderSheet<Stop extends { label: string }>(props: Props<Stop>) {
  const { title, label, stops, initial = 0, doneText, done, close } = props;
  const [index, setIndex] = useState(initial);
  const closeOnce = useCloseOnce(close);
  const selected = stops[index]!;
  return (
    <FilterSheet
      title={title}
      close={() => closeOnce()}
      doneText={doneText}
      done={() => closeOnce(() => done(selected))}
    >
      <View style={styles.labels}>
        {stops.map((stop, position) => (
          <Touchable key={stop.label} style={styles.label} onPress={() => setIndex(position)}>
            <Text allowFontScaling={false} style={styles.text}>
              {stop.label}
            </Text>
          </Touchable>
        ))}
      </View>
      <StepSlider
        label={label}
        text={selected.label}
        count={stops.length}
        index={index}
        onChange={setIndex}
      />
    </FilterSheet>
  );
}

const styles = StyleSheet.create({
  labels: { flexDirection: 'row' },
  label: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 44 },
  text: { ...typography.bodySecondary, color: color.gray800 },
});
