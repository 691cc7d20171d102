import { StyleSheet } from 'react-native';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import type { PlaceStatus } from '../util/questions';
import type { PlaceRecord } from '../util/records';

const LABELS: Partial<Record<PlaceStatus, string>> = {
  expired: '폐점',
  permanently_closed: '폐점',
  temporarily_closed: '휴업중',
  to_open: '개업 준비중',
};

/** The name of a place to choose, and why nobody can go there now. Stands in a text. */
export function NameWithStatus({ place }: { place: PlaceRecord }) {
  const { name, branch, status } = place;
  const label = LABELS[status];
  return (
    <>
      {`${name} ${branch}`.trim()}
      {label !== undefined && (
        <Text style={status === 'to_open' ? styles.toOpen : styles.closed}>{` (${label})`}</Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  toOpen: { color: color.onBreak },
  closed: { color: color.onClosed },
});
