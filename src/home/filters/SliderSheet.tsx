import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnswerOnce } from '../../ui/popups/BottomSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { FilterSheet } from './FilterSheet';
import { StepSlider } from './StepSlider';

interface Props<Stop> {
  title: string;
  /** What the slider sets, for screen readers. */
  label: string;
  stops: readonly Stop[];
  /** The index of the stop on which the slider stands at first. */
  initial?: number;
  doneText?: string;
  done: (stop: Stop) => void;
  close: () => void;
}

/** Chooses one of a few amounts, by a slider or by a tap on its label. */
export function SliderSheet<Stop extends { label: string }>(props: Props<Stop>) {
  const { title, label, stops, initial = 0, doneText, done, close } = props;
  const [index, setIndex] = useState(initial);
  const answer = useAnswerOnce(close);
  const chosen = stops[index]!;
  return (
    <FilterSheet
      title={title}
      close={() => answer()}
      doneText={doneText}
      done={() => answer(() => done(chosen))}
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
        text={chosen.label}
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
