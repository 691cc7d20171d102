import { showAlert } from './alert';
import { copyText } from './clipboard';
import type { SharedContent } from './types';

/** A phone lists apps to share with; in the preview, the text can only be copied. */
export async function share({ message, url, title = '공유' }: SharedContent): Promise<void> {
  const text = [message, url].filter(Boolean).join('\n');
  showAlert(title, text, [
    { text: '닫기', style: 'cancel' },
    { text: '복사', onPress: () => void copyText(text) },
  ]);
}
