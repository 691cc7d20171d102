import { composeAsync, isAvailableAsync, MailComposerStatus } from 'expo-mail-composer';
import type { Mail, MailResult } from './types';

export type { Mail, MailResult } from './types';

/** Opens the phone's mail app with a letter begun. */
export async function composeMail({ subject, bodyText, recipients }: Mail): Promise<MailResult> {
  try {
    if (!(await isAvailableAsync())) return 'not_supported';
    const { status } = await composeAsync({ subject, body: bodyText, recipients });
    return status === MailComposerStatus.SENT ? 'sent' : 'cancelled';
  } catch {
    return 'failed';
  }
}
