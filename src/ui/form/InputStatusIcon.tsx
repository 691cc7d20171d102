import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { color } from '../theme';

/** Null while the status is unknown. */
export type InputStatus = 'valid' | 'invalid' | null;

interface Props {
  status: InputStatus;
  /** The server is checking the text. */
  isChecking?: boolean;
}

/** The icon at the end of a text field, which shows whether the text is valid. */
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

// The negative margin keeps the icon from making its row taller.
const styles = StyleSheet.create({ mark: { width: 24, height: 24, marginVertical: -2 } });
