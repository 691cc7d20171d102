import { showAlert } from './alert';
import type { Mail, MailResult } from './types';

/** Shows the draft with which a phone would open its mail app. */
export function composeMail({ subject, bodyText, recipients }: Mail): Promise<MailResult> {
  return new Promise(resolve => {
    showAlert(subject, `받는 사람: ${recipients.join(', ')}\n\n${bodyText}`, [
      { text: '취소', style: 'cancel', onPress: () => resolve('cancelled') },
      { text: '보내기', onPress: () => resolve('sent') },
    ]);
  });
}
