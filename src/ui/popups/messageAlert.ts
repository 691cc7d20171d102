import { showAlert } from '../../platform/alert';

export type AlertMessage = readonly [title: string, message: string];

/** An alert with one button. A tap outside closes it too; `closed` is called in both cases. */
export function showMessageAlert(title: string, message = '', closed?: () => void): void {
  const button = { text: '확인', ...(closed && { onPress: closed }) };
  showAlert(title, message, [button], { cancelable: true, ...(closed && { onDismiss: closed }) });
}
