import { composeAsync, isAvailableAsync, MailComposerStatus } from 'expo-mail-composer';
import { openLink } from './links';
import { os } from './os';
import type { Mail, MailResult } from './types';

/** Opens the phone's mail app with a draft. */
export async function composeMail({ subject, bodyText, recipients }: Mail): Promise<MailResult> {
  try {
    if (!(await isAvailableAsync())) return 'not_supported';
    if (os === 'android') {
      // The package passes the mail app, but no address for it to open: Android 13 then opens no app.
      const text = encodeURIComponent(bodyText.replaceAll('\n', '\r\n'));
      const query = `subject=${encodeURIComponent(subject)}&body=${text}`;
      await openLink(`mailto:${recipients.join()}?${query}`);
      return 'sent';
    }
    const { status } = await composeAsync({ subject, body: bodyText, recipients });
    return status === MailComposerStatus.SENT ? 'sent' : 'cancelled';
  } catch {
    return 'failed';
  }
}
