import { showAlert } from '../platform/alert';

export type Notice = readonly [title: string, message: string];

/** An alert with one button, which a tap beside it closes as well. */
export function showNotice(title: string, message = '', confirmed?: () => void): void {
  const button = { text: '확인', ...(confirmed && { onPress: confirmed }) };
  showAlert(title, message, [button], { cancelable: true });
}
