import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { color } from '../theme';

/** Null while nobody can say yet. */
export type InputStatus = 'valid' | 'invalid' | null;

interface Props {
  status: InputStatus;
  /** The server is being asked. */
  isChecking?: boolean;
}

/** Ends a text field: whether its text will do. */
export function InputStatusIcon({ status, isChecking = false }: Props) {
  if (isChecking) {
    return <ActivityIndicator aria-label="확인 중" color={color.gray500} style={styles.mark} />;
  }
  if (status === null) return <View style={styles.mark} />;
  const isValid = status === 'valid';
  return (
    <View
      accessible
      role="img"
      aria-label={isValid ? '사용할 수 있음' : '사용할 수 없음'}
      style={styles.mark}
    >
      <Icon
        name={isValid ? 'attribute/valid' : 'attribute/alert'}
        size={24}
        color={isValid ? color.onValid : color.onDelete}
      />
    </View>
  );
}

// A row is no higher for it.
const styles = StyleSheet.create({ mark: { width: 24, height: 24, marginVertical: -2 } });
