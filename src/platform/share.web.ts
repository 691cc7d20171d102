import { showAlert } from './alert';
import { copyText } from './clipboard';
import type { SharedContent } from './types';

/** A phone lists apps to share with; in the preview, the text can only be copied. */
export async function share(content: SharedContent): Promise<void> {
  const text = 'url' in content ? content.url : content.message;
  showAlert('공유', text, [
    { text: '닫기', style: 'cancel' },
    { text: '복사', onPress: () => void copyText(text) },
  ]);
}
