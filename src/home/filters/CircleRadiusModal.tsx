import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnswerOnce } from '../../ui/BottomSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { FilterSheet } from './FilterSheet';
import { StopSlider } from './StopSlider';

/** The radii on offer (metres), and from which radius of the map on each is the nearest. */
const STOPS = [
  { radius: 100, label: '100m', from: 0 },
  { radius: 300, label: '300m', from: 150 },
  { radius: 500, label: '500m', from: 400 },
  { radius: 1000, label: '1km', from: 750 },
  { radius: 3000, label: '3km', from: 2000 },
  { radius: 5000, label: '5km', from: 4000 },
];

const nearestStop = (radius: number) => STOPS.findLastIndex(({ from }) => radius >= from);

interface Props {
  initialRadius: number | null;
  update: (radius: number) => void;
  close: () => void;
}

/** Chooses how far around the middle of the map people look. */
export function CircleRadiusModal({ initialRadius, update, close }: Props) {
  const [index, setIndex] = useState(() => nearestStop(initialRadius ?? 0));
  const answer = useAnswerOnce(close);
  const { radius, label: chosen } = STOPS[index]!;
  return (
    <FilterSheet title="반경 설정" close={() => answer()} done={() => answer(() => update(radius))}>
      <View style={styles.labels}>
        {STOPS.map(({ label }, stop) => (
          <Touchable key={label} style={styles.label} onPress={() => setIndex(stop)}>
            <Text allowFontScaling={false} style={styles.text}>
              {label}
            </Text>
          </Touchable>
        ))}
      </View>
      <StopSlider
        label="반경"
        text={chosen}
        count={STOPS.length}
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
