import { StyleSheet } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import type { PlaceStatus } from '../util/apiTypes';

const LABELS: Partial<Record<PlaceStatus, string>> = {
  expired: '폐점',
  permanently_closed: '폐점',
  temporarily_closed: '휴업중',
  to_open: '개업 준비중',
};

interface Props {
  status: PlaceStatus;
  /** The style of the name before the label. */
  style: StyleProp<TextStyle>;
  /** Keeps the colour of the name, for use over a photo. */
  isPlain?: boolean;
}

/** Shows why a place is not open for business, after its name. A long name is truncated first. */
export function StatusNote({ status, style, isPlain = false }: Props) {
  const label = LABELS[status];
  if (label === undefined) return null;
  const colored = status === 'to_open' ? styles.toOpen : styles.closed;
  return <Text style={[style, styles.note, !isPlain && colored]}>{` (${label})`}</Text>;
}

const styles = StyleSheet.create({
  note: { flexShrink: 0 },
  toOpen: { color: color.onBreak },
  closed: { color: color.onClosed },
});
