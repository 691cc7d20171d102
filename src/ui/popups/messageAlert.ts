import { showAlert } from '../../platform/alert';

export type AlertMessage = readonly [title: string, message: string];

/** An alert with one button, which a tap beside it closes as well. `closed` follows in both cases. */
export function showMessageAlert(title: string, message = '', closed?: () => void): void {
  const button = { text: '확인', ...(closed && { onPress: closed }) };
  showAlert(title, message, [button], { cancelable: true, ...(closed && { onDismiss: closed }) });
}
