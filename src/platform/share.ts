import { Share } from 'react-native';
import { os } from './os';
import type { SharedContent } from './types';

/** Opens the phone's share sheet. Android passes on only one text, so the URL is added at its end. */
export async function share({ message, url, title }: SharedContent): Promise<void> {
  if (os === 'ios' && url !== undefined) {
    await Share.share({ url, ...(message !== undefined && { message }) });
    return;
  }
  const text = [message, url].filter(Boolean).join('\n');
  await Share.share({ message: text, ...(title !== undefined && { title }) });
}
