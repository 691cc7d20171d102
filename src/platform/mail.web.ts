import type { Mail, MailResult } from './types';

export type { Mail, MailResult } from './types';

export async function composeMail({ subject, bodyText, recipients }: Mail): Promise<MailResult> {
  const letter = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(bodyText)}`;
  window.open(`mailto:${recipients.join(',')}?${letter}`);
  return 'sent';
}
